/** One byte of the platform's cryptographic random source. */
export function randomByte(): number {
  return crypto.getRandomValues(new Uint8Array(1))[0] ?? 0;
}

export function uuidV4(): string {
  return crypto.randomUUID();
}

/** The entry that a random byte selects; the 256 values are spread evenly over the list. */
export function entryAt<T>(list: readonly T[], byte: number): T | undefined {
  return list[Math.floor((byte / 256) * list.length)];
}

/** A whole number from 0 to 4,294,967,295. */
export function randomUint32(): number {
  return crypto.getRandomValues(new Uint32Array(1))[0] ?? 0;
}

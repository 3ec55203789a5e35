import { ExpectedFailure } from '../expected-failure';

type Bytes = Uint8Array<ArrayBuffer>;

export interface PasswordChallenge {
  SALT: string;
  SRP_B: string;
  SECRET_BLOCK: string;
  USER_ID_FOR_SRP: string;
}

// The 3072-bit group of RFC 5054.
const N = BigInt(
  '0x' +
    'ffffffffffffffffc90fdaa22168c234c4c6628b80dc1cd129024e088a67cc74020bbea63b139b22514a08798e3404dd' +
    'ef9519b3cd3a431b302b0a6df25f14374fe1356d6d51c245e485b576625e7ec6f44c42e9a637ed6b0bff5cb6f406b7ed' +
    'ee386bfb5a899fa5ae9f24117c4b1fe649286651ece45b3dc2007cb8a163bf0598da48361c55d39a69163fa8fd24cf5f' +
    '83655d23dca3ad961c62f356208552bb9ed529077096966d670c354e4abc9804f1746c08ca18217c32905e462e36ce3b' +
    'e39e772c180e86039b2783a2ec07a28fb5c55df06f4c52c9de2bcbf6955817183995497cea956ae515d2261898fa0510' +
    '15728e5a8aaac42dad33170d04507a33a85521abdf1cba64ecfb850458dbef0a8aea71575d060c7db3970f85a6e1e4c7' +
    'abf5ae8cdb0933d71e8c94e04a25619dcee3d2261ad2ee6bf12ffa06d98a0864d87602733ec86a64521f2b18177b200c' +
    'bbe117577a615d6c770988c0bad946e208e24fa074e5ab3143db5bfce0fd108e4b82d120a93ad2caffffffffffffffff',
);
const G = 2n;

/** One attempt to prove a password to the pool by SRP, without sending it. */
export class PasswordProof {
  private readonly secret = toNumber(crypto.getRandomValues(new Uint8Array(32)));
  private readonly open = power(G, this.secret);
  readonly publicKey = this.open.toString(16);

  async answer(
    poolId: string,
    password: string,
    challenge: PasswordChallenge,
  ): Promise<Record<string, string>> {
    const poolKey = BigInt(`0x${challenge.SRP_B}`);
    const scramble = toNumber(await sha256(toBytes(this.open), toBytes(poolKey)));
    // With these values anybody could impersonate the pool.
    if (poolKey % N === 0n || scramble === 0n) throw new ExpectedFailure('The user pool sent an unsafe key');

    // The proof uses the pool's own name for the user, not the e-mail that was typed.
    const identity = poolId.replace(/^.*_/, '') + challenge.USER_ID_FOR_SRP;
    const salt = toBytes(BigInt(`0x${challenge.SALT}`));
    const x = toNumber(await sha256(salt, await sha256(utf8(`${identity}:${password}`))));
    const multiplier = toNumber(await sha256(toBytes(N), toBytes(G)));
    const base = (poolKey - ((multiplier * power(G, x)) % N) + N) % N;
    const key = await signingKey(power(base, this.secret + scramble * x), scramble);

    const timestamp = poolTime(new Date());
    const block = Uint8Array.from(atob(challenge.SECRET_BLOCK), (char) => char.charCodeAt(0));
    const signature = await crypto.subtle.sign('HMAC', key, join(utf8(identity), block, utf8(timestamp)));
    return {
      USERNAME: challenge.USER_ID_FOR_SRP,
      PASSWORD_CLAIM_SECRET_BLOCK: challenge.SECRET_BLOCK,
      PASSWORD_CLAIM_SIGNATURE: btoa(String.fromCharCode(...new Uint8Array(signature))),
      TIMESTAMP: timestamp,
    };
  }
}

async function signingKey(sharedSecret: bigint, scramble: bigint): Promise<CryptoKey> {
  const material = await crypto.subtle.importKey('raw', toBytes(sharedSecret), 'HKDF', false, ['deriveKey']);
  return crypto.subtle.deriveKey(
    { name: 'HKDF', hash: 'SHA-256', salt: toBytes(scramble), info: utf8('Caldera Derived Key') },
    material,
    { name: 'HMAC', hash: 'SHA-256', length: 128 },
    false,
    ['sign'],
  );
}

/** "Tue Mar 5 09:07:03 UTC 2030": English, and the day without a leading zero. */
function poolTime(date: Date): string {
  const [weekday, day, month, year, time] = date.toUTCString().split(/,? /);
  return `${weekday} ${month} ${Number(day)} ${time} UTC ${year}`;
}

function power(base: bigint, exponent: bigint): bigint {
  let result = 1n;
  for (; exponent > 0n; exponent >>= 1n) {
    if (exponent & 1n) result = (result * base) % N;
    base = (base * base) % N;
  }
  return result;
}

/** Big-endian with space for a sign bit: the pool hashes numbers in this form. */
function toBytes(number: bigint): Bytes {
  const length = Math.floor(number.toString(2).length / 8) + 1;
  const hex = number.toString(16).padStart(length * 2, '0');
  return Uint8Array.from({ length }, (_, at) => parseInt(hex.slice(at * 2, at * 2 + 2), 16));
}

const toNumber = (bytes: Bytes) =>
  BigInt(`0x${Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')}`);
const utf8 = (text: string): Bytes => new TextEncoder().encode(text);
const join = (...parts: Bytes[]): Bytes => Uint8Array.from(parts.flatMap((part) => [...part]));
const sha256 = async (...parts: Bytes[]): Promise<Bytes> =>
  new Uint8Array(await crypto.subtle.digest('SHA-256', join(...parts)));

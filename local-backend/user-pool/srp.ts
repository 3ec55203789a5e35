import {
  createHash,
  createHmac,
  getDiffieHellman,
  hkdfSync,
  randomBytes,
  timingSafeEqual,
} from 'node:crypto';

// The pool's side of SRP, written independently of the app's, so that a mistake in either fails the tests.
const N = BigInt(`0x${getDiffieHellman('modp15').getPrime('hex')}`);
const G = 2n;
const K = hash(signed(N), signed(G));

/** What a pool keeps in place of a password. */
export interface Verifier {
  salt: bigint;
  value: bigint;
}

/** `identity` is the pool's short name followed by the user name. */
export function newVerifier(identity: string, password: string): Verifier {
  const salt = toNumber(randomBytes(16));
  return { salt, value: verifierValue(identity, password, salt) };
}

export function matches(identity: string, password: string, { salt, value }: Verifier): boolean {
  return verifierValue(identity, password, salt) === value;
}

export const isSafeKey = (hex: string) => /^[\da-f]+$/i.test(hex) && BigInt(`0x${hex}`) % N !== 0n;

/** One sign-in: the public key goes to the client, which signs with the session key that both sides derive. */
export class SignInProof {
  private readonly secret = toNumber(randomBytes(32));
  private readonly open: bigint;
  readonly publicKey: string;

  constructor(
    private readonly identity: string,
    private readonly verifier: Verifier,
    private readonly clientKey: string,
  ) {
    this.open = (K * verifier.value + power(G, this.secret)) % N;
    this.publicKey = this.open.toString(16);
  }

  accepts(signature: string, secretBlock: string, timestamp: string): boolean {
    const clientKey = BigInt(`0x${this.clientKey}`);
    const scramble = hash(signed(clientKey), signed(this.open));
    const shared = power(clientKey * power(this.verifier.value, scramble), this.secret);
    const key = hkdfSync('sha256', signed(shared), signed(scramble), 'Caldera Derived Key', 16);
    const expected = createHmac('sha256', Buffer.from(key))
      .update(this.identity)
      .update(secretBlock, 'base64')
      .update(timestamp)
      .digest();
    const given = Buffer.from(signature, 'base64');
    return given.length === expected.length && timingSafeEqual(given, expected);
  }
}

function verifierValue(identity: string, password: string, salt: bigint): bigint {
  const inner = createHash('sha256').update(`${identity}:${password}`).digest();
  return power(G, hash(signed(salt), inner));
}

function power(base: bigint, exponent: bigint): bigint {
  if (exponent === 0n) return 1n;
  const half = power((base * base) % N, exponent / 2n);
  return exponent % 2n ? (half * base) % N : half;
}

function hash(...parts: Buffer[]): bigint {
  return toNumber(createHash('sha256').update(Buffer.concat(parts)).digest());
}

function toNumber(bytes: Buffer): bigint {
  return BigInt(`0x${bytes.toString('hex')}`);
}

/** Big-endian two's complement, in which a leading bit of one would mean a negative number. */
function signed(number: bigint): Buffer {
  const hex = number.toString(16);
  const whole = hex.length % 2 ? `0${hex}` : hex;
  return Buffer.from(/^[89a-f]/.test(whole) ? `00${whole}` : whole, 'hex');
}

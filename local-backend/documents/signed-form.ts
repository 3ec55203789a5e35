/*
 * Signs upload forms and checks posted ones by the rules of Amazon S3. `signForm` packs the fields
 * and the size range into a policy and signs its base64 text; `checkForm` goes through signature,
 * expiry, size, fields and checksum in that order. The secret lives only as long as the process,
 * so forms from before a restart are refused.
 */
import { createHash, createHmac, randomBytes } from 'node:crypto';

/** Form fields by name. As in Amazon S3, names are compared without case. */
export type Fields = Record<string, string>;

/**
 * A condition is either an object with one field and its required value, or the smallest and
 * largest size in bytes.
 */
interface Policy {
  expiration: string;
  conditions: (Fields | ['content-length-range', number, number])[];
}

/** An error as Amazon S3 reports it. */
export class StorageError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

/**
 * The limit itself is allowed: 5,242,880 bytes pass and one more is refused.
 */
export const MAX_FILE_BYTES = 5 * 1024 * 1024;
const FORM_LIFETIME_MS = 15 * 60_000;
/** New at every start, like the rest of the sample data. */
const SECRET = randomBytes(32);

const signatureOf = (policy: string): string => createHmac('sha256', SECRET).update(policy).digest('hex');

const lowerCased = (fields: Fields): Fields =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name.toLowerCase(), value]));

/** Adds a policy that allows exactly these fields, and its signature. */
export function signForm(fields: Fields, now = Date.now()): Fields {
  const policy: Policy = {
    expiration: new Date(now + FORM_LIFETIME_MS).toISOString(),
    conditions: [
      ...Object.entries(fields).map(([name, value]) => ({ [name]: value })),
      ['content-length-range', 1, MAX_FILE_BYTES],
    ],
  };
  const encoded = Buffer.from(JSON.stringify(policy)).toString('base64');
  return { ...fields, Policy: encoded, 'X-Amz-Signature': signatureOf(encoded) };
}

/** Throws the `StorageError` with which Amazon S3 would refuse the form. */
export function checkForm(posted: Fields, content: Buffer): void {
  // The policy and its signature are set apart because the policy can't list itself; left among
  // the fields, they would count as not allowed.
  const { policy = '', 'x-amz-signature': signature, ...fields } = lowerCased(posted);
  if (!fields['key']) throw new StorageError(400, 'InvalidArgument', 'No key precedes the file');
  // Must come before the policy is parsed, so that only text signed with this secret is read as
  // JSON.
  if (signature !== signatureOf(policy))
    throw new StorageError(403, 'SignatureDoesNotMatch', 'The signature does not match the policy');

  const { expiration, conditions } = JSON.parse(Buffer.from(policy, 'base64').toString()) as Policy;
  if (Date.parse(expiration) < Date.now()) throw new StorageError(403, 'AccessDenied', 'Policy expired');

  const signed: Fields = {};
  for (const condition of conditions) {
    if (!Array.isArray(condition)) Object.assign(signed, lowerCased(condition));
    else if (content.length < condition[1])
      throw new StorageError(400, 'EntityTooSmall', 'The file is empty');
    else if (content.length > condition[2])
      throw new StorageError(400, 'EntityTooLarge', 'The file is too large');
  }
  // Looks at the names from both sides, so it finds a signed field that is missing or changed as
  // well as a posted one that was never signed. An added `acl` differs because its signed value is
  // undefined.
  const differing = Object.keys({ ...signed, ...fields }).find((name) => signed[name] !== fields[name]);
  if (differing) throw new StorageError(403, 'AccessDenied', `The policy does not allow this ${differing}`);

  // The checksum is itself a signed field by now, so the bytes must be those announced when the
  // form was made.
  if (fields['content-md5'] !== createHash('md5').update(content).digest('base64'))
    throw new StorageError(400, 'BadDigest', 'Content-MD5 does not match the file');
}

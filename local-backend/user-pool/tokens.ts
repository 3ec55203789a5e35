/*
 * Signs claims as JSON Web Tokens and reads them back. Both directions share a key pair generated
 * when the module loads, so tokens do not outlive the process.
 */
import { createSign, createVerify, generateKeyPairSync } from 'node:crypto';

export interface Claims {
  sub: string;
  token_use: 'id' | 'access';
  /** The session that the token belongs to. */
  origin_jti: string;
  iat: number;
  exp: number;
  [claim: string]: unknown;
}

const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
const HEADER = encode({ alg: 'RS256', typ: 'JWT' });

export function signToken(claims: Claims): string {
  const content = `${HEADER}.${encode(claims)}`;
  return `${content}.${createSign('RSA-SHA256').update(content).sign(privateKey, 'base64url')}`;
}

/** The claims of a token that was signed here and has not expired. */
export function readToken(token: string): Claims | null {
  // Missing parts default to empty strings, so a malformed token such as 'x' fails verification
  // and yields null.
  const [header, payload = '', signature = ''] = token.split('.');
  const verifier = createVerify('RSA-SHA256').update(`${header}.${payload}`);
  // Verifying first means that JSON.parse sees nothing but content signed here.
  if (!verifier.verify(publicKey, signature, 'base64url')) return null;
  const claims: Claims = JSON.parse(Buffer.from(payload, 'base64url').toString());
  // exp is in seconds and Date.now() in milliseconds.
  return claims.exp * 1000 > Date.now() ? claims : null;
}

function encode(part: object): string {
  return Buffer.from(JSON.stringify(part)).toString('base64url');
}

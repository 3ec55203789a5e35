/*
 * Issues six-digit codes, delivers them through the mailbox and checks them when they come back. A
 * single list in memory serves the hourly limit, the check and the lookup of the last code, so a
 * used code stays in it, marked.
 */
import { randomInt } from 'node:crypto';
import { sendMessage } from '../mailbox';
import { Refusal } from './refusal';

export type Purpose = 'sign-up' | 'password' | 'email' | 'phone_number';

interface SentCode {
  username: string;
  purpose: Purpose;
  recipient: string;
  code: string;
  sentAt: number;
  used: boolean;
}

const HOUR_MS = 3_600_000;
const MAX_CODES_PER_HOUR = 4;

/** The codes that a real pool would mail or send by SMS. */
export class Codes {
  private readonly sent: SentCode[] = [];

  send(username: string, purpose: Purpose, recipient: string): string {
    // The limit counts per recipient, across user names and purposes, in a sliding hour: the fifth
    // code within it is refused.
    const recent = this.sent.filter(
      (one) => one.recipient === recipient && Date.now() - one.sentAt < HOUR_MS,
    );
    if (recent.length >= MAX_CODES_PER_HOUR) {
      throw new Refusal('LimitExceededException', 'Attempt limit exceeded, please try after some time.');
    }
    // Padding keeps leading zeros: 42 becomes '000042'.
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    sendMessage(recipient, `Your code is ${code}`);
    this.sent.push({ username, purpose, recipient, code, sentAt: Date.now(), used: false });
    return code;
  }

  /** A code is valid once, until it expires or a newer one is sent. */
  use(username: string, purpose: Purpose, code: string): void {
    const own = this.sent.filter((one) => one.username === username && one.purpose === purpose);
    // The latest match counts, as the same digits may be drawn twice.
    const match = own.findLast((one) => one.code === code);
    if (!match) {
      throw new Refusal('CodeMismatchException', 'Invalid verification code provided, please try again.');
    }
    const life = purpose === 'password' ? HOUR_MS : 24 * HOUR_MS;
    // A known code that is used, superseded or too old counts as expired, not as a mismatch.
    if (match.used || match !== own.at(-1) || Date.now() - match.sentAt > life) {
      throw new Refusal('ExpiredCodeException', 'Invalid code provided, please request a code again.');
    }
    match.used = true;
  }

  last(username: string): string | undefined {
    return this.sent.findLast((one) => one.username === username)?.code;
  }
}

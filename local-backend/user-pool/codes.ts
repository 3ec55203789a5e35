import { randomInt } from 'node:crypto';
import { sendMessage } from '../mailbox';
import { Refusal } from './refusal';

export type Purpose = 'sign-up' | 'password' | 'email' | 'phone_number';

interface SentCode {
  username: string;
  purpose: Purpose;
  address: string;
  code: string;
  sentAt: number;
  used: boolean;
}

const HOUR = 3_600_000;
const CODES_AN_HOUR = 4;

/** The codes that a real pool would mail or send by SMS. */
export class Codes {
  private readonly sent: SentCode[] = [];

  send(username: string, purpose: Purpose, address: string): string {
    const recent = this.sent.filter((one) => one.address === address && Date.now() - one.sentAt < HOUR);
    if (recent.length >= CODES_AN_HOUR) {
      throw new Refusal('LimitExceededException', 'Attempt limit exceeded, please try after some time.');
    }
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    sendMessage(address, `Your code is ${code}`);
    this.sent.push({ username, purpose, address, code, sentAt: Date.now(), used: false });
    return code;
  }

  /** A code is good once, until it expires or a newer one is sent. */
  use(username: string, purpose: Purpose, code: string): void {
    const own = this.sent.filter((one) => one.username === username && one.purpose === purpose);
    const match = own.findLast((one) => one.code === code);
    if (!match) {
      throw new Refusal('CodeMismatchException', 'Invalid verification code provided, please try again.');
    }
    const life = purpose === 'password' ? HOUR : 24 * HOUR;
    if (match.used || match !== own.at(-1) || Date.now() - match.sentAt > life) {
      throw new Refusal('ExpiredCodeException', 'Invalid code provided, please request a code again.');
    }
    match.used = true;
  }

  last(username: string): string | undefined {
    return this.sent.findLast((one) => one.username === username)?.code;
  }
}

/*
 * Flattens an application item into the texts and the tone that a card shows. Missing values turn
 * into empty strings, so a template needs no null checks.
 */
import { feeText } from '@app/core/base/formats/fee-text';
import type { ApplicationItem } from '@wire/tracker';

type Tone = 'plain' | 'ok' | 'warn' | 'bad' | 'quiet';
export type Tones = Partial<Record<string, Tone>>;

/** The state tag's look, by status code. */
export const TONES: Tones = {
  Z02: 'plain', // submitted
  Z03: 'plain', // waiting to hear back
  Z04: 'warn', // information missing
  Z06: 'bad', // rejected
  Z07: 'ok', // offer received
  Z08: 'ok', // offer accepted
  Z10: 'ok', // finalised
};

interface ApplicationCard {
  status: string;
  tone: Tone;
  logo: string;
  title: string;
  institution: string;
  cricosCode: string;
  fee: string;
}

/**
 * The tone follows applicationStatusCode, not the status text shown with it. With TONES, 'Z07'
 * gives 'ok'; a code that the given map lacks, or no code at all, gives 'quiet'. The fee is that
 * of the first course selection.
 */
export function applicationCardOf({ application }: ApplicationItem, tones: Tones): ApplicationCard {
  const fee = application?.courseselection?.[0]?.annualTuitionFee;
  return {
    status: application?.status ?? '',
    tone: tones[application?.applicationStatusCode ?? ''] ?? 'quiet',
    logo: application?.institutionLogoUrl ?? '',
    title: application?.applicationName ?? '',
    institution: application?.primaryCourseInstitutionName ?? '',
    cricosCode: application?.cricosCode ?? '',
    fee: feeText(fee?.annualTuitionFeeCurrencyCode, fee?.annualTuitionFeeAmount),
  };
}

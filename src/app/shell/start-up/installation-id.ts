import type { DeviceFacts } from '@app/platform/device-information';

/**
 * The id by which the backend knows this installation. Where no device plugin answers, as in a browser, it is a fixed
 * one. Undefined when the phone gives none: the next start asks again.
 */
export function installationId({ platform, id }: Pick<DeviceFacts, 'platform' | 'id'>): string | undefined {
  return platform ? id || undefined : '123456789';
}

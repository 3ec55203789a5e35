import type { DeviceFacts } from '@app/platform/device-information';

/**
 * The installation id for the backend. Without a device plugin, as in a browser, it is a fixed value. Undefined when
 * the phone gives none; the next start tries again.
 */
export function installationId({ platform, id }: Pick<DeviceFacts, 'platform' | 'id'>): string | undefined {
  return platform ? id || undefined : '123456789';
}

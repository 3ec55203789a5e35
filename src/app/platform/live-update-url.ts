import { InjectionToken } from '@angular/core';

/** Where newer web builds for the phones are published, without a trailing slash. */
export const LIVE_UPDATE_URL = new InjectionToken<string>('LIVE_UPDATE_URL');

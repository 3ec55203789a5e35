import { Type } from '@sinclair/typebox';
import { ClickStreamEnvelope } from '../../src/wire/click-stream';
import { queryIds } from '../../src/wire/identity';
import { optional, record, text } from '../../src/wire/record';
import {
  AppVersionRequest,
  AppVersionResponse,
  DeviceLogRecord,
  type DialCode,
  DialCodeAnswer,
  DynamicStylesAnswer,
  LabelOverridesAnswer,
  UserLocation,
  UserLocationRequest,
} from '../../src/wire/start';
import { operation } from '../operation';
import { pageLayout } from './page-layout';

export const Received = Type.Object({ status: Type.Literal(200) });
export const received = { status: 200 } as const;

const tenDigits = { minLength: '10', maxLength: '10' };
const dialCodes: DialCode[] = [
  { name: 'AU', code: '+61', minLength: '9', maxLength: '9', turnOffOtp: 'off' },
  { name: 'BR', code: '+55', minLength: '10', maxLength: '11', turnOffOtp: 'off' },
  { name: 'GB', code: '+44', ...tenDigits, turnOffOtp: 'off' },
  { name: 'IN', code: '+91', ...tenDigits, turnOffOtp: 'off' },
  { name: 'JP', code: '+81', ...tenDigits, turnOffOtp: 'off' },
  { name: 'KE', code: '+254' },
  { name: 'NG', code: '+234', ...tenDigits, turnOffOtp: 'on' },
  { name: 'NP', code: '+977', ...tenDigits, turnOffOtp: 'off' },
  { name: 'SG', code: '+65', minLength: '8', maxLength: '8', turnOffOtp: 'on' },
];

export const startOperations = [
  operation('GET', 'v4/mobile-app/page-layout-structure', {
    open: true,
    query: record(queryIds),
    result: Type.Object({ status: Type.Literal(200), result: Type.Array(Type.Unknown()) }),
    handle: () => ({ ...received, result: pageLayout }),
  }),
  operation('POST', 'v4/mobile-app/latest-version', {
    open: true,
    body: AppVersionRequest,
    result: AppVersionResponse,
    // What the phone shows about the newest build when it offers an update.
    handle: () => ({
      ...received,
      latestMobileVersionId: '8.3.0',
      releaseNotes: 'Find courses faster1New filters for scholarships',
    }),
  }),
  operation('GET', 'v4/mobile-app/dynamic-css/style', {
    open: true,
    query: record({ style_id: optional(text) }),
    result: DynamicStylesAnswer,
    handle: () => ({ css: [{ style_type: 'GENERAL', style: '.dyn-note { color: #08224b }' }] }),
  }),
  operation('POST', 'v4/mobile-app/user/location', {
    open: true,
    body: UserLocationRequest,
    result: UserLocation,
    handle: () => ({ siteId: 'Nigeria', countryCode: 'NG', isPICSNeeded: false }),
  }),
  operation('GET', 'v4/mobile-app/property', {
    open: true,
    query: record({ siteId: text, language: text, mobileID: optional(text), login: optional(text) }),
    result: LabelOverridesAnswer,
    handle: () => ({}),
  }),
  operation('POST', 'v4/mobile-app/user/click-stream-event', {
    open: true,
    body: ClickStreamEnvelope,
    result: Received,
    handle: () => received,
  }),
  operation('POST', 'v4/mobile-app/device/logs-from-device', {
    open: true,
    body: DeviceLogRecord,
    result: Received,
    handle: () => received,
  }),
  operation('GET', 'v4/mobile-app/dial-code', {
    open: true,
    result: DialCodeAnswer,
    handle: () => dialCodes,
  }),
];

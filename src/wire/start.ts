/*
 * Describes what the app exchanges about its version, the user's location, styles, labels,
 * dialling codes and the device's log. The version and location requests both carry `login` and
 * `mobileID`, which may be null but not left out; the log record spreads `snakeIds` instead.
 */
import { snakeIds } from './identity';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/**
 * Inside `criteria` only `osType` may be left out; `geoLocation` and `deviceId` have to be sent,
 * as null if there is no value.
 */
export const AppVersionRequest = record({
  versionId: Type.Union([Type.Number(), text]),
  lang: text,
  mobileID: nullable(text),
  login: nullable(text),
  criteria: record({
    pathoraAppVersion: Type.Union([Type.Number(), text]),
    osType: optional(text),
    osVersion: text,
    deviceName: text,
    deviceModel: text,
    manufacturer: text,
    geoLocation: nullable(text),
    loggedInUser: text,
    uuid: text,
    screenWidth: Type.Number(),
    screenHeight: Type.Number(),
    screenResolution: text,
    deviceId: nullable(text),
  }),
});
export type AppVersionRequest = Static<typeof AppVersionRequest>;

/**
 * Every field may be missing. `versionId` can be a number or a string, but `latestMobileVersionId`
 * is a string, so convert both before comparing: 12 === '12' is false.
 */
export const AppVersionResponse = record({
  status: optional(Type.Number()),
  isDravoReleaseGoingOn: optional(text),
  msg1: optional(text),
  msg2: optional(text),
  pageTitle: optional(text),
  versionType: optional(text),
  versionMessage: optional(text),
  versionId: optional(Type.Union([Type.Number(), text])),
  versionName: optional(text),
  releaseNotes: optional(text),
  latestMobileVersionId: optional(text),
});
export type AppVersionResponse = Static<typeof AppVersionResponse>;

export const UserLocationRequest = record({ login: nullable(text), mobileID: nullable(text) });
export type UserLocationRequest = Static<typeof UserLocationRequest>;

export const UserLocation = record({ siteId: text, countryCode: text, isPICSNeeded: Type.Boolean() });
export type UserLocation = Static<typeof UserLocation>;

export const DynamicStylesAnswer = record({ css: list(record({ style_type: text, style: text })) });
export type DynamicStylesAnswer = Static<typeof DynamicStylesAnswer>;

export const DeviceLogRecord = record({ ...snakeIds, error_log: text });
export type DeviceLogRecord = Static<typeof DeviceLogRecord>;

/** `labels` is the JSON string of an object {group: {name: text}}. */
export const LabelOverridesAnswer = record({ labels: optional(text) });
/**
 * The schema checks only that `labels` is a string; malformed JSON shows up when it is parsed.
 */
export type LabelOverridesAnswer = Static<typeof LabelOverridesAnswer>;

/** A country's dialling code. `name` is the country's code; the lengths count the digits after the dialling code. */
export const DialCode = record({
  name: text,
  code: text,
  minLength: optional(text),
  maxLength: optional(text),
  /** "on": a new number is confirmed by a one-time code. */
  turnOffOtp: optional(oneOf('on', 'off')),
});
/**
 * The lengths are strings, so convert them before comparing: '9' > '10' is true.
 */
export type DialCode = Static<typeof DialCode>;

/** The list, or why there is none. */
export const DialCodeAnswer = Type.Union([list(DialCode), record({ errorMessage: text })]);
/**
 * `Array.isArray` tells the two forms apart.
 */
export type DialCodeAnswer = Static<typeof DialCodeAnswer>;

import { nullable, optional, record, text, type Static } from './record';

/** The four ids as most operations take them. Null when nobody is signed in. */
export const snakeIds = {
  student_uuid: nullable(text),
  email: nullable(text),
  device_uuid: nullable(text),
  cognito_uuid: nullable(text),
};

/** The same in a query, which leaves out what is not known. */
export const queryIds = {
  student_uuid: optional(text),
  email: optional(text),
  device_uuid: optional(text),
  cognito_uuid: optional(text),
};

export const camelIds = {
  studentUuid: nullable(text),
  email: nullable(text),
  deviceUuid: nullable(text),
  cognitoUuid: nullable(text),
};

export const SnakeIds = record(snakeIds);
export type SnakeIds = Static<typeof SnakeIds>;

export const CamelIds = record(camelIds);
export type CamelIds = Static<typeof CamelIds>;

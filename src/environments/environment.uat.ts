/*
 * The uat build: its own hosts and keys, with the same `production` and `message` as stg.
 */
import { EnvironmentKeys, environmentOf } from './environment-record';

export const environment = environmentOf(
  {
    production: true,
    message: 'STAGE',
    API_ENDPOINT: 'https://uat.api.uvo.example/orlix-app',
    refProfileImageUrl: 'https://uat.profiles.uvo.example/images/',
    imgURL: 'https://uat.www.uvo.example',
  },
  EnvironmentKeys.uat,
);

/*
 * The dev build: dev hosts with the `dev` keys, and the only one where `production` is false.
 */
import { EnvironmentKeys, environmentOf } from './environment-record';

export const environment = environmentOf(
  {
    production: false,
    message: 'DEV',
    API_ENDPOINT: 'https://dev.api.uvo.example/orlix-app',
    refProfileImageUrl: 'https://dev.profiles.uvo.example/images/',
    imgURL: 'https://dev.www.uvo.example',
  },
  EnvironmentKeys.dev,
);

/*
 * The released build: production hosts with the `prod` keys, and the only one whose `message` is
 * 'PROD'.
 */
import { EnvironmentKeys, environmentOf } from './environment-record';

export const environment = environmentOf(
  {
    production: true,
    message: 'PROD',
    API_ENDPOINT: 'https://api.uvo.example/orlix-app',
    refProfileImageUrl: 'https://profiles.uvo.example/images/',
    imgURL: 'https://www.uvo.example',
  },
  EnvironmentKeys.prod,
);

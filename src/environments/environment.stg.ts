/*
 * The stg build: its own hosts with the `stg` keys, marked 'STAGE' although `production` is true.
 */
import { EnvironmentKeys, environmentOf } from './environment-record';

export const environment = environmentOf(
  {
    production: true,
    message: 'STAGE',
    API_ENDPOINT: 'https://stg.api.uvo.example/orlix-app',
    refProfileImageUrl: 'https://stg.profiles.uvo.example/images/',
    imgURL: 'https://stg.www.uvo.example',
  },
  EnvironmentKeys.stg,
);

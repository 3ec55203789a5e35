import { EnvironmentKeys, environmentOf } from './environment-record';

// The build that `npm start` and the browser tests serve. Its services are on the page's own origin, whatever the
// port; `production` is true so that it behaves like the released app.
const { origin } = location;

export const environment = environmentOf(
  {
    production: true,
    message: 'DEV',
    API_ENDPOINT: `${origin}/orlix-app`,
    refProfileImageUrl: `${origin}/pictures/`,
    imgURL: origin,
    staticMapUrl: `${origin}/samples/maps/api/staticmap`,
  },
  {
    ...EnvironmentKeys.dev,
    videoStatsJs: '',
    endpoint: `${origin}/user-pool`,
    webSocketUrl: `${origin.replace(/^http/, 'ws')}/chat`,
  },
);

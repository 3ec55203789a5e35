/*
 * Defines the settings of a build and puts them together from two sources: the hosts and flags
 * that each environment file writes out, and a key set. It also passes `EnvironmentKeys` on, so an
 * environment file needs only this one import.
 */
import { EnvironmentKeys, type EnvironmentKeySet } from './environment-keys';

/** The settings of one build. */
export interface Environment {
  /**
   * False only in the dev build and true in the staging and local ones, so it does not single out
   * the released app; the `message` "PROD" does.
   */
  production: boolean;
  /** "PROD", "STAGE" or "DEV"; pages show test information only in the last two. */
  message: string;
  /** The API root, without a trailing slash. */
  API_ENDPOINT: string;
  /**
   * Ends with a slash in each build, unlike `imgURL`.
   */
  refProfileImageUrl: string;
  imgURL: string;
  googleClientId: string;
  locationApiKey: string;
  /** The map service's endpoint for static map pictures. */
  staticMapUrl: string;
  iosXtremePushToken: string;
  uxCamKeyToken: string;
  adjustSDKToken: string;
  androidXtremePushToken: string;
  gcmProjectNumber: string;
  xapikey: string;
  videoStatsJs: string;
  videoStatsIntegrity: string;
  identityPoolId: string;
  redirectSignIn: string;
  redirectSignOut: string;
  region: string;
  userPoolId: string;
  userPoolWebClientId: string;
  endpoint: string;
  webSocketUrl: string;
  liveUpdateUrl: string;
}

/**
 * What each environment file states itself. `staticMapUrl` may be left out, and then
 * `environmentOf` fills it in.
 */
type Hosts = Pick<
  Environment,
  'production' | 'message' | 'API_ENDPOINT' | 'refProfileImageUrl' | 'imgURL'
> & { staticMapUrl?: string };

export function environmentOf(hosts: Hosts, keys: EnvironmentKeySet): Environment {
  // `hosts` is spread after the default `staticMapUrl`, so a build's own value wins, as in the
  // local build; the other order would discard it.
  return {
    staticMapUrl: 'https://maps.googleapis.com/maps/api/staticmap',
    ...hosts,
    googleClientId: keys.googleLoginclientId,
    locationApiKey: keys.locationApiKey,
    iosXtremePushToken: keys.iosXtremePushToken,
    uxCamKeyToken: keys.uxCamKeyToken,
    adjustSDKToken: keys.adjustSDKToken,
    androidXtremePushToken: keys.androidXtremePushToken,
    gcmProjectNumber: keys.gcmProjectNumber,
    xapikey: keys.xapikey,
    videoStatsJs: keys.videoStatsJs,
    videoStatsIntegrity: keys.videoStatsIntegrity,
    identityPoolId: keys.cognitoIdentityPoolId,
    redirectSignIn: keys.cognitoRedirectSignIn,
    redirectSignOut: keys.cognitoRedirectSignOut,
    region: keys.cognitoRegion,
    userPoolId: keys.cognitoUserPoolId,
    userPoolWebClientId: keys.cognitoUserPoolWebClientId,
    endpoint: keys.endpoint,
    webSocketUrl: keys.webSocketUrl,
    liveUpdateUrl: keys.liveUpdateUrl,
  };
}

export { EnvironmentKeys };

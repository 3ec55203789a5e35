/**
 * Gives the shape of one backend's keys and addresses, and a filled set each for `dev`, `prod`,
 * `stg` and `uat`. Every field is required, so `satisfies` stops the build when a set lacks one,
 * while the four names stay known to the type checker. `environmentOf` copies a set field by
 * field, so a field added here reaches an `Environment` only once it is added there as well. The
 * local build takes the `dev` set and replaces three of its fields.
 */
export interface EnvironmentKeySet {
  /**
   * Becomes `googleClientId` in `Environment`; besides the `cognito` fields, no other changes its
   * name there.
   */
  googleLoginclientId: string;
  locationApiKey: string;
  /**
   * `environmentOf` copies the iOS and the Android token into each build, whichever platform it
   * runs on.
   */
  iosXtremePushToken: string;
  androidXtremePushToken: string;
  /**
   * Kept as text, because a number would lose leading zeros such as those in '000000000001'.
   */
  gcmProjectNumber: string;
  xapikey: string;
  /**
   * A digest fits one exact content, so a changed script at this address also needs a new
   * `videoStatsIntegrity` if one is set.
   */
  videoStatsJs: string;
  /** Digest of that script, as `sha384-` and Base64. Without one the script is not loaded. */
  videoStatsIntegrity: string;
  /**
   * `environmentOf` drops the prefix from this field and the five after it: this one becomes
   * `identityPoolId`.
   */
  cognitoIdentityPoolId: string;
  cognitoRedirectSignIn: string;
  cognitoRedirectSignOut: string;
  /**
   * Cognito puts the region at the start of both pool ids, as in 'ap-southeast-1_Example01', so a
   * move to another region changes all three fields.
   */
  cognitoRegion: string;
  cognitoUserPoolId: string;
  cognitoUserPoolWebClientId: string;
  uxCamKeyToken: string;
  adjustSDKToken: string;
  /**
   * A full address with its path. It is separate from `API_ENDPOINT`, which comes from the build's
   * own file and not from these keys.
   */
  endpoint: string;
  /**
   * Needs a WebSocket scheme. The local build gets it by replacing the leading `http` of the
   * page's origin with `ws`, so `http:` becomes `ws:` and `https:` becomes `wss:`.
   */
  webSocketUrl: string;
  /** Where newer web builds for the phones are published, without a trailing slash. Empty: no live updates. */
  liveUpdateUrl: string;
}

/** The settings of the four backends. The values are examples of the right form: put your own accounts' here. */
export const EnvironmentKeys = {
  dev: {
    googleLoginclientId: '000000000001-example1example1example1example1.apps.googleusercontent.com',
    locationApiKey: 'example-location-api-key-00000000000001',
    iosXtremePushToken: 'example-ios-push-key-000000000001',
    androidXtremePushToken: 'example-android-push-key-00000001',
    gcmProjectNumber: '000000000001',
    xapikey: '',
    videoStatsJs: 'https://dev.stats.uvo.example/video-stats.js',
    videoStatsIntegrity: '',
    cognitoIdentityPoolId: 'ap-southeast-1:00000000-0000-4000-8000-000000000001',
    cognitoRedirectSignIn: 'http://localhost:8100',
    cognitoRedirectSignOut: 'http://localhost:8100',
    cognitoRegion: 'ap-southeast-1',
    cognitoUserPoolId: 'ap-southeast-1_Example01',
    cognitoUserPoolWebClientId: 'exampleexampleexampleexam1',
    uxCamKeyToken: 'exampleuxcam001',
    adjustSDKToken: 'exampleadju1',
    endpoint: 'https://dev.security.uvo.example/user-pool',
    webSocketUrl: 'wss://dev.chat.uvo.example',
    liveUpdateUrl: 'https://dev.updates.uvo.example',
  },
  prod: {
    googleLoginclientId: '000000000002-example2example2example2example2.apps.googleusercontent.com',
    locationApiKey: 'example-location-api-key-00000000000002',
    iosXtremePushToken: 'example-ios-push-key-000000000002',
    androidXtremePushToken: 'example-android-push-key-00000002',
    gcmProjectNumber: '000000000002',
    xapikey: '',
    videoStatsJs: 'https://stats.uvo.example/video-stats.js',
    videoStatsIntegrity: '',
    cognitoIdentityPoolId: 'ap-southeast-1:00000000-0000-4000-8000-000000000002',
    cognitoRedirectSignIn: 'http://localhost:8100',
    cognitoRedirectSignOut: 'http://localhost:8100',
    cognitoRegion: 'ap-southeast-1',
    cognitoUserPoolId: 'ap-southeast-1_Example02',
    cognitoUserPoolWebClientId: 'exampleexampleexampleexam2',
    uxCamKeyToken: 'exampleuxcam002',
    adjustSDKToken: 'exampleadju1',
    endpoint: 'https://security.uvo.example/user-pool',
    webSocketUrl: 'wss://chat.uvo.example',
    liveUpdateUrl: 'https://updates.uvo.example',
  },
  stg: {
    googleLoginclientId: '000000000003-example3example3example3example3.apps.googleusercontent.com',
    locationApiKey: 'example-location-api-key-00000000000003',
    iosXtremePushToken: 'example-ios-push-key-000000000003',
    androidXtremePushToken: 'example-android-push-key-00000003',
    gcmProjectNumber: '000000000003',
    xapikey: '',
    videoStatsJs: 'https://stg.stats.uvo.example/video-stats.js',
    videoStatsIntegrity: '',
    cognitoIdentityPoolId: 'ap-southeast-1:00000000-0000-4000-8000-000000000003',
    cognitoRedirectSignIn: 'http://localhost:8100',
    cognitoRedirectSignOut: 'http://localhost:8100',
    cognitoRegion: 'ap-southeast-1',
    cognitoUserPoolId: 'ap-southeast-1_Example03',
    cognitoUserPoolWebClientId: 'exampleexampleexampleexam3',
    uxCamKeyToken: 'exampleuxcam003',
    adjustSDKToken: 'exampleadju1',
    endpoint: 'https://stg.security.uvo.example/user-pool',
    webSocketUrl: 'wss://stg.chat.uvo.example',
    liveUpdateUrl: 'https://stg.updates.uvo.example',
  },
  uat: {
    googleLoginclientId: '000000000004-example4example4example4example4.apps.googleusercontent.com',
    locationApiKey: 'example-location-api-key-00000000000004',
    iosXtremePushToken: 'example-ios-push-key-000000000004',
    androidXtremePushToken: 'example-android-push-key-00000004',
    gcmProjectNumber: '000000000004',
    xapikey: '',
    videoStatsJs: 'https://uat.stats.uvo.example/video-stats.js',
    videoStatsIntegrity: '',
    cognitoIdentityPoolId: 'ap-southeast-1:00000000-0000-4000-8000-000000000004',
    cognitoRedirectSignIn: 'http://localhost:8100',
    cognitoRedirectSignOut: 'http://localhost:8100',
    cognitoRegion: 'ap-southeast-1',
    cognitoUserPoolId: 'ap-southeast-1_Example04',
    cognitoUserPoolWebClientId: 'exampleexampleexampleexam4',
    uxCamKeyToken: 'exampleuxcam004',
    adjustSDKToken: 'exampleadju1',
    endpoint: 'https://uat.security.uvo.example/user-pool',
    webSocketUrl: 'wss://uat.chat.uvo.example',
    liveUpdateUrl: 'https://uat.updates.uvo.example',
  },
} satisfies Record<string, EnvironmentKeySet>;

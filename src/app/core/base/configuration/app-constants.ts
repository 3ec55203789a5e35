export const AppConstants = {
  /** The version id of the labels and pages in this build. A later one can come from the backend (`app_version`). */
  appVersion: 82,
  appVersionName: '8.2.0',
  baseVideoUrl: '../assets/videos/',
} as const;

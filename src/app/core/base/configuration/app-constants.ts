export const AppConstants = {
  /**
   * The backend's number for this store release, which a new one has to raise (docs/phone.md). It also stands for the
   * labels and pages in this build. A later one can come from the backend (`app_version`).
   */
  appVersion: 82,
  appVersionName: '8.2.0',
  baseVideoUrl: '../assets/videos/',
} as const;

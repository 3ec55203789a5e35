/** Where the stores have the app. Example values: put your own app's here. */
export const storePages = {
  android: 'https://play.google.com/store/apps/details?id=example.uvo.pathora',
  ios: 'https://apps.apple.com/app/id0000000000',
};

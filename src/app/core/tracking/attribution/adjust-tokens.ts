/** The app's host on Adjust's link domain. An example value, as the tokens are: put your own account's here. */
export const shareLinkBase = 'https://uvo-example.go.link';

/** The page of the company's English-test app, with the tracker of the link to it. An example, too. */
export const englishTestAppLink = 'https://tanvo-example.go.link/?adj_t=tanvo01';

/** Offer links that contain this open in the system browser, which hands them to that app. Empty for none. */
export const englishTestAppLinkDomain = 'tanvo-example.go.link';

/** Where the download link leads on a device without an app store. An example, too. */
export const appLandingPage =
  'https://www.example.com/app?utm_source=app&utm_medium=referral&utm_campaign=pathora';

/** The event of a viewed course page. An example, too. */
export const courseViewToken = 'crsevw';

export const AdjustTokens = {
  sign_in: 'sgnin1',
  sign_up: 'sgnup1',
  enquiry: 'enqry1',
  discover: 'dscvr1',
  tivrel_short: 'tvshrt',
  tivrel_long: 'tvlng1',
  app_download: 'dwnload1',
  course_share: 'adj_t=course1',
  article_share: 'adj_t=artcle1',
  refer_friend: 'adj_t=referf1',
  institution_share: 'adj_t=institu1',
  scholarship_share: 'adj_t=scholar1',
  tivrel_tab_welcome_share: 'adj_t=tivwelc1',
  applyTab: 'adj_t=applytb1',
} as const;

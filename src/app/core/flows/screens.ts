/**
 * The popups of a feature that a core service opens, each loaded when it is needed. Beside the routes and the layout's
 * registries this is the only door into the features.
 */
export const screens = {
  phoneCode: async () =>
    (await import('@app/profile/phone-code/mobile-otp-verification.component'))
      .MobileOtpVerificationComponent,
  documentTerms: async () =>
    (await import('@app/documents/terms/document-uploads-terms-conditions.component'))
      .DocumentUploadsTermsConditionsComponent,
  rewardsTerms: async () =>
    (await import('@app/engagement/rewards/kestrin-zesora-privacy-policy.component'))
      .KestrinZesoraPrivacyPolicyComponent,
};

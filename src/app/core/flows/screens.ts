/**
 * Lazy loaders for feature popups that a core service opens. Besides the routes and the layout registries, this is
 * the only place that imports features.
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

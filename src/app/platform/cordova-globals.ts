/** What the Cordova plugins put on `window`, as far as the app uses it. Their packages ship no types. */
export interface CordovaGlobals {
  Adjust: {
    initSdk(config: object): void;
    trackEvent(event: object): void;
    setPushToken(token: string): void;
    processDeeplink(link: object): void;
  };
  AdjustConfig: new (appToken: string, environment: 'production' | 'sandbox') => object;
  AdjustDeeplink: new (url: string) => object;
  AdjustEvent: new (eventToken: string) => object;

  /** Installed by the app's owner: see docs/phone.md. */
  UXCam: {
    /** iOS only. */
    optIntoSchematicRecordings(): void;
    startWithKey(key: string): void;
    setAutomaticScreenNameTagging(on: boolean): void;
    tagScreenName(name: string): void;
    logEvent(name: string): void;
    logEventWithProperties(name: string, properties: Record<string, unknown>): void;
    setUserProperty(name: string, value: string): void;
  };

  /** Installed by the app's owner: see docs/phone.md. */
  XtremePush: {
    register(options: Record<string, unknown>): void;
    hitTag(tag: string, value: string): void;
    setUser(id: string): void;
    openInbox(): void;
  };
}

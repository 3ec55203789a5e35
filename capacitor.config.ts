import type { CapacitorConfig } from '@capacitor/cli';

const NAVY = '#08224B';

/** The native shells. `npm run phone` copies these settings into both projects; see docs/phone.md. */
const config: CapacitorConfig = {
  appId: 'example.uvo.pathora',
  appName: 'Pathora',
  webDir: 'dist/app',
  backgroundColor: NAVY,
  plugins: {
    // The root component hides the splash screen sooner. The duration only ends it when the web app fails to start.
    SplashScreen: { launchShowDuration: 10_000, backgroundColor: NAVY, androidScaleType: 'CENTER_CROP' },
    // "DARK" names the background: the icons are light.
    StatusBar: { style: 'DARK', backgroundColor: NAVY, overlaysWebView: false },
    SystemBars: { style: 'DARK', initialViewportFitValueHint: 'cover' },
    // A downloaded build that does not report `ready()` in time is rolled back and not offered again.
    LiveUpdate: { readyTimeout: 30_000, autoBlockRolledBackBundles: true, autoDeleteBundles: true },
  },
};

export default config;

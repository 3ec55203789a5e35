import { expect } from '@playwright/test';
import { readFileSync } from 'node:fs';
import config from '../../capacitor.config';
import project from '../../package.json' with { type: 'json' };
import { shareLinkBase } from '../../src/app/core/tracking/attribution/adjust-tokens';
import { test } from './fixture';

const read = (path: string) => readFileSync(path, 'utf8');

test('the native projects have the id, version and links of the web app', () => {
  const scheme = /'(\w+):\/\//.exec(read('src/environments/app-link.js'))?.[1];
  const linkHost = new URL(shareLinkBase).host;
  const expected = {
    // The release number above it has to change too, and no test can know it.
    'src/app/core/base/configuration/app-constants.ts': [`appVersionName: '${project.version}'`],
    'android/app/build.gradle': [`applicationId "${config.appId}"`, `versionName "${project.version}"`],
    'android/app/src/main/res/values/strings.xml': [`"custom_url_scheme">${scheme}<`, `>${linkHost}<`],
    'ios/App/App.xcodeproj/project.pbxproj': [
      `IDENTIFIER = ${config.appId};`,
      `MARKETING_VERSION = ${project.version};`,
    ],
    'ios/App/App/Info.plist': [`<string>${scheme}</string>`],
    'ios/App/App/App.entitlements': [`applinks:${linkHost}<`],
  };
  for (const [path, parts] of Object.entries(expected))
    expect(
      parts.filter((part) => !read(path).includes(part)),
      path,
    ).toEqual([]);
});

// The checks rest on reading Java and Kotlin with regular expressions, which a plugin's new version could blunt.
test('the bridge notices wrong calls, also where their errors are swallowed', async ({ page, phone }) => {
  await page.goto('/');
  await expect.poll(() => phone.callsOf('Adjust.initSdk')).toHaveLength(1);
  await page.evaluate(`(async () => {
    const { FirebaseAnalytics, Camera } = Capacitor.Plugins;
    Capacitor.isPluginAvailable('Scanner');
    await Capacitor.registerPlugin('LiveUpdate').checkForUpdate().catch(() => {});
    await FirebaseAnalytics.setUserId('42');
    await FirebaseAnalytics.setUserProperty({ name: 'level', value: '2' });
    await Camera.takePhoto({ width: 800 });
    cordova.exec(null, null, 'Adjust', 'appWillOpenUrl', []);
  })()`);
  await expect
    .poll(() => phone.faults)
    .toEqual([
      'There is no plugin Scanner',
      'There is no method LiveUpdate.checkForUpdate',
      'FirebaseAnalytics.setUserId: the options are no object',
      'FirebaseAnalytics.setUserProperty: "name" is never read',
      'FirebaseAnalytics.setUserProperty: "key" is missing',
      'Camera.takePhoto: "width" is never read',
      'There is no action Adjust.appWillOpenUrl',
    ]);
  phone.faults.length = 0;
});

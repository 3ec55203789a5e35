import { inject, Injectable, NgZone } from '@angular/core';
import { BaseService } from '@app/core/base/configuration/base.service';
import type { CordovaGlobals } from '@app/platform/cordova-globals';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { DeviceInformation } from '@app/platform/device-information';
import type { Plugins } from '@app/platform/native-plugins';
import { PushMessages } from '@app/platform/push-messages';
import { FirstScreen } from '../start-up/first-screen';
import { DeepLinkNavigator } from './deep-link-navigator';
import { takeTappedMessage } from './tapped-message';

/** The bridge through which the push script calls into the app. */
interface AppBridge {
  component: PushRegistration;
  zone: NgZone;
  loadAppFunction: () => void;
}

// The globals that the push script uses.
declare global {
  interface Window {
    appComponentReference?: AppBridge;
    Capacitor?: { Plugins: Partial<Plugins> };
    Adjust?: CordovaGlobals['Adjust'];
    AdjustDeeplink: CordovaGlobals['AdjustDeeplink'];
  }
}

/** Registers this phone with the push service, and opens the page of a message that the student has tapped. */
@Injectable({ providedIn: 'root' })
export class PushRegistration {
  private readonly baseService = inject(BaseService);
  private readonly device = inject(DeviceInformation);
  private readonly push = inject(PushMessages);
  private readonly firstScreen = inject(FirstScreen);
  private readonly zone = inject(NgZone);
  private readonly navigator = inject(DeepLinkNavigator);

  /** The callbacks are functions of the push script. */
  xtremePushRegistration(): void {
    const platform = this.device.facts.platform?.toUpperCase();
    if (!platform) return;
    const { iosXtremePushToken, androidXtremePushToken, gcmProjectNumber } = this.baseService;
    const appKeys: Record<string, string> = { IOS: iosXtremePushToken, ANDROID: androidXtremePushToken };
    this.push.register({
      appKey: appKeys[platform] ?? '',
      debugLogsEnabled: true,
      inappMessagingEnabled: true,
      deeplinkCallback: 'onDeeplinkReceived',
      messageResponseCallback: 'onMessageResponse',
      pushOpenCallback: 'onPushOpened',
      impressionsBatchingEnabled: true,
      tagsBatchingEnabled: true,
      inboxEnabled: true,
      setInboxBadgeEnabled: true,
      inboxBadgeCallback: 'onInboxBadgeUpdate',
      ios: { pushPermissionsRequest: true, locationsEnabled: false, locationsPermissionsRequest: false },
      android: { gcmProjectNumber, geoEnabled: false, beaconsEnabled: false },
    });
    // The app may have been closed before a sign-out had reached the service.
    if (!isSignedIn()) this.push.setUser('');
    this.loadXtremepushFunction();
  }

  loadXtremepushFunction(): void {
    window.appComponentReference = {
      component: this,
      zone: this.zone,
      loadAppFunction: () => void this.pushNotificationFunctionCall(),
    };
  }

  /** The script may call twice for one tap; the second call finds no message. */
  async pushNotificationFunctionCall(): Promise<void> {
    const message = takeTappedMessage();
    if (!message) return;
    // The tap may have started the app: the message's page then opens over the first page, so that Back has a target.
    await this.firstScreen.entered;
    this.navigator.open(message);
  }
}

import { type DestroyRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { FirewallPopup } from '../firewall/firewall-popup';
import { poolError } from '../../student/identity/pool-error';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { watchPage } from '../../base/page-visits/watch-page';
import { screens } from '../screens';

const { screen } = AnalyticsConstants;

/** The screens that ask for a phone number, by the name under which each is reported. */
export type PhoneScreen =
  'Enquire form' | 'Profile' | 'offer-in-principle' | 'oip-detail-form' | 'sam-intake';

/** "EmailMobile" when the student has just verified the e-mail address too, so that the popup mentions both. */
export type VerifiedBefore = 'EmailMobile' | 'MobileAlone';

/** undefined: the popup was closed from outside, as when the network is lost, or the student had left the page. */
type PhoneChangeResult = 'otpUpdatedSuccessfully' | 'popupClosed' | undefined;

/** Changes the account's phone number and lets the student verify it with the code sent there. */
@Injectable({ providedIn: 'root' })
export class PhoneChange {
  private readonly identity = inject(IdentityClient);
  private readonly analytics = inject(AnalyticsService);
  private readonly overlay = inject(SharedOverlay);
  private readonly popups = inject(Popups);
  private readonly firewallPopup = inject(FirewallPopup);
  private readonly router = inject(Router);

  /** Resolves with the user pool's error when it refuses the number; "TooManyRequestsException" is one of its codes. */
  async change(
    dialCode: string,
    phoneNo: string,
    screenName: PhoneScreen,
    callMeBack: boolean,
    verifiedBefore: VerifiedBefore,
    owner?: DestroyRef,
    onVerified?: () => void,
  ): Promise<PhoneChangeResult | { code?: unknown }> {
    const hasLeft = watchPage(this.router, owner);
    try {
      const change = { phone_number: dialCode + phoneNo };
      await this.overlay.during(() => this.identity.updateAttributes(change));
    } catch (error) {
      const failure = poolError(error);
      if (failure.kind === 'blocked') await this.firewallPopup.replaceTop(failure.incidentId, screenName);
      return error as { code?: unknown };
    }
    if (await hasLeft()) return undefined;
    this.report(screenName, callMeBack);
    return this.askForCode(phoneNo, screenName, verifiedBefore, onVerified);
  }

  /** With `onVerified`, which runs once the code is accepted, "Done" isn't needed: every way of closing counts as it. */
  async askForCode(
    phoneNo: string,
    screenName: PhoneScreen,
    verifiedBefore: VerifiedBefore,
    onVerified?: () => void,
  ): Promise<PhoneChangeResult> {
    let isDone = false;
    const accepted = () => {
      isDone = onVerified !== undefined;
      onVerified?.();
    };
    const verified = await this.popups.openModal(await screens.phoneCode(), {
      label: 'Verify your phone number',
      inputs: { phoneNo, screenName, MobileAlone: verifiedBefore, accepted },
      hidesBell: true,
    });
    if (verified === undefined && !isDone) return undefined;
    return verified || isDone ? 'otpUpdatedSuccessfully' : 'popupClosed';
  }

  private report(screenName: PhoneScreen, callMeBack: boolean): void {
    const page = { 'Enquire form': screen.enquire_form, Profile: screen.profile }[screenName as string];
    if (page) void this.analytics.eventLogInMP({}, page, ClickStreamEventTypes.PageViewed);
    if (screenName !== 'Enquire form' || !callMeBack) return;
    const record = {
      CTATitle: 'Call me back',
      functionalityName: 'Post Registration Enquiry Form',
      actionType: 'Interaction',
      pageName: 'Enquiry Get expert advise screen',
    };
    void this.analytics.eventLogInMP(record, screen.enquire_form, ClickStreamEventTypes.CallBackFormClicked);
  }
}

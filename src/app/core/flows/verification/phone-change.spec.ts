import { TestBed } from '@angular/core/testing';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { FirewallPopup } from '../firewall/firewall-popup';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { PhoneChange } from './phone-change';

it.each([
  ['TooManyRequestsException', false],
  ['{"code":429,"incident_id":"A1"}', true],
])('resolves with a refusal with the code %s', async (code, blocked) => {
  const refusal = new PoolError(code, 'No');
  const overlay = { during: vi.fn((work: () => unknown) => work()) };
  const firewall = { replaceTop: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: IdentityClient, useValue: { updateAttributes: () => Promise.reject(refusal) } },
      { provide: AnalyticsService, useValue: {} },
      { provide: SharedOverlay, useValue: overlay },
      { provide: FirewallPopup, useValue: firewall },
      { provide: Popups, useValue: {} },
    ],
  });
  const change = TestBed.inject(PhoneChange).change('+91', '98', 'Profile', false, 'MobileAlone');
  expect(await change).toBe(refusal);
  expect(overlay.during).toHaveBeenCalled();
  expect(firewall.replaceTop.mock.calls).toEqual(blocked ? [['A1', 'Profile']] : []);
});

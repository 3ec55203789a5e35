import { TestBed } from '@angular/core/testing';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { of } from 'rxjs';
import { SignUpService } from '../../api/account/sign-up.service';
import { DiscoverPageService } from '../../api/discover/discover-page.service';
import { local } from '../../base/storage/text-store';
import { VerificationChecks } from './verification-checks';

it.each([
  ['says so', 'on', { result: { studentBaseInfo: { primaryEmailVerified: true } } }, true],
  ['says no', 'on', { result: { studentBaseInfo: { primaryEmailVerified: false } } }, false],
  ['has no record', 'on', {}, false],
  ['has an empty record', 'on', { result: {} }, false],
  ['asks no student to verify', 'off', {}, true],
])('reports the e-mail as verified or not when the backend %s', async (_, flag, answer, verified) => {
  local.set('email_verification', flag);
  TestBed.configureTestingModule({
    providers: [
      { provide: IdentityClient, useValue: { federatedUserId: () => null } },
      { provide: SignUpService, useValue: { getStudentUdid: () => of(answer) } },
      { provide: DiscoverPageService, useValue: {} },
    ],
  });
  expect(await TestBed.inject(VerificationChecks).isEmailVerified()).toBe(verified);
});

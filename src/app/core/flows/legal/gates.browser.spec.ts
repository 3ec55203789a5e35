import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import axe from 'axe-core';
import { NEVER, of } from 'rxjs';
import { page } from 'vitest/browser';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';
import { DocumentsGate } from './documents-gate';
import { PrivacyTermsService } from './privacy-terms.service';
import { RewardsGate } from './rewards-gate';

const DISCOVER = ['/home/discover', { replaceUrl: true }];

function setUp(accepted: boolean) {
  const router = {
    currentNavigation: () => null,
    url: '/home/zesora-rewards',
    events: NEVER,
    navigate: vi.fn(async () => true),
    navigateByUrl: vi.fn(async () => true),
  };
  const backend = {
    kestrinLatestTermsPrivacyPolicyAPI: () => of({ latestVersionAccepted: accepted }),
    kestrinPrivacyPolicyAPI: () => of({ terms: { content: '<p>Rules</p>' } }),
    kestrinVersionPrivacyPolicyAPI: vi.fn(() => of({})),
    uploadDocumentTermsVersionAPI: () =>
      of({ userDocumentTcAcceptance: accepted ? 'yes' : 'no', latestDocumentTcVersion: '2.0' }),
    uploadDocumentPolicyAPI: () => of({ documentTermsAndPolicy: '<p>Rules</p>' }),
    uploadDocumentPolicyVersionAPI: vi.fn(() => of({})),
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
      { provide: Router, useValue: router },
      { provide: PrivacyTermsService, useValue: backend },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
    ],
  });
  return { router, backend };
}

async function agree(): Promise<void> {
  await expect.element(page.getByText('Rules')).toBeVisible();
  const { violations } = await axe.run(document.querySelector('ion-modal') as HTMLElement);
  expect(violations.map(({ id }) => id)).toEqual([]);
  await page.getByRole('button', { name: 'kestrinZesoraPage.agree' }).click();
}

it.each(['Y', 'N', null])(
  'opens the documents after a consent, with in-app application: %s',
  async (samEnabled) => {
    if (samEnabled) local.set('samEnabledCountry', samEnabled);
    else local.remove('samEnabledCountry');
    const { router, backend } = setUp(false);
    await TestBed.inject(DocumentsGate).enter();
    await agree();
    const target =
      samEnabled === 'Y'
        ? [['/home/my-apply/apply-document-status'], { queryParams: { navToDoc: 'documents' } }]
        : [['/home/profile'], { queryParams: { tabToLoad: 'documents' } }];
    await expect.poll(() => router.navigate.mock.calls).toEqual([target]);
    const info = { documentTcAcceptance: 'yes', documentTcVersion: '2.0' };
    expect(backend.uploadDocumentPolicyVersionAPI).toHaveBeenCalledWith(
      expect.objectContaining({ student: { studyRelatedUvoInfo: expect.objectContaining(info) } }),
    );
    expect(local.get('docVersion')).toBeNull();
  },
);

it('opens the rewards after a consent', async () => {
  const { router, backend } = setUp(false);
  await TestBed.inject(RewardsGate).enter();
  await agree();
  const target = [['/home/zesora-rewards'], { queryParams: { fromPop: 'true' }, replaceUrl: true }];
  await expect.poll(() => router.navigate.mock.calls).toEqual([target]);
  expect(backend.kestrinVersionPrivacyPolicyAPI).toHaveBeenCalledOnce();
});

it.each([
  ['document', DocumentsGate],
  ['rewards', RewardsGate],
])('treats the back button as no consent to the %s terms', async (_, gate) => {
  local.set('samEnabledCountry', 'Y');
  const { router } = setUp(false);
  await TestBed.inject<DocumentsGate | RewardsGate>(gate).enter();
  await TestBed.inject(Popups).closeTop();
  await expect.poll(() => router.navigateByUrl.mock.calls).toEqual([DISCOVER]);
  expect(router.navigate).not.toHaveBeenCalled();
});

it('does not ask again once the latest terms are accepted', async () => {
  local.set('samEnabledCountry', 'N');
  const { router } = setUp(true);
  await TestBed.inject(DocumentsGate).enter();
  await TestBed.inject(RewardsGate).enter();
  expect(router.navigate).toHaveBeenCalledTimes(2);
  expect(document.querySelector('ion-modal')).toBeNull();
});

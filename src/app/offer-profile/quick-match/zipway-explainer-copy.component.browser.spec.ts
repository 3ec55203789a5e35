import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Labels } from '@app/core/base/labels/labels';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { ZipwayExplainerCopyComponent } from './zipway-explainer-copy.component';

// The page hands these students on to the detailed form, so only other layouts can show the two buttons.
it.each([
  ['YET_TO_START', 'zipwayPage.getStarted', 'tivrel_getstarted'],
  ['IN_PROGRESS', 'zipwayPage.continue', undefined],
])('leads a student who is %s to the detailed form', async (qualificationStatus, label, uxcam) => {
  const [navigate, track] = [vi.fn(), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { navigate } },
      { provide: AnalyticsService, useValue: { track } },
      { provide: Labels, useValue: { text: (key: string) => key } },
      { provide: KeyValueStorage, useValue: { get: async () => ({ qualificationStatus }) } },
    ],
  });
  TestBed.createComponent(ZipwayExplainerCopyComponent).componentRef.setInput('componentData', {
    pageName: 'match-me',
  });
  await page.getByText(label).click();
  expect(navigate).toHaveBeenCalledWith(['/home/oip-detail-form'], {
    queryParams: { page_name: 'match-me', form_type: qualificationStatus },
  });
  expect(track).toHaveBeenCalledWith({ uxcamScreen: 'Tivrel', uxcam });
});

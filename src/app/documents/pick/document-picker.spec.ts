import { TestBed } from '@angular/core/testing';
import { Labels } from '@app/core/base/labels/labels';
import { Popups } from '@app/core/base/overlay/popups';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { Camera, CameraPermissionError } from '@app/platform/camera';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { OpenDocument } from '../state/open-document';
import { DocumentPicker } from './document-picker';

it.each([
  ['is not allowed', () => Promise.reject(new CameraPermissionError('denied')), ['uploadPopup.noPermission']],
  ['fails', () => Promise.reject(new ExpectedFailure('no camera')), ['commonPage.wentWrong']],
  ['is cancelled', () => Promise.resolve(undefined), []],
])('reports a failed selection, with its toast, when the camera %s', async (_case, takePhoto, expected) => {
  const toasts: string[] = [];
  const eventLogInMP = vi.fn();
  const showModal = (_: unknown, { inputs }: { inputs: { chosen(source: string): void } }) =>
    inputs.chosen('camera');
  TestBed.configureTestingModule({
    providers: [
      { provide: Camera, useValue: { takePhoto } },
      { provide: Popups, useValue: { showModal } },
      { provide: Labels, useValue: { text: String } },
      { provide: UiUtilService, useValue: { showToastbyKey: (key: string) => toasts.push(key) } },
      { provide: UtilityService, useValue: { deleteDirectory: () => undefined } },
      { provide: AnalyticsService, useValue: { eventLogInMP } },
    ],
  });
  TestBed.inject(OpenDocument).open({ documentName: 'Passport' });

  await TestBed.inject(DocumentPicker).open();

  const pageName = 'Passport_add_mediums';
  await vi.waitFor(() =>
    expect(eventLogInMP.mock.calls).toMatchObject([
      [{ pageName, CTATitle: 'Camera' }, 'Your Documents', 'ButtonClicked'],
      [{ pageName, fileType: 'image/jpg' }, 'Your Documents', 'DocManager-Selection-Fail'],
    ]),
  );
  expect(toasts).toEqual(expected);
});

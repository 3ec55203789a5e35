import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import type { GalleryMediaItem } from '@wire/media';
import axe from 'axe-core';
import { page } from 'vitest/browser';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { VideoPopup } from './video-popup';

/** A very short video: the first data of a recording. */
async function film(): Promise<string> {
  const canvas = document.createElement('canvas');
  const picture = canvas.getContext('2d');
  const drawing = setInterval(() => picture?.fillRect(0, 0, Math.random() * 300, 150), 20);
  const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: 'video/webm' });
  const parts: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => data.size && parts.push(data));
  recorder.start(100);
  await expect.poll(() => parts.length).toBeGreaterThan(2);
  recorder.stop();
  clearInterval(drawing);
  return URL.createObjectURL(new Blob(parts, { type: 'video/webm' }));
}

function open(videoName: string, galleryData?: GalleryMediaItem[], videoSlideActiveIdx?: number) {
  const eventLogInMP = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
      { provide: AnalyticsService, useValue: { eventLogInMP } },
    ],
  });
  const closed = TestBed.inject(VideoPopup).play({ videoName, galleryData, videoSlideActiveIdx });
  return { closed, eventLogInMP };
}

it('plays a video, and once more when asked', async () => {
  const { closed, eventLogInMP } = open(await film());
  await page.getByRole('button', { name: 'Play again' }).click();
  await expect.element(page.getByRole('button', { name: 'Play again' })).toBeVisible();
  const { violations } = await axe.run(document.querySelector('ion-modal') as HTMLElement);
  expect(violations.map(({ id }) => id)).toEqual([]);
  await page.getByRole('button', { name: 'Close' }).click();
  await closed;
  const record = expect.objectContaining({ videoViewedPercentage: 100, videoCategory: 'chvideo' });
  expect(eventLogInMP).toHaveBeenCalledExactlyOnceWith(record, 'Ask Uvo', 'VideoClosed');
});

it('lets the student restart a video that failed to load', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { closed } = open('/no-such-film.webm');
  const again = page.getByRole('button', { name: 'Play again' });
  await expect.element(again).toBeVisible();
  const player = document.querySelector('video') as HTMLVideoElement;
  const loads = vi.spyOn(player, 'load');
  await again.click();
  expect(loads).toHaveBeenCalledOnce();
  await expect.element(again).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await closed;
});

it('starts a gallery at the video that was tapped', async () => {
  const externalUrl = await film();
  const video = (question: string, id: string) => ({
    externalMimeType: 'Video',
    externalUrl,
    question,
    answeredInstitutionId: id,
  });
  // Galleries end with an empty entry.
  const { closed, eventLogInMP } = open(
    externalUrl,
    [video('How much?', 'I1'), video('Where?', 'I2'), {}],
    1,
  );
  await expect.element(page.getByText('Where?')).toBeInViewport();
  await expect.element(page.getByText('How much?')).not.toBeInViewport();
  expect(document.querySelectorAll('.swiper-slide')).toHaveLength(2);
  const record = expect.objectContaining({ uvoInstitutionId: 'I2' });
  await page.getByRole('button', { name: 'Close' }).click();
  await closed;
  expect(eventLogInMP.mock.calls).toEqual(
    ['VideoPlayed', 'VideoAppeared', 'VideoClosed'].map((eventType) => [record, 'Ask Uvo', eventType]),
  );
});

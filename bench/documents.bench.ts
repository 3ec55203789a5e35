import { writeFileSync } from 'node:fs';
import { openDocument, pick, picture, storedFiles } from '../e2e/document-steps';
import { expect, figure, longestTask, slowPhone, test } from './kit';

for (const source of ['Photo gallery', 'Upload document']) {
  test(`ten 12-megapixel photos from "${source}" don't freeze a slow phone`, async ({ page, signIn }) => {
    test.setTimeout(300_000);
    await signIn();
    await openDocument(page);
    const photo = await picture(page, 'photo.jpg', '#eed', [3000, 4000]);
    // By path: Playwright would decode the content of a buffer on the page's main thread.
    const photos = Array.from({ length: 10 }, (_, index) => test.info().outputPath(`page${index}.jpg`));
    for (const path of photos) writeFileSync(path, photo.buffer);
    const thumbnails = page.locator('app-upload-document-preview img');
    await slowPhone(page);

    const longest = await longestTask(page, async () => {
      await pick(page, 'Get started', source, photos);
      await expect(thumbnails).toHaveCount(10, { timeout: 200_000 });
      await page.getByRole('button', { name: 'Next' }).click();
      await page.getByRole('button', { name: 'Confirm' }).click();
      await expect(page.getByText('Document uploaded!')).toBeVisible({ timeout: 60_000 });
    });

    expect(await storedFiles(page)).toHaveLength(10);
    const pixels = await thumbnails.evaluateAll((images: HTMLImageElement[]) =>
      images.reduce((sum, image) => sum + image.naturalWidth * image.naturalHeight, 0),
    );
    figure(`longest task (${source})`, longest, 500);
    figure(`pixels in the preview (${source})`, pixels / 1e6, 2, 'megapixels');
  });
}

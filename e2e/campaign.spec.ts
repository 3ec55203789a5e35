/*
 * Tests of the campaign page, fed by stubbed answers to brovane-notification. They sign in, set
 * the stub and only then open the page, so that its request meets the stub. The cases are an
 * answer with few fields, a video with its sound switch, and a campaign that fails after another
 * was shown. The 404 and 500 responses are provoked, so they are declared as expected.
 */
import { expect, test } from './fixture';

test.use({ expectedErrors: [/status of (404|500)/] });

test('shows a campaign with missing fields', async ({ page, signIn, backend }) => {
  await signIn();
  const brovaneDetails = { bodyText: 'Come and see', mediaDetails: { file: { url: '/no-such.png' } } };
  await backend.stub({ path: 'brovane-notification', body: { brovaneDetails } });
  await page.goto('/brovane?cf_content_type_id=cf1');
  await expect(page.getByText('Come and see')).toBeVisible();
  // The fallback scene for an image that failed to load.
  await expect(page.locator('uvo-picture img')).toHaveAttribute('src', /^data:image/);
});

test('shows an institution’s campaign, whose video is muted until the student turns the sound on', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  const brovaneDetails = {
    campaignName: 'Open day',
    mediaDetails: { file: { url: '/no-such-clip.mp4', contentType: 'Video/mp4' } },
    eventStartDate: '14-Oct-2026',
    eventStartTime: '10:00',
    timezone: 'BST',
    ctaText: 'No link, no button',
  };
  await backend.stub({ path: 'brovane-notification', body: { brovaneDetails } });
  await page.goto('/brovane?cf_content_type_id=cf1&campaignId=k1');
  // The time and zone are joined, so 10:00 and BST give 10:00(BST), and 14-Oct-2026 is shown with
  // spaces.
  await expect(page.getByText('10:00(BST)')).toBeVisible();
  await expect(page.getByText('14 Oct')).toBeVisible();
  const [asked] = await backend.requests('brovane-notification');
  // The campaignId sent is the content id cf1 from the URL, not the k1 that the URL calls
  // campaignId.
  expect(asked?.body).toMatchObject({ campaignId: 'cf1' });
  await expect(page.getByText('No link, no button')).toHaveCount(0);
  const video = page.locator('video');
  await expect(video).toHaveJSProperty('muted', true);
  await page.getByRole('button', { name: 'Sound on' }).click();
  await expect(video).toHaveJSProperty('muted', false);
  await page.getByRole('button', { name: 'Sound off' }).click();
  await expect(video).toHaveJSProperty('muted', true);
  const reports = async () => JSON.stringify(await backend.requests('click-stream-event'));
  await expect.poll(reports).toContain('VideoAppeared');
});

test('shows nothing of the campaign before when the next one fails to load', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  await backend.stub({
    path: 'brovane-notification',
    body: { brovaneDetails: { bodyText: 'Come and see' } },
  });
  await page.goto('/brovane?cf_content_type_id=cf1');
  await expect(page.getByText('Come and see')).toBeVisible();
  await backend.stub({ path: 'brovane-notification', status: 500 });
  // Opened within the running app, because a goto would start it afresh and nothing of the first
  // campaign could linger.
  await page.evaluate("window.device.open('/brovane?cf_content_type_id=cf2')");
  await expect(page.getByText('This didn’t load')).toBeVisible();
  await expect(page.getByText('Come and see')).toHaveCount(0);
});

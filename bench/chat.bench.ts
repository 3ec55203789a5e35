import { expect, figure, longestTask, medianOf, slowPhone, test } from './kit';

test('a conversation of 500 messages stays quick on a slow phone', async ({ page, signIn, backend }) => {
  const { email } = await signIn();
  const texts = Array.from(
    { length: 499 },
    (_, index) => `Message ${index + 1}, long enough to need a second line`,
  );
  await page.goto(`/p2p-chat/chat-screen/${await backend.ambassadorWrites(email, 'A1', texts)}/false`);
  const bubbles = page.locator('.bubble');
  for (let count = 20; count < 500; count += 20) {
    await expect(bubbles).toHaveCount(count);
    await page.getByText('Show earlier messages').click();
  }
  await expect(bubbles).toHaveCount(500);
  await page.getByPlaceholder('Write a message').click();
  await slowPhone(page);

  const typing = await medianOf(3, () =>
    longestTask(page, () => page.keyboard.type('How are you? ', { delay: 40 })),
  );
  let count = 500;
  const arrival = await medianOf(3, () =>
    longestTask(page, async () => {
      await backend.ambassadorWrites(email, 'A1', ['A new message']);
      await page.waitForFunction(
        (count) => document.getElementsByClassName('bubble').length === count,
        ++count,
      );
    }),
  );

  figure('longest task while typing', typing, 100);
  figure('longest task for a new message', arrival, 100);
});

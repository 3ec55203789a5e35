/*
 * Runs one student through her stations in the order they depend on, then checks that the page was
 * never loaded again along the way.
 */
import { expect, test } from './fixture';
import { openApp } from './journey';
import { Enquirer } from './journey-of-enquirer';

test.use({ actionTimeout: 20_000 });

test('a student who can’t apply in the app is refused an offer, enquires and chats', async ({
  page,
  backend,
}) => {
  test.setTimeout(300_000);
  const student = await Enquirer.create(page, backend);
  const reloads = await openApp(page);

  await student.signIn();
  await student.findMatches();
  await student.getRefused();
  await student.enquire();
  await student.chat();

  expect(reloads()).toBe(0);
});

import { expect, test } from './fixture';
import { openApp } from './journey';
import { ACCOUNT_LOOK_UP, Applicant } from './journey-of-applicant';

test.use({ expectedErrors: [ACCOUNT_LOOK_UP], actionTimeout: 20_000 });

test('a new student gets from sign-up to a tracked application by taps alone', async ({ page, backend }) => {
  test.setTimeout(300_000);
  const student = new Applicant(page, backend);
  const reloads = await openApp(page);

  await student.signUp();
  await student.findCourse();
  await student.getOffer();
  await student.readOfferMessage();
  await student.apply();
  await student.uploadTranscript();
  await student.track();

  expect(reloads()).toBe(0);
});

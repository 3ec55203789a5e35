import { Questionnaire, SHOW_FORM, studentFor } from '../e2e/questionnaire';
import { group, question } from '../local-backend/offers/question-builders';
import { expect, figure, longestTask, medianOf, slowPhone, test } from './kit';

const INSTITUTIONS = 5000;
const KINDS = ['University', 'College', 'Institute of Technology', 'Business School', 'Polytechnic'];

test('a search among 5,000 institutions never blocks a slow phone', async ({ page, backend, signIn }) => {
  const options = Array.from({ length: INSTITUTIONS }, (_, index) => ({
    option_value: `U${index}`,
    option_desc: `${KINDS[index % KINDS.length]} of District ${(index * 7919) % INSTITUTIONS}`,
  }));
  const search = question(202, 'oipAcademicQualifications.institution', 'AJAX', 'Where did you study?', {
    options,
  });
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await backend.stub({
    path: SHOW_FORM,
    body: { oip_qualification_form: { items: [group(1, 'Academic', [search])] } },
  });
  await page.goto('/oip-from-profile?form_type=ENGLISH_LANGUAGE_TEST');
  await new Questionnaire(page).sees('Where did you study');
  await slowPhone(page);

  const field = page.getByRole('textbox');
  const longest = await medianOf(3, async () => {
    await field.fill('');
    return longestTask(page, async () => {
      await field.pressSequentially('institute of technology of district 12', { delay: 120 });
      await expect(page.locator('uvo-option-search li').first()).toContainText('of District 12');
    });
  });

  figure('longest task while searching', longest, 100);
});

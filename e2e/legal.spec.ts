import { expect, test } from './fixture';

test('opens the privacy policy from within the terms', async ({ page, backend }) => {
  const { email } = await backend.addStudent();
  await page.goto('/');
  await page.getByLabel('Enter your email').fill(email);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'terms of use' }).click();
  await page.locator('ion-modal').getByText('privacy policy').click();
  await expect(page.getByText('We use what you tell us')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByText('These terms apply')).toBeVisible();
});

test('records the consent to the document terms', async ({ page, signIn, backend }) => {
  await signIn();
  await page.goto('/document-upLoad-terms-conditions');
  await expect(page.getByText('We keep your documents')).toBeVisible();
  await page.getByRole('button', { name: 'I agree to terms' }).click();
  await expect(page).not.toHaveURL(/terms-conditions/);
  const [asked] = await backend.requests('update-document-upload-policy-version');
  expect(asked?.body).toMatchObject({ student: { studyRelatedUvoInfo: { documentTcAcceptance: 'yes' } } });
});

test.describe('A session that ends while terms are open', () => {
  test.use({ expectedErrors: [/status of 401/] });

  test('leads to the welcome screen, which nothing covers', async ({ page, signIn, backend }) => {
    await signIn();
    await backend.stub({ path: 'document-upload-terms-policy', status: 401, delay: 500 });
    await page.getByRole('button', { name: 'Menu', exact: true }).click();
    await page.getByText('Documents', { exact: true }).first().click();
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });
});

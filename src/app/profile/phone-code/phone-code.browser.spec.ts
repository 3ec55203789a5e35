import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { PhoneChange } from '@app/core/flows/verification/phone-change';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';
import { provideIonicAngular } from '@ionic/angular/provide';
import axe from 'axe-core';
import { page, userEvent } from 'vitest/browser';

async function openPopup() {
  const identity = {
    updateAttributes: vi.fn(),
    requestAttributeCode: vi.fn(),
    async verifyAttribute(_: string, code: string) {
      if (code !== '123456') throw new PoolError('CodeMismatchException', 'No');
    },
    currentUser: vi.fn(),
    federatedUserId: () => null,
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
      { provide: IdentityClient, useValue: identity },
      provideRouter([]),
      {
        provide: AnalyticsService,
        useValue: { screenView: vi.fn(), track: vi.fn(), eventLogInMP: vi.fn(), logEvent: vi.fn() },
      },
    ],
  });
  const result = TestBed.inject(PhoneChange).change('+91', '9876543210', 'Enquire form', true, 'MobileAlone');
  await page.getByLabelText('Digit 1 of 6').click();
  return { result, identity };
}

const button = (name: string) => page.getByRole('button', { name });
const wrong = page.getByText('Please enter a valid code');

it('goes on once the code is right', async () => {
  const { result, identity } = await openPopup();
  expect(identity.updateAttributes).toHaveBeenCalledWith({ phone_number: '+919876543210' });
  await expect.element(page.getByText('98******10')).toBeVisible();
  await expect.element(button('Verify')).toBeDisabled();

  await userEvent.keyboard('654321');
  await button('Verify').click();
  await expect.element(wrong).toBeVisible();
  await expect.element(button('Verify')).toBeDisabled();
  const { violations } = await axe.run(document.querySelector('ion-modal') as HTMLElement);
  expect(violations.map(({ id }) => id)).toEqual([]);

  // As a phone's keyboard does that offers the code of a message.
  await page.getByLabelText('Digit 1 of 6').fill('123456');
  await expect.element(wrong).not.toBeInTheDocument();
  await button('Verify').click();
  await button('Done').click();
  expect(await result).toBe('otpUpdatedSuccessfully');
});

it.each([
  ['+919876543210', 'true', true],
  ['+919876543210', 'false', false],
  // The pool may keep the old number until the new one is verified.
  ['+911111111111', 'true', false],
])(
  'after a lost response, with %s on the account (verified: %s), accepts the used code: %s',
  async (phone_number, phone_number_verified, isAccepted) => {
    const { identity } = await openPopup();
    identity.currentUser.mockResolvedValue({ attributes: { phone_number, phone_number_verified } });
    vi.spyOn(identity, 'verifyAttribute').mockRejectedValueOnce(
      new PoolError('NetworkError', 'Network error'),
    );
    await userEvent.keyboard('654321');
    await button('Verify').click();
    await expect.element(page.getByText('Network error')).toBeVisible();
    await button('Verify').click();
    await expect.element(isAccepted ? button('Done') : wrong).toBeVisible();
  },
);

it('fills the boxes with a pasted code', async () => {
  const { result } = await openPopup();
  const paste = new ClipboardEvent('paste', { clipboardData: new DataTransfer(), cancelable: true });
  paste.clipboardData?.setData('text/plain', ' 123 456 ');
  document.activeElement?.dispatchEvent(paste);
  await expect.element(page.getByLabelText('Digit 6 of 6')).toHaveValue('6');
  await expect.element(button('Verify')).toBeEnabled();
  await button('Back').click();
  expect(await result).toBe('popupClosed');
});

import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import axe from 'axe-core';
import { Labels } from '../../base/labels/labels';
import { Popups } from '../../base/overlay/popups';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { SignUpService } from '../../api/account/sign-up.service';

async function open(countryCode: string, picsNeeded: boolean) {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
      { provide: Labels, useValue: { text: (key: string) => key } },
    ],
  });
  await TestBed.inject(KeyValueStorage).set('countryCode', countryCode);
  const consent = TestBed.inject(SignUpService).socialSignInPrivacy(picsNeeded);
  await expect.poll(() => TestBed.inject(Popups).isModalOpen()).toBe(true);
  const modal = document.querySelector('ion-modal') as HTMLElement;
  const boxes = () => [...modal.querySelectorAll<HTMLElement>('input')];
  await expect.poll(() => boxes().length).toBeGreaterThan(0);
  const press = () => modal.querySelector<HTMLElement>('ion-content ion-button')?.click();
  const errors = () => [...modal.querySelectorAll('uvo-error-line')].map((line) => line.textContent?.trim());
  return { consent, modal, boxes, press, errors };
}

it('goes on only with every consent that it needs', async () => {
  const { consent, modal, boxes, press, errors } = await open('IN', true);
  const [terms, contact, , pics] = boxes();
  terms?.click();
  press();
  await expect.poll(errors).toEqual(['registerPage.contactMeByError', 'registerPage.acceptPICSCon']);
  expect((await axe.run(modal)).violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)).toEqual([]);
  contact?.click();
  pics?.click();
  await expect.poll(errors).toEqual([]);
  press();
  expect(await consent).toEqual({
    marketFlag: 'no',
    contactMeByFlag: 'Phone,Email',
    termsFlag: 'yes',
    picsFlag: 'yes',
  });
});

it('does not offer updates in Hong Kong without the statement, and has no result when it is left', async () => {
  const { consent, boxes } = await open('HK', false);
  expect(boxes()).toHaveLength(2);
  await TestBed.inject(Popups).closeTop();
  expect(await consent).toBeUndefined();
});

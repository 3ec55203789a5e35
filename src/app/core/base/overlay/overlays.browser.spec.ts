import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import axe from 'axe-core';
import { SharedOverlay } from './loading-overlay';
import { Popups } from './popups';
import { Toasts } from './toasts';

@Component({ template: '<h1>Terms</h1><button>Agree</button>' })
class Terms {}

@Component({ template: '<h1>More terms</h1>' })
class MoreTerms {}

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideIonicAngular({ mode: 'md', useSetInputAPI: true, innerHTMLTemplatesEnabled: true })],
  });
});

const popups = () => TestBed.inject(Popups);

it.each([
  ['ion-loading', () => TestBed.inject(SharedOverlay).show()],
  ['ion-toast', () => TestBed.inject(Toasts).show('Saved')],
  ['ion-alert', () => popups().showAlert({ message: 'Sure?', buttons: [{ text: 'Yes', main: true }] })],
  ['ion-modal', () => popups().showModal(Terms, { label: 'Terms' })],
])('%s can be read by everybody', async (selector, open) => {
  await open();
  const overlay = document.querySelector(selector) as HTMLElement & { dismiss(): Promise<boolean> };
  const { violations } = await axe.run(overlay);
  await overlay.dismiss();
  expect(violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)).toEqual([]);
});

const MARKUP = 'Q&A <img src="data:," onerror="markupRan = 1">';

it.each([
  ['ion-toast', () => TestBed.inject(Toasts).show(MARKUP)],
  ['ion-alert', () => popups().showAlert({ message: MARKUP, buttons: [{ text: 'OK' }] })],
  ['ion-alert', () => void popups().confirm({ message: MARKUP, yes: 'Yes', no: 'No' })],
])('%s shows markup in its message as text', async (selector, open) => {
  await open();
  const overlay = () => document.querySelector<HTMLElement & { dismiss(): Promise<boolean> }>(selector);
  await expect.poll(() => (overlay()?.shadowRoot ?? overlay())?.textContent).toContain(MARKUP);
  await expect.poll(() => overlay()?.dismiss()).toBe(true);
});

it('ignores a second close of a popup that is gone', async () => {
  await popups().showModal(Terms, { label: 'Terms' });
  await popups().closeModal();
  await expect(popups().closeModal()).resolves.toBeUndefined();
});

it('gives a popup’s own result only, not what Back closes it with', async () => {
  const agreed = popups().openModal(Terms, { label: 'Terms' });
  await expect.poll(() => popups().isModalOpen()).toBe(true);
  await popups().closeModal({ fromPop: 'true' });
  expect(await agreed).toEqual({ fromPop: 'true' });

  const left = popups().openModal(Terms, { label: 'Terms' });
  await expect.poll(() => popups().isModalOpen()).toBe(true);
  await popups().closeTop();
  expect(await left).toBeUndefined();
});

it('opens one popup for two quick taps, and another one after it has closed', async () => {
  const tap = () => popups().openModal(Terms, { label: 'Terms' });
  const results = [tap(), tap()];
  await expect.poll(() => popups().isModalOpen()).toBe(true);
  await popups().closeModal('agreed');
  expect(await Promise.all(results)).toEqual(['agreed', 'agreed']);
  expect(await popups().isModalOpen()).toBe(false);

  const again = tap();
  await expect.poll(() => popups().isModalOpen()).toBe(true);
  await popups().closeModal('declined');
  expect(await again).toBe('declined');
});

it('closes stacked popups', async () => {
  const results = [await popups().showModal(Terms, { label: 'Terms' })];
  results.push(await popups().showModal(MoreTerms, { label: 'More terms' }));
  await popups().closeAll();
  expect(await popups().isModalOpen()).toBe(false);
  expect(await Promise.all(results.map(({ result }) => result))).toEqual([undefined, undefined]);
});

it('shows the overlay until the last work has ended, but not over a popup that opens meanwhile', async () => {
  const overlay = TestBed.inject(SharedOverlay);
  const shown = () => document.querySelectorAll('ion-loading').length;
  const ends: (() => void)[] = [];
  const work = () => new Promise<void>((resolve) => ends.push(resolve));
  const all = Promise.all([overlay.during(work), overlay.during(work)]);
  await expect.poll(shown).toBe(1);
  ends[0]?.();
  await overlay.hide();
  expect(shown()).toBe(1);

  await popups().showModal(Terms, { label: 'Terms' });
  await expect.poll(shown).toBe(0);
  const inPopup = overlay.during(async () => expect.poll(shown).toBe(1));
  await inPopup;
  await expect.poll(shown).toBe(0);
  await popups().closeModal();
  await expect.poll(shown).toBe(1);

  ends[1]?.();
  await all;
  expect(shown()).toBe(0);

  await popups().showModal(Terms, { label: 'Terms' });
  const begunInPopup = overlay.during(work);
  await expect.poll(shown).toBe(1);
  await popups().closeModal();
  await popups().showModal(MoreTerms, { label: 'More terms' });
  await expect.poll(shown).toBe(0);
  ends[2]?.();
  await begunInPopup;
  await popups().closeModal();
});

it('leaves no overlay when it is hidden while it still opens', async () => {
  const overlay = TestBed.inject(SharedOverlay);
  void overlay.show();
  void overlay.show('pagination');
  await overlay.hide();
  await overlay.hide();
  expect(document.querySelector('ion-loading')).toBeNull();
});

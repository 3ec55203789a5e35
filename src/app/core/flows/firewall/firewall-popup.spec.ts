import { TestBed } from '@angular/core/testing';
import { Popups } from '../../base/overlay/popups';
import { FirewallPopup } from './firewall-popup';
// Preloaded: on a busy machine the import exceeds the test timeout, and it needs real timers.
import './redsheild-error-popup.component';

it('opens one popup for all that the firewall refuses, the report of its close included', async () => {
  let close = () => undefined as void;
  const showModal = vi.fn(async () => ({ result: new Promise<void>((resolve) => (close = resolve)) }));
  TestBed.configureTestingModule({
    providers: [{ provide: Popups, useValue: { showModal, isModalOpen: async () => false } }],
  });
  const popup = TestBed.inject(FirewallPopup);
  await Promise.all([popup.open(), popup.open()]);
  vi.useFakeTimers();
  close();
  await vi.advanceTimersByTimeAsync(1000);
  await popup.open();
  expect(showModal).toHaveBeenCalledTimes(1);

  // A student who tries to sign in is told at once.
  await popup.replaceTop('A1', 'loginPage');
  close();
  await vi.advanceTimersByTimeAsync(10_000);
  await popup.open();
  expect(showModal).toHaveBeenCalledTimes(3);
});

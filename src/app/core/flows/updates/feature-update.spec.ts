import { TestBed } from '@angular/core/testing';
import { LiveUpdate } from '@app/platform/live-update';
import { countAsSave } from '../../base/http/pending-requests';
import { FeatureUpdate } from './feature-update';

it('restarts the app only when nothing is being sent any more', async () => {
  vi.useFakeTimers();
  const liveUpdate = { download: vi.fn(), reload: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: LiveUpdate, useValue: liveUpdate }] });
  let end = (): void => undefined;
  void countAsSave(new Promise<void>((resolve) => (end = resolve)));
  void TestBed.inject(FeatureUpdate).apply();
  await vi.advanceTimersByTimeAsync(5000);
  expect(liveUpdate.download).toHaveBeenCalled();
  expect(liveUpdate.reload).not.toHaveBeenCalled();
  end();
  await vi.advanceTimersByTimeAsync(1000);
  expect(liveUpdate.reload).toHaveBeenCalled();
});

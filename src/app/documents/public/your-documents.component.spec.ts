/*
 * Checks that the document list holds back its request for five seconds after an upload, on both
 * kinds of host page. Each run loads the list once, leaves it, sets the `confirmPage` flag as a
 * finished upload does, and returns. Fake timers also control the clock from which the component
 * works out its waiting time.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { of } from 'rxjs';
import { YourDocumentsComponent } from './your-documents.component';

/**
 * The component searches for this module name and for "status" in the component name. If either
 * didn't match, it would send no request and the call count would stay at 0.
 */
const MODULE = { moduleName: 'app-module-documents', moduleData: [{ 'component-name': 'document-status' }] };

afterEach(() => vi.useRealTimers());

it.each([
  ['the profile page, which creates a new list', MODULE],
  ['the application step, which keeps its list', undefined],
])('waits for the backend after an upload on %s', async (_host, componentData) => {
  vi.useFakeTimers();
  const getComponentContent = vi.fn(async () => undefined);
  const uiUtil = { userProfileData: of({}), getModuleData: async () => [MODULE], hideLoader: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: MicroService, useValue: { getComponentContent } },
      { provide: UiUtilService, useValue: uiUtil },
      { provide: AnalyticsService, useValue: { screenView: vi.fn() } },
    ],
  });
  const router = TestBed.inject(Router);
  const createList = () => {
    const list = TestBed.createComponent(YourDocumentsComponent);
    list.componentRef.setInput('componentData', componentData);
    return list;
  };
  await router.navigateByUrl('/list');
  const list = createList();
  await vi.advanceTimersByTimeAsync(100);
  await router.navigateByUrl('/upload');

  local.set('confirmPage', 'true');
  await router.navigateByUrl('/list');
  // The old list is still alive during the navigation, as on the real page. If it took the flag,
  // the new list would load at once and the count would be 2 too early.
  if (componentData) {
    list.destroy();
    createList();
  }
  // 4900 ms is just short of the 5000 ms wait, so only the first load counts; 200 ms more passes
  // it.
  await vi.advanceTimersByTimeAsync(4900);
  expect(getComponentContent).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(200);
  expect(getComponentContent).toHaveBeenCalledTimes(2);
});

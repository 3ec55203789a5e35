import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { AppGlobalExceptionHandler } from './error-handler';

it.each([
  [new Error('Broken\nat one\nat two'), 'Error occurred:Broken'],
  ['No plugin', 'Error occurred:No plugin'],
  [undefined, 'Error occurred:undefined'],
  [
    new HttpErrorResponse({ status: 500, statusText: 'Broken', url: '/students' }),
    'Error occurred:Http failure response for /students: 500 Broken',
  ],
])('reports %s as "%s"', (error, error_log) => {
  const pluginFailureLog = vi.fn();
  vi.mocked(console.error).mockReturnValue();
  TestBed.configureTestingModule({
    providers: [AppGlobalExceptionHandler, { provide: AppLogTrackService, useValue: { pluginFailureLog } }],
  });
  TestBed.inject(AppGlobalExceptionHandler).handleError(error);
  expect(console.error).toHaveBeenCalledTimes(1);
  vi.mocked(console.error).mockClear();
  expect(pluginFailureLog).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ error_log }));
});

import { ErrorHandler, inject, Injectable } from '@angular/core';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { isFailedImport, reportFailure } from '@app/core/base/diagnostics/report-failure';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';

/** Uncaught errors go to the console and, as one line, to the backend's device log. */
@Injectable()
export class AppGlobalExceptionHandler extends ErrorHandler {
  private readonly appLogTrackService = inject(AppLogTrackService);
  private readonly getUDIDService = inject(GetUDIDService);

  override handleError(error: unknown): void {
    // Any `import()` can fail with the network, so nobody has to catch that.
    if (isFailedImport(error)) return reportFailure('Loading lazy code', error);
    super.handleError(error);
    // A failed request has a message too, but is not an `Error`.
    const message = String((error as Partial<Error> | null)?.message ?? error);
    this.appLogTrackService.pluginFailureLog({
      ...this.getUDIDService.snakeIds(),
      error_log: `Error occurred:${message.split('\n')[0]}`,
    });
  }
}

import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { BaseService } from '../configuration/base.service';

/** How the statistics name the build. */
const BUILDS: Record<string, string> = { DEV: 'DEVELOPMENT', STAGE: 'STAGE', PROD: 'PRODUCTION' };

declare global {
  interface Window {
    /** Comes with the script at the setting `videoStatsJs`, if that could be loaded. */
    statsLog?: (...values: unknown[]) => unknown;
  }
}

@Injectable({ providedIn: 'root' })
export class VideoService {
  private readonly baseService = inject(BaseService);

  /** true asks videos to pause. */
  readonly videoPauseObj = new BehaviorSubject<true | null>(null);
  readonly videoPauseData = this.videoPauseObj.asObservable();

  /** Hands the statistics script its twenty-one values, in its own order. */
  logStaticsForVideo(...values: unknown[]): void {
    window.statsLog?.(...values, BUILDS[this.baseService.environment] ?? '');
  }
}

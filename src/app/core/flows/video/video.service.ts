import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { BaseService } from '../../base/configuration/base.service';

/** The environment names of the statistics script, which is loaded from a server at start. */
const ENVIRONMENTS: Record<string, string> = { DEV: 'DEVELOPMENT', STAGE: 'STAGE', PROD: 'PRODUCTION' };

declare global {
  interface Window {
    statsLog?: (...values: unknown[]) => void;
  }
}

@Injectable({ providedIn: 'root' })
export class VideoService {
  private readonly baseService = inject(BaseService);

  /** true asks every video to pause. */
  readonly videoPauseObj = new BehaviorSubject<true | null>(null);
  readonly videoPauseData = this.videoPauseObj.asObservable();

  /** Takes the script's twenty-one values in its order; the environment is the last one. */
  logStaticsForVideo(...values: unknown[]): void {
    window.statsLog?.(...values, ENVIRONMENTS[this.baseService.environment] ?? '');
  }
}

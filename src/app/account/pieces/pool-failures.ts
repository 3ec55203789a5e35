import { inject, Injectable } from '@angular/core';
import { type PoolError, poolError } from '@app/core/student/identity/pool-error';
import { UiUtilService } from '@app/core/ui-util.service';

export type Refusal = Exclude<PoolError, { kind: 'blocked' }>;

/** What every sign-in screen does first with a failure of the user pool. */
@Injectable({ providedIn: 'root' })
export class PoolFailures {
  private readonly uiUtil = inject(UiUtilService);

  /** Null: the firewall has blocked the request. Its popup is up and says all that there is to say. */
  async explain(error: unknown, pageName: string): Promise<Refusal | null> {
    const failure = poolError(error);
    if (failure.kind !== 'blocked') return failure;
    await this.uiUtil.hideLoader();
    await this.uiUtil.openRedShieldErrorPopUp(failure.incidentId, pageName);
    return null;
  }
}

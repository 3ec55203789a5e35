import { inject, Injectable } from '@angular/core';
import { type PoolError, poolError } from '@app/core/student/identity/pool-error';
import { UiUtilService } from '@app/core/ui-util.service';

type Refusal = Exclude<PoolError, { kind: 'blocked' }>;

/** Common handling of user pool errors for all sign-in screens. */
@Injectable({ providedIn: 'root' })
export class PoolFailures {
  private readonly uiUtil = inject(UiUtilService);

  /** Null: the firewall blocked the request, and its popup already explains that. */
  async explain(error: unknown, pageName: string): Promise<Refusal | null> {
    const failure = poolError(error);
    if (failure.kind !== 'blocked') return failure;
    await this.uiUtil.openRedShieldErrorPopUp(failure.incidentId, pageName);
    return null;
  }
}

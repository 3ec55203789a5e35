import { Injectable, signal } from '@angular/core';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { onSignOut } from '../../base/event-bus/on-sign-out';

function stored(): string {
  const name = local.get('UserFirstName');
  return isBlankOrNull(name) ? '' : name;
}

/** The name by which the app greets the student. After a sign-in it comes in while the home page is already there. */
@Injectable({ providedIn: 'root' })
export class FirstName {
  private readonly current = signal(stored());
  readonly value = this.current.asReadonly();

  constructor() {
    onSignOut(() => this.current.set(''));
  }

  /** To be called when the stored name may have changed. */
  refresh(): void {
    this.current.set(stored());
  }
}

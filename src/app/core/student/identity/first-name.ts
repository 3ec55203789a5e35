import { Injectable, signal } from '@angular/core';
import { local } from '../../base/storage/text-store';
import { orEmpty } from '../../base/validation/blank';

const stored = (): string => orEmpty(local.get('UserFirstName'));

/**
 * The name in the greeting. `StudentDetails` loads it from the backend: after a sign-in it arrives when the home page is
 * already showing.
 */
@Injectable({ providedIn: 'root' })
export class FirstName {
  private readonly current = signal(stored());
  readonly value = this.current.asReadonly();

  /** Call it when the stored name may have changed. */
  refresh(): void {
    this.current.set(stored());
  }
}

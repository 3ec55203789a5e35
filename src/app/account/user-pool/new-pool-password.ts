import { inject, Injectable } from '@angular/core';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';

const codeOf = (error: unknown) => (error instanceof PoolError ? error.code : '');

/** Sets a password with a code that the user pool has mailed. */
@Injectable({ providedIn: 'root' })
export class NewPoolPassword {
  private readonly identity = inject(IdentityClient);

  private isAnswerLost = false;

  /**
   * A code works only once. After a lost response the pool refuses it, although the password may have been set: then
   * the password itself is tried.
   */
  async set(email: string, code: string, password: string): Promise<void> {
    const mayBeSet = this.isAnswerLost;
    this.isAnswerLost = false;
    try {
      await this.identity.confirmPassword(email, code, password);
    } catch (error) {
      this.isAnswerLost = codeOf(error) === 'NetworkError';
      const isCodeRefused = ['CodeMismatchException', 'ExpiredCodeException'].includes(codeOf(error));
      if (!mayBeSet || !isCodeRefused || !(await this.works(email, password))) throw error;
    }
  }

  private works(email: string, password: string): Promise<boolean> {
    return this.identity.checkPassword(email, password).then(
      () => true,
      () => false,
    );
  }
}

import { inject, Injectable } from '@angular/core';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';

/** The account exists and is confirmed; only the pool's post-confirmation step failed. */
export const isFollowUpFailure = (error: unknown): boolean =>
  error instanceof Error && error.message.includes('PostConfirmation failed with error');

const isTaken = (error: unknown): boolean =>
  error instanceof PoolError && error.code === 'UsernameExistsException';

interface NewAccount {
  /** In lower case. */
  email: string;
  username: string;
  password: string;
  /** Dialling code and number, with nothing between them. */
  phone?: string;
}

@Injectable({ providedIn: 'root' })
export class PoolSignUp {
  private readonly identity = inject(IdentityClient);

  /** The e-mails whose sign-up has begun here. Their accounts may exist, but their student records do not. */
  private readonly unfinished = new Set<string>();

  isUnfinished(email: string): boolean {
    return this.unfinished.has(email);
  }

  finish(email: string): void {
    this.unfinished.delete(email);
  }

  /**
   * Resolves once the account exists; false means that the pool's post-confirmation step failed, or that an earlier
   * attempt had created it. Rejects when the pool refuses.
   */
  async create({ email, username, password, phone }: NewAccount): Promise<boolean> {
    const isRepeated = this.isUnfinished(email);
    this.unfinished.add(email);
    try {
      await this.identity.signUp({
        username,
        password,
        attributes: { email, name: username, ...(phone && { phone_number: phone }) },
        clientMetadata: { isDravoUser: 'true' },
      });
      return true;
    } catch (error) {
      if (isFollowUpFailure(error) || (isRepeated && isTaken(error))) return false;
      // Somebody else's account.
      if (isTaken(error)) this.finish(email);
      throw error;
    }
  }
}

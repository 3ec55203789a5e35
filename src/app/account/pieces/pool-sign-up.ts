import { inject, Injectable } from '@angular/core';
import { IdentityClient } from '@app/platform/identity/identity-client';

/** The account exists and is confirmed; only the pool's post-confirmation step failed. */
export const isFollowUpFailure = (error: unknown): boolean =>
  error instanceof Error && error.message.includes('PostConfirmation failed with error');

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

  /**
   * Resolves once the account exists; false means that the pool's post-confirmation step failed. Rejects when the
   * pool refuses.
   */
  async create({ email, username, password, phone }: NewAccount): Promise<boolean> {
    try {
      await this.identity.signUp({
        username,
        password,
        attributes: { email, name: username, ...(phone && { phone_number: phone }) },
        clientMetadata: { isDravoUser: 'true' },
      });
      return true;
    } catch (error) {
      if (isFollowUpFailure(error)) return false;
      throw error;
    }
  }
}

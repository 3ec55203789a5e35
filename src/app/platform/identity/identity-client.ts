import { Injectable } from '@angular/core';
import { isNotAuthorized, PoolError, poolRequest } from './pool-request';
import {
  clearFederated,
  clearSession,
  isExpired,
  type IssuedTokens,
  newSession,
  type Session,
  storedFederatedId,
  storedSession,
  storeSession,
} from './session';
import type { PasswordChallenge } from './srp';

export { PoolError, type Session };

interface IdentitySettings {
  region: string;
  userPoolId: string;
  userPoolWebClientId: string;
  /** A full URL that replaces the region's endpoint. */
  endpoint?: string;
  mandatorySignIn?: boolean;
  /** Kept for the day when social sign-in comes back. */
  oauth?: { scope: string[]; redirectSignIn: string; redirectSignOut: string; responseType: string };
}

type Attributes = Record<string, string>;

export interface PoolUser {
  username: string;
  attributes: Attributes;
}

interface SignUp {
  username: string;
  password: string;
  attributes?: Attributes;
  clientMetadata?: Record<string, string>;
}

export interface CodeDelivery {
  AttributeName: string;
  DeliveryMedium: string;
  /** Partly masked by the pool. */
  Destination: string;
}

interface SignInAnswer {
  ChallengeName?: string;
  AuthenticationResult?: IssuedTokens;
}

const NO_CURRENT_USER = 'No current user';

/** Signs students up and in at the Amazon Cognito user pool, and keeps their session on the phone. */
@Injectable({ providedIn: 'root' })
export class IdentityClient {
  private settings!: IdentitySettings;
  private renewal?: Promise<Session>;

  configure(settings: IdentitySettings): void {
    this.settings = settings;
  }

  async signUp({ username, password, attributes = {}, clientMetadata }: SignUp) {
    const answer = await this.ask<{ UserSub: string; UserConfirmed: boolean }>('SignUp', {
      Username: username,
      Password: password,
      UserAttributes: toList(attributes),
      ClientMetadata: clientMetadata,
    });
    return { userSub: answer.UserSub, userConfirmed: answer.UserConfirmed };
  }

  async confirmSignUp(username: string, code: string): Promise<void> {
    await this.ask('ConfirmSignUp', { Username: username, ConfirmationCode: code });
  }

  async resendSignUp(username: string): Promise<void> {
    await this.ask('ResendConfirmationCode', { Username: username });
  }

  /**
   * Null, and nothing is stored, when the student has left before the response: somebody else may have signed in
   * meanwhile.
   */
  async signIn(
    username: string,
    password: string,
    hasLeft: () => Promise<boolean>,
  ): Promise<PoolUser | null> {
    const session = await this.checkPassword(username, password);
    const user = await this.userOf(session);
    if (await hasLeft()) return null;
    storeSession(session);
    return user;
  }

  /** Rejects as `signIn` does, but stores no session. */
  async checkPassword(username: string, password: string): Promise<Session> {
    const { PasswordProof } = await import('./srp');
    const proof = new PasswordProof();
    const { ChallengeParameters } = await this.ask<{ ChallengeParameters: PasswordChallenge }>(
      'InitiateAuth',
      {
        AuthFlow: 'USER_SRP_AUTH',
        AuthParameters: { USERNAME: username, SRP_A: proof.publicKey },
      },
    );
    const answer = await this.ask<SignInAnswer>('RespondToAuthChallenge', {
      ChallengeName: 'PASSWORD_VERIFIER',
      ChallengeResponses: await proof.answer(this.settings.userPoolId, password, ChallengeParameters),
    });
    if (!answer.AuthenticationResult) {
      throw new PoolError(
        answer.ChallengeName ?? 'UnknownError',
        'The user pool asks for a step that the app lacks',
      );
    }
    return newSession(answer.AuthenticationResult);
  }

  async currentSession(): Promise<Session> {
    const session = storedSession();
    if (!session) throw NO_CURRENT_USER;
    return isExpired(session) ? this.renew(session) : session;
  }

  async currentUser(): Promise<PoolUser> {
    return this.userOf(await this.currentSession());
  }

  async updateAttributes(attributes: Attributes): Promise<void> {
    await this.askSignedIn('UpdateUserAttributes', { UserAttributes: toList(attributes) });
  }

  async requestAttributeCode(name: string): Promise<void> {
    await this.askSignedIn('GetUserAttributeVerificationCode', { AttributeName: name });
  }

  async verifyAttribute(name: string, code: string): Promise<void> {
    await this.askSignedIn('VerifyUserAttribute', { AttributeName: name, Code: code });
  }

  async forgotPassword(username: string): Promise<CodeDelivery> {
    const answer = await this.ask<{ CodeDeliveryDetails: CodeDelivery }>('ForgotPassword', {
      Username: username,
    });
    return answer.CodeDeliveryDetails;
  }

  async confirmPassword(username: string, code: string, newPassword: string): Promise<void> {
    await this.ask('ConfirmForgotPassword', {
      Username: username,
      ConfirmationCode: code,
      Password: newPassword,
    });
  }

  async changePassword(oldPassword: string, newPassword: string): Promise<void> {
    await this.askSignedIn('ChangePassword', {
      PreviousPassword: oldPassword,
      ProposedPassword: newPassword,
    });
  }

  /** The local session is cleared first, so that the student is signed out whatever the pool responds. */
  async signOut(): Promise<void> {
    const session = storedSession();
    this.forgetSession();
    if (session) await this.endEverywhere(session);
  }

  /** Signs the student of a session out on every phone. */
  async endEverywhere(session: Session): Promise<void> {
    try {
      const { accessToken } = isExpired(session) ? await this.renew(session) : session;
      await this.request('GlobalSignOut', { AccessToken: accessToken });
    } catch (error) {
      if (!isNotAuthorized(error)) throw error;
    }
  }

  /** Removes the tokens from this phone without telling the pool. */
  forgetSession(): void {
    clearSession();
    clearFederated();
  }

  federatedUserId(): string | null {
    return storedFederatedId();
  }

  /** Concurrent callers share one renewal. */
  private renew(session: Session): Promise<Session> {
    this.renewal ??= this.refresh(session).finally(() => (this.renewal = undefined));
    return this.renewal;
  }

  private async refresh(session: Session): Promise<Session> {
    // The student may sign out or in meanwhile; this renewal must not change the session stored by then.
    const isCurrent = () => storedSession()?.refreshToken === session.refreshToken;
    try {
      const { AuthenticationResult } = await this.ask<{ AuthenticationResult: IssuedTokens }>(
        'InitiateAuth',
        {
          AuthFlow: 'REFRESH_TOKEN_AUTH',
          AuthParameters: { REFRESH_TOKEN: session.refreshToken },
        },
      );
      const renewed = newSession(AuthenticationResult, session.refreshToken);
      if (isCurrent()) storeSession(renewed);
      return renewed;
    } catch (error) {
      if (isNotAuthorized(error) && isCurrent()) clearSession();
      throw error;
    }
  }

  private async userOf({ accessToken }: Session): Promise<PoolUser> {
    const user = await this.request<{ Username: string; UserAttributes: { Name: string; Value: string }[] }>(
      'GetUser',
      { AccessToken: accessToken },
    );
    return {
      username: user.Username,
      attributes: Object.fromEntries(user.UserAttributes.map(({ Name, Value }) => [Name, Value])),
    };
  }

  private ask<T>(operation: string, body: object): Promise<T> {
    return this.request(operation, { ClientId: this.settings.userPoolWebClientId, ...body });
  }

  private async askSignedIn(operation: string, body: object): Promise<void> {
    const { accessToken } = await this.currentSession();
    await this.request(operation, { AccessToken: accessToken, ...body });
  }

  private request<T>(operation: string, body: object): Promise<T> {
    const { endpoint, region } = this.settings;
    return poolRequest(endpoint || `https://cognito-idp.${region}.amazonaws.com/`, operation, body);
  }
}

const toList = (attributes: Attributes) =>
  Object.entries(attributes).map(([Name, Value]) => ({ Name, Value }));

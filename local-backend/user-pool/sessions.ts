/*
 * Keeps the open sessions in memory and issues the tokens that belong to them. Each token carries
 * the id of its session, and bearer looks that session up again, so ending a session voids its
 * tokens before they expire.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { type Claims, readToken, signToken } from './tokens';
import type { User } from './user';

interface Session {
  id: string;
  user: User;
  refreshToken: string;
  startedAt: number;
}

export interface Tokens {
  idToken: string;
  accessToken: string;
  refreshToken: string;
}

export const TOKEN_SECONDS = 3600;

/** Who is signed in. A token is valid only as long as its session is listed here. */
export class Sessions {
  private open: Session[] = [];

  constructor(
    private readonly poolId: string,
    private readonly clientId: string,
  ) {}

  start(user: User): Session {
    const refreshToken = randomBytes(48).toString('base64url');
    const session = { id: randomUUID(), user, refreshToken, startedAt: now() };
    this.open.push(session);
    return session;
  }

  byRefreshToken(refreshToken: string): Session | undefined {
    return this.open.find((session) => session.refreshToken === refreshToken);
  }

  /**
   * Three checks in turn: signature and expiry in readToken, then the kind of token, then the
   * session. An access token is thus refused where an ID token is wanted.
   */
  bearer(token: string, use: Claims['token_use']): User | null {
    const claims = readToken(token);
    if (claims?.token_use !== use) return null;
    return this.open.find((session) => session.id === claims.origin_jti)?.user ?? null;
  }

  /**
   * Compares user objects by identity, so callers must pass the very object that the session was
   * started with.
   */
  endAll(user: User): void {
    this.open = this.open.filter((session) => session.user !== user);
  }

  end(refreshToken: string): void {
    this.open = this.open.filter((session) => session.refreshToken !== refreshToken);
  }

  /**
   * Renewing a session returns the same refresh token and the same auth_time; only iat, exp and
   * jti are new.
   */
  issueTokens({ id, user, refreshToken, startedAt }: Session): Tokens {
    const { username, attributes } = user;
    const common = {
      sub: attributes.sub,
      iss: `https://cognito-idp.${this.poolId.replace(/_.*/, '')}.amazonaws.com/${this.poolId}`,
      origin_jti: id,
      auth_time: startedAt,
      iat: now(),
      exp: now() + TOKEN_SECONDS,
    };
    // Attributes are stored as strings, but the claims ending in _verified are booleans: 'true'
    // becomes true, anything else false.
    const profile = Object.entries(attributes).map(([name, value]) => [
      name,
      name.endsWith('_verified') ? value === 'true' : value,
    ]);
    return {
      idToken: signToken({
        ...Object.fromEntries(profile),
        ...common,
        jti: randomUUID(),
        token_use: 'id',
        aud: this.clientId,
        'cognito:username': username,
      }),
      accessToken: signToken({
        ...common,
        jti: randomUUID(),
        token_use: 'access',
        client_id: this.clientId,
        username,
        scope: 'aws.cognito.signin.user.admin',
      }),
      refreshToken,
    };
  }
}

/**
 * Token times are in whole seconds, not milliseconds.
 */
const now = () => Math.floor(Date.now() / 1000);

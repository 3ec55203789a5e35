export interface Session {
  idToken?: string;
  accessToken: string;
  refreshToken: string;
  /** In milliseconds of the phone's own clock. */
  expiresAt: number;
}

export interface IssuedTokens {
  AccessToken: string;
  IdToken?: string;
  RefreshToken?: string;
}

const SESSION_KEY = 'identity.session';
const FEDERATED_KEY = 'aws-amplify-federatedInfo';

// A token handed out now must still be valid when the request that carries it arrives.
const EXPIRY_MARGIN_MS = 10_000;

export function newSession(tokens: IssuedTokens, refreshToken = ''): Session {
  const { AccessToken: accessToken, IdToken: idToken, RefreshToken } = tokens;
  const life = Math.min(...[accessToken, idToken].filter((token) => token !== undefined).map(lifetime));
  return {
    idToken,
    accessToken,
    refreshToken: RefreshToken ?? refreshToken,
    expiresAt: Date.now() + life,
  };
}

export const isExpired = (session: Session) => Date.now() > session.expiresAt - EXPIRY_MARGIN_MS;

/** From issue to expiry. The phone's clock may be wrong, so the pool's times are compared only with each other. */
function lifetime(token: string): number {
  const [, payload = ''] = token.split('.');
  const { exp, iat } = JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/')));
  return (exp - iat) * 1000;
}

export const storedSession = () => read<Session>(SESSION_KEY);
export const storeSession = (session: Session) => localStorage.setItem(SESSION_KEY, JSON.stringify(session));
export const clearSession = () => localStorage.removeItem(SESSION_KEY);

/** The user of a social sign-in, which earlier versions of the app offered and kept here. */
export function storedFederatedId(): string | null {
  const id = read<{ user?: { id?: unknown } }>(FEDERATED_KEY)?.user?.id;
  return typeof id === 'string' ? id : null;
}
export const clearFederated = () => localStorage.removeItem(FEDERATED_KEY);

function read<T>(key: string): T | null {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null');
  } catch {
    return null;
  }
}

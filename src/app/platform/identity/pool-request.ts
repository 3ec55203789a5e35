import { ExpectedFailure } from '../expected-failure';
import { REQUEST_TIMEOUT_MS } from '../request-timeout';

/** An error from the user pool, or the reason why it could not be reached. */
export class PoolError extends ExpectedFailure {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

export const isNotAuthorized = (error: unknown) =>
  error instanceof PoolError && error.code === 'NotAuthorizedException';

/** Sends one operation. Failures carry no part of the request, so that an error may be logged safely. */
export async function poolRequest<T>(endpoint: string, operation: string, body: object): Promise<T> {
  let response: Response;
  let text: string;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), REQUEST_TIMEOUT_MS);
  try {
    response = await fetch(endpoint, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/x-amz-json-1.1',
        'X-Amz-Target': `AWSCognitoIdentityProviderService.${operation}`,
      },
      body: JSON.stringify(body),
      signal: abort.signal,
      // The app restarts after a sign-out, on a slow network before the pool has heard of it.
      keepalive: operation === 'GlobalSignOut',
    });
    text = await response.text();
  } catch {
    throw new PoolError('NetworkError', 'Network error');
  } finally {
    clearTimeout(timer);
  }
  const answer = parse(text);
  if (response.ok && answer) return answer as T;
  throw errorOf(response.status, text, answer);
}

function parse(text: string): Record<string, unknown> | null {
  try {
    return JSON.parse(text || '{}');
  } catch {
    return null;
  }
}

function errorOf(status: number, text: string, answer: Record<string, unknown> | null): PoolError {
  if (typeof answer?.['__type'] === 'string') {
    const name = answer['__type'].replace(/^.*#/, '');
    return new PoolError(name, String(answer['message'] ?? answer['Message'] ?? name));
  }
  // The firewall in front of the pool: callers read the incident id from the code.
  if (status === 429 && answer) return new PoolError(text, 'Too many requests');
  return new PoolError('UnknownError', `The user pool answered with status ${status}`);
}

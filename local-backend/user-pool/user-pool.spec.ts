// The injectable client is compiled as it is imported.
import '@angular/compiler';
import { Amplify } from 'aws-amplify';
import * as referee from 'aws-amplify/auth';
import Fastify, { type FastifyInstance } from 'fastify';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { IdentityClient } from '../../src/app/platform/identity/identity-client';
import { userPoolRoutes } from './routes';
import { UserPool } from './user-pool';

const EMAIL = 'asha@example.com';
const PASSWORD = 'Right-pass1';
const HOUR_MS = 3_600_000;

let app: FastifyInstance;
let pool: UserPool;
let client: IdentityClient;
let endpoint: string;
/**
 * Names of the operations that reached the server, in order, without the service prefix. Tests use
 * it to prove that a request was or wasn't sent.
 */
let operations: string[];

// Every test gets its own storage, pool and server. The order matters: the hook has to be in place
// before the server listens, and the client can be configured only once the port is known.
beforeEach(async () => {
  const storage = new Map<string, string>();
  // Stands in for the browser's storage. Like the real one, it returns null for a missing key.
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => storage.set(key, value),
    removeItem: (key: string) => storage.delete(key),
  });
  pool = new UserPool();
  app = Fastify();
  operations = [];
  app.addHook('onRequest', async (request) => {
    operations.push(String(request.headers['x-amz-target']).replace(/.*\./, ''));
  });
  userPoolRoutes(app, pool);
  // Port 0 lets the system pick a free one.
  endpoint = `${await app.listen({ port: 0 })}/user-pool/`;
  client = newClient();
});

afterEach(async () => {
  // Undoes the faked Date and the stubs, so that the next test starts with the real clock and
  // fetch.
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  await app.close();
});

/**
 * Clients made within one test share the stubbed localStorage, so a second one behaves like the
 * app after a restart.
 */
function newClient(): IdentityClient {
  const one = new IdentityClient();
  one.configure({ region: 'local', userPoolId: pool.id, userPoolWebClientId: pool.clientId, endpoint });
  return one;
}

/**
 * The callback tells the client whether the student has left in the meantime; here the answer is
 * no.
 */
const signIn = (username: string, password: string) =>
  client.signIn(username, password, () => Promise.resolve(false));

/** Fakes only `Date`: timers and sockets keep running. */
function passTime(milliseconds: number): void {
  // Counts from the current Date, faked or not, so calls add up: two calls of two hours each move
  // the clock by four. In between, the faked clock stands still.
  const time = Date.now() + milliseconds;
  vi.useFakeTimers({ toFake: ['Date'], now: time });
}

/**
 * Compares the code alone and leaves the message open.
 */
const refused = (code: string) => expect.objectContaining({ code });

describe('checked against the official client library', () => {
  beforeEach(() => {
    // It warns of every endpoint that is not Amazon's own.
    vi.spyOn(console, 'warn').mockReturnValue();
    // Has to be repeated for each test, because the pool and the port are new each time. The outer
    // beforeEach has already run and set both.
    Amplify.configure({
      Auth: { Cognito: { userPoolId: pool.id, userPoolClientId: pool.clientId, userPoolEndpoint: endpoint } },
    });
  });
  // The library keeps its session in module state, which would leak into the next test. This hook
  // runs before the outer one closes the server.
  afterEach(() => referee.signOut());

  it('signs in with the right password, reads the user and renews the tokens', async () => {
    const user = pool.createUser({ email: EMAIL, password: PASSWORD, name: 'Asha' });

    expect(await referee.signIn({ username: EMAIL, password: PASSWORD })).toMatchObject({ isSignedIn: true });
    expect(await referee.fetchUserAttributes()).toMatchObject({ sub: user.attributes.sub, name: 'Asha' });

    // Without forceRefresh the library would return the tokens it already holds, and the renewal
    // would go untested.
    const { tokens } = await referee.fetchAuthSession({ forceRefresh: true });
    // toBe demands the very user object that the pool created.
    expect(pool.userOfToken(String(tokens?.idToken))).toBe(user);
  });

  it('is refused with a wrong password', async () => {
    pool.createUser({ email: EMAIL, password: PASSWORD });

    await expect(referee.signIn({ username: EMAIL, password: 'Wrong-pass1' })).rejects.toMatchObject({
      name: 'NotAuthorizedException',
      message: 'Incorrect username or password.',
    });
  });

  it('signs up, confirms and resets a password', async () => {
    const options = { userAttributes: { email: EMAIL } };
    await referee.signUp({ username: EMAIL, password: PASSWORD, options });
    await referee.confirmSignUp({ username: EMAIL, confirmationCode: pool.lastCode(EMAIL)! });
    await referee.resetPassword({ username: EMAIL });
    // lastCode ignores the purpose of a code, so it must be read again after the reset was
    // requested; before that it would still give the sign-up code.
    const confirmationCode = pool.lastCode(EMAIL)!;
    await referee.confirmResetPassword({ username: EMAIL, confirmationCode, newPassword: 'Other-pass2' });

    expect(await referee.signIn({ username: EMAIL, password: 'Other-pass2' })).toMatchObject({
      isSignedIn: true,
    });
  });
});

it('checks a password without signing anybody in', async () => {
  pool.createUser({ email: EMAIL, password: PASSWORD });
  await client.signOut();

  await client.checkPassword(EMAIL, PASSWORD);
  // A rejected currentSession shows that the successful check left no session behind.
  await expect(client.currentSession()).rejects.toBeDefined();
  await expect(client.checkPassword(EMAIL, 'Wrong-pass1')).rejects.toEqual(refused('NotAuthorizedException'));
});

describe('signing up', () => {
  it('asks for the code unless the sign-up is marked as confirmed already', async () => {
    const signUp = { password: PASSWORD, attributes: { name: 'Asha' } };
    // The flag in the metadata makes the route create an account that is confirmed from the start.
    const marked = { ...signUp, username: 'ravi@example.com', clientMetadata: { isDravoUser: 'true' } };
    expect(await client.signUp(marked)).toMatchObject({ userConfirmed: true });
    expect(await signIn('ravi@example.com', PASSWORD)).toMatchObject({
      attributes: { email: 'ravi@example.com', email_verified: 'true', name: 'Asha' },
    });

    // The same sign-up without the flag: even the right password is refused until a code has been
    // confirmed.
    expect(await client.signUp({ ...signUp, username: EMAIL })).toMatchObject({ userConfirmed: false });
    await expect(signIn(EMAIL, PASSWORD)).rejects.toEqual(refused('UserNotConfirmedException'));
    await client.resendSignUp(EMAIL);
    // Resending makes the first code void, so the latest one has to be used.
    await client.confirmSignUp(EMAIL, pool.lastCode(EMAIL)!);
    expect(await signIn(EMAIL, PASSWORD)).toMatchObject({ attributes: { email_verified: 'true' } });
  });

  // Each row holds a label, the change that spoils an otherwise valid sign-up, and the code
  // expected for it. 'Shor-t1' has seven characters and mixes all kinds, so its length alone is at
  // fault.
  it.each([
    ['a known e-mail in another case', { username: 'Asha@Example.com' }, 'UsernameExistsException'],
    ['a known e-mail under a new name', { attributes: { email: EMAIL } }, 'UsernameExistsException'],
    ['a short password', { password: 'Shor-t1' }, 'InvalidPasswordException'],
    ['a password without a special character', { password: 'NoSpecial1' }, 'InvalidPasswordException'],
    [
      'an e-mail that claims to be verified',
      { attributes: { email_verified: 'true' } },
      'NotAuthorizedException',
    ],
    [
      'a phone number without its country',
      { attributes: { phone_number: '98' } },
      'InvalidParameterException',
    ],
  ])('refuses %s', async (_case, change, code) => {
    pool.createUser({ email: EMAIL, password: PASSWORD });
    const signUp = { username: 'new@example.com', password: PASSWORD, ...change };
    // With a user name that is not an e-mail address, the clash can come from the attribute alone.
    if ('attributes' in change && 'email' in change.attributes) signUp.username = 'new-name';

    await expect(client.signUp(signUp)).rejects.toEqual(refused(code));
  });
});

describe('signing in', () => {
  it('keeps the old session when an attempt fails, and never sends the password', async () => {
    pool.createUser({ email: EMAIL, password: PASSWORD });
    // The spy still calls the real fetch and records each request for the search at the end.
    const send = vi.spyOn(globalThis, 'fetch');
    await signIn(EMAIL, PASSWORD);
    const session = await client.currentSession();

    await expect(signIn(EMAIL, 'Wrong-pass1')).rejects.toEqual(refused('NotAuthorizedException'));
    await expect(signIn('nobody@example.com', PASSWORD)).rejects.toEqual(refused('UserNotFoundException'));

    expect(await client.currentSession()).toEqual(session);
    // Looks for both passwords in everything that was sent, including the failed attempts.
    expect(JSON.stringify(send.mock.calls)).not.toMatch(/(Right|Wrong)-pass1/);
  });

  it('leaves the session of another student alone when the first one has left', async () => {
    pool.createUser({ email: EMAIL, password: PASSWORD });
    pool.createUser({ email: 'ravi@example.com', password: PASSWORD });
    await signIn('ravi@example.com', PASSWORD);
    // The callback now reports that the student has left, so the sign-in resolves to null and the
    // session already stored must stay as it was.
    expect(await client.signIn(EMAIL, PASSWORD, () => Promise.resolve(true))).toBeNull();
    expect(await client.currentUser()).toMatchObject({ attributes: { email: 'ravi@example.com' } });
  });

  it('refuses a proof that comes late or a second time', async () => {
    pool.createUser({ email: EMAIL, password: PASSWORD });
    // Kept from before the stub, so that the stub can pass requests on and the replay below
    // bypasses it.
    const send = globalThis.fetch;
    const proofs: RequestInit[] = [];
    let delay = 0;
    vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
      // The request with the proof is recognised by the challenge name in its body. Moving the
      // clock here lets the time pass between the challenge and its answer.
      if (String(init.body).includes('PASSWORD_VERIFIER')) {
        proofs.push(init);
        if (delay) passTime(delay);
      }
      return send(url, init);
    });
    await signIn(EMAIL, PASSWORD);
    // Sends the recorded first proof again, byte for byte. It had succeeded once, so the 400 comes
    // from the repetition.
    expect((await send(endpoint, proofs[0])).status).toBe(400);

    delay = HOUR_MS;
    await expect(signIn(EMAIL, PASSWORD)).rejects.toEqual(refused('NotAuthorizedException'));
  });

  it('passes a firewall response on as the code, once', async () => {
    pool.createUser({ email: EMAIL, password: PASSWORD });
    pool.failNext(EMAIL, 'firewall');

    const error = await signIn(EMAIL, PASSWORD).catch((reason) => reason);
    // The client puts the whole response body into the code as a JSON string.
    expect(JSON.parse(error.code)).toEqual({ code: 429, incident_id: expect.any(String) });
    // A single operation shows that the client did not retry by itself.
    expect(operations).toEqual(['InitiateAuth']);
    // The failure was set for one request, so the next sign-in goes through.
    await signIn(EMAIL, PASSWORD);
  });
});

describe('the session', () => {
  beforeEach(async () => {
    pool.createUser({ email: EMAIL, password: PASSWORD });
    await signIn(EMAIL, PASSWORD);
    // Drops the requests of the sign-in, so that the tests count only their own.
    operations = [];
  });

  it('is renewed once for concurrent callers, and survives a restart of the app', async () => {
    const old = await client.currentSession();
    // Two hours are past the 3600 seconds that a token lives, which forces a renewal.
    passTime(2 * HOUR_MS);
    expect(pool.userOfToken(old.idToken!)).toBeNull();

    const restarted = newClient();
    // Both calls find the expired token at the same time and have to share one renewal.
    const [one, other] = await Promise.all([restarted.currentSession(), restarted.currentSession()]);
    expect(one).toEqual(other);
    expect(pool.userOfToken(one.idToken!)?.attributes.email).toBe(EMAIL);
    expect(await restarted.currentSession()).toEqual(one);
    // One request covers both concurrent callers and the later call, which reads the stored
    // result.
    expect(operations).toEqual(['InitiateAuth']);
  });

  it('ends when its refresh token is no longer valid, but not when the network is lost', async () => {
    passTime(2 * HOUR_MS);
    // Only the next request fails. The call after it succeeds, which shows that the client kept
    // its refresh token.
    vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch'));
    await expect(client.currentSession()).rejects.toEqual(refused('NetworkError'));
    await client.currentSession();

    passTime(2 * HOUR_MS);
    // Ends the session in the pool alone. The client learns of it through the refused renewal,
    // reports that once and then has no user at all.
    pool.endSessions(pool.findByEmail(EMAIL)!);
    await expect(client.currentSession()).rejects.toEqual(refused('NotAuthorizedException'));
    await expect(client.currentSession()).rejects.toBe('No current user');
  });

  it('stays ended when somebody signs out during a renewal', async () => {
    passTime(2 * HOUR_MS);
    // Deliberately not awaited: the sign-out has to overtake the renewal, whose tokens must not be
    // stored afterwards.
    const renewal = client.currentSession();
    await client.signOut();
    await renewal;
    await expect(client.currentSession()).rejects.toBe('No current user');
  });

  it('ends on the phone whatever the pool says to a global sign-out', async () => {
    const { idToken = '' } = await client.currentSession();
    // Makes the global sign-out fail in the pool. The client passes the error on but forgets the
    // session all the same, while the pool still accepts the old token.
    pool.failNext(EMAIL, 'InternalErrorException');
    await expect(client.signOut()).rejects.toEqual(refused('InternalErrorException'));
    await expect(client.currentSession()).rejects.toBe('No current user');
    expect(pool.userOfToken(idToken)).not.toBeNull();

    await signIn(EMAIL, PASSWORD);
    await client.signOut();
    // This token is from the earlier session. A global sign-out ends all sessions of the user, so
    // it is void too.
    expect(pool.userOfToken(idToken)).toBeNull();

    await signIn(EMAIL, PASSWORD);
    // With the session already gone from the pool, signing out must still resolve.
    pool.endSessions(pool.findByEmail(EMAIL)!);
    await client.signOut();
  });

  it('is refused when a token was changed', async () => {
    const { idToken = '', accessToken } = await client.currentSession();
    const [header, payload = '', signature] = idToken.split('.');
    const claims = JSON.parse(Buffer.from(payload, 'base64url').toString());
    // Extends the expiry by one second and keeps the old signature, which no longer fits the
    // payload.
    const forged = Buffer.from(JSON.stringify({ ...claims, exp: claims.exp + 1 })).toString('base64url');

    expect(pool.userOfToken(idToken)?.attributes.email).toBe(EMAIL);
    // The access token has a valid signature and an open session, but is of the wrong kind. The
    // last two are no tokens at all.
    for (const bad of [`${header}.${forged}.${signature}`, accessToken, '', 'x']) {
      expect(pool.userOfToken(bad)).toBeNull();
    }
  });
});

it('signs out when nobody is signed in, and forgets a social sign-in of earlier versions', async () => {
  localStorage.setItem('aws-amplify-federatedInfo', '{"user":{"id":"social-1"}}');
  expect(client.federatedUserId()).toBe('social-1');
  await client.signOut();
  expect(client.federatedUserId()).toBeNull();
  // Without a session there is nothing to end in the pool, so no request is sent.
  expect(operations).toEqual([]);

  // Broken JSON in the storage must read as no social sign-in instead of throwing.
  localStorage.setItem('aws-amplify-federatedInfo', '{"user":');
  expect(client.federatedUserId()).toBeNull();
});

describe('passwords', () => {
  beforeEach(() => pool.createUser({ email: EMAIL, password: PASSWORD }));

  it('are reset by a single-use code, which ends older sessions', async () => {
    await signIn(EMAIL, PASSWORD);
    const { idToken = '' } = await client.currentSession();
    const delivery = await client.forgotPassword(EMAIL);
    expect(delivery).toEqual({ AttributeName: 'email', DeliveryMedium: 'EMAIL', Destination: 'a***@e***' });

    const code = pool.lastCode(EMAIL)!;
    // The random code may itself be '000000', so the wrong one is chosen to differ from it.
    const wrong = code === '000000' ? '000001' : '000000';
    await expect(client.confirmPassword(EMAIL, wrong, 'Other-pass2')).rejects.toEqual(
      refused('CodeMismatchException'),
    );
    // A password that is refused must not use up the code: the next step succeeds with the same
    // one.
    await expect(client.confirmPassword(EMAIL, code, 'weak')).rejects.toEqual(
      refused('InvalidPasswordException'),
    );
    await client.confirmPassword(EMAIL, code, 'Other-pass2');
    // A used code is reported as expired, unlike the unknown one above.
    await expect(client.confirmPassword(EMAIL, code, 'Third-pass3')).rejects.toEqual(
      refused('ExpiredCodeException'),
    );

    expect(pool.userOfToken(idToken)).toBeNull();
    await expect(signIn(EMAIL, PASSWORD)).rejects.toEqual(refused('NotAuthorizedException'));
    await signIn(EMAIL, 'Other-pass2');
  });

  it('can be changed only with the old one', async () => {
    await signIn(EMAIL, PASSWORD);
    // The student is signed in, yet the old password is still asked for and checked.
    await expect(client.changePassword('Wrong-pass1', 'Other-pass2')).rejects.toEqual(
      refused('NotAuthorizedException'),
    );
    await client.changePassword(PASSWORD, 'Other-pass2');
    await signIn(EMAIL, 'Other-pass2');
  });

  it('get four codes an hour, each valid for an hour', async () => {
    for (let sent = 0; sent < 4; sent++) await client.forgotPassword(EMAIL);
    await expect(client.forgotPassword(EMAIL)).rejects.toEqual(refused('LimitExceededException'));

    // One second over the hour does two things: the last code expires, and the four earlier ones
    // drop out of the limit, so the final request is accepted.
    passTime(HOUR_MS + 1000);
    const old = pool.lastCode(EMAIL)!;
    await expect(client.confirmPassword(EMAIL, old, 'Other-pass2')).rejects.toEqual(
      refused('ExpiredCodeException'),
    );
    await client.forgotPassword(EMAIL);
  });
});

it('requires a changed phone number to be verified again', async () => {
  pool.createUser({ email: EMAIL, password: PASSWORD, phone: '+911111111111' });
  await signIn(EMAIL, PASSWORD);
  // Asks for the current user anew at each call, so that it sees every change.
  const phone = async () => (await client.currentUser()).attributes;
  expect(await phone()).toMatchObject({ phone_number_verified: 'true' });

  await client.updateAttributes({ phone_number: '+912222222222' });
  expect(await phone()).toMatchObject({ phone_number: '+912222222222', phone_number_verified: 'false' });
  // Updating the number has already sent a code. The one requested next has the same purpose and
  // replaces it, so the first is refused as expired although it was never used.
  const first = pool.lastCode(EMAIL)!;
  await client.requestAttributeCode('phone_number');
  await expect(client.verifyAttribute('phone_number', first)).rejects.toEqual(
    refused('ExpiredCodeException'),
  );
  await client.verifyAttribute('phone_number', pool.lastCode(EMAIL)!);
  expect(await phone()).toMatchObject({ phone_number_verified: 'true' });
});

import {
  HTTP_INTERCEPTORS,
  HttpClient,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BaseService } from '@app/core/base/configuration/base.service';
import { FirewallPopup } from '@app/core/flows/firewall/firewall-popup';
import { uploadContext } from '@app/core/base/http/upload';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { Popups } from '@app/core/base/overlay/popups';
import { Toasts } from '@app/core/base/overlay/toasts';
import { SessionEnd } from '@app/core/student/session/session-end';
import { local, session } from '@app/core/base/storage/text-store';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { lastValueFrom } from 'rxjs';
import { StatusPages } from '../status-pages/status-pages';
import { AuthTokenInterceptor } from './auth-token.interceptor';

function setUp(currentSession: () => Promise<{ idToken?: string }>, production = true) {
  const spies = {
    hide: vi.fn(),
    end: vi.fn(),
    firewall: vi.fn(),
    toast: vi.fn(),
    alert: vi.fn(),
    open: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
      { provide: HTTP_INTERCEPTORS, useClass: AuthTokenInterceptor, multi: true },
      { provide: IdentityClient, useValue: { currentSession } },
      { provide: BaseService, useValue: { production } },
      { provide: SharedOverlay, useValue: { hide: spies.hide } },
      { provide: SessionEnd, useValue: { end: spies.end } },
      { provide: FirewallPopup, useValue: { open: spies.firewall } },
      { provide: Toasts, useValue: { show: spies.toast } },
      { provide: Popups, useValue: { showAlert: spies.alert } },
      { provide: StatusPages, useValue: { open: spies.open } },
    ],
  });
  return { spies, http: TestBed.inject(HttpClient), backend: TestBed.inject(HttpTestingController) };
}

const PRIVATE = 'https://api/v4/mobile-app/students';
const PUBLIC = 'https://api/v4/mobile-app/user/login';
const signedIn = () => Promise.resolve({ idToken: 'token-1' });
const signedOut = () => Promise.reject('No current user');
const expired = () => Promise.reject({ code: 'NotAuthorizedException' });
const offline = () => Promise.reject(new Error('No network'));

it.each([
  [PRIVATE, 'a student is signed in', signedIn, 'token-1'],
  [PUBLIC, 'a student is signed in', signedIn, null],
  [PUBLIC, 'nobody is signed in', signedOut, null],
  [PRIVATE, 'the session can’t be renewed for now', offline, null],
])('sends %s when %s', async (url, _, currentSession, token) => {
  session.set('correlation_id', 'run-1');
  const { http, backend } = setUp(currentSession);
  const answer = lastValueFrom(http.get(url));
  const request = await vi.waitFor(() => backend.expectOne(url));
  request.flush('answer');
  expect(await answer).toBe('answer');
  expect(request.request.headers.get('authorization_token')).toBe(token);
  expect(request.request.headers.get('X-Correlation-ID')).toBe('run-1');
});

it.each([
  ['nobody is signed in', signedOut],
  ['the session is over', expired],
])('ends a private request without a value when %s', async (_, currentSession) => {
  const { http, backend, spies } = setUp(currentSession);
  expect(await lastValueFrom(http.get(PRIVATE), { defaultValue: 'nothing' })).toBe('nothing');
  backend.expectNone(PRIVATE);
  expect(spies.end).toHaveBeenCalledWith('false');
  expect(spies.hide).toHaveBeenCalled();
});

const reason = (type: string, message = '') => ({ errors: [{ type, message }] });
type Deed = keyof ReturnType<typeof setUp>['spies'];

it.each<[number, object, boolean, Deed[]]>([
  [401, {}, true, ['end']],
  [403, {}, true, ['end']],
  [429, {}, true, ['firewall']],
  [500, {}, true, []],
  [503, reason('Server unavailable'), true, ['open']],
  [503, reason('Server unavailable'), false, []],
  [503, reason('TokenInvalidatedError'), true, ['toast']],
  [503, reason('ClassMismatchError', 'Not an EmployeeModel'), true, ['alert']],
  [503, reason('ClassMismatchError', 'Not a Course'), true, []],
  [503, {}, true, []],
])(
  'after status %i with %j (production: %s) does %j, and tells the caller',
  async (status, body, live, done) => {
    const { http, backend, spies } = setUp(signedIn, live);
    const answer = lastValueFrom(http.get(PRIVATE)).catch((error: { status: number }) => error.status);
    (await vi.waitFor(() => backend.expectOne(PRIVATE))).flush(body, { status, statusText: 'Refused' });
    expect(await answer).toBe(status);
    const others = ['end', 'firewall', 'toast', 'alert', 'open'] as const;
    await vi.waitFor(() => expect(others.filter((name) => spies[name].mock.calls.length)).toEqual(done));
    expect(spies.hide).toHaveBeenCalled();
  },
);

it('keeps the session when a request is refused that lacked its token only because the network was down', async () => {
  const { http, backend, spies } = setUp(offline);
  const answer = lastValueFrom(http.get(PRIVATE)).catch((error: { status: number }) => error.status);
  (await vi.waitFor(() => backend.expectOne(PRIVATE))).flush({}, { status: 401, statusText: 'Refused' });
  expect(await answer).toBe(401);
  await vi.waitFor(() => expect(spies.hide).toHaveBeenCalled());
  await Promise.resolve();
  expect(spies.end).not.toHaveBeenCalled();
});

it('neither ends the next student’s session nor fails when a request of the previous student is refused late', async () => {
  local.set('cognito_uuid', 'amara');
  const { http, backend, spies } = setUp(signedIn);
  const answer = lastValueFrom(http.get(PRIVATE), { defaultValue: 'nothing' });
  const request = await vi.waitFor(() => backend.expectOne(PRIVATE));
  local.set('cognito_uuid', 'linh');
  request.flush({}, { status: 401, statusText: 'Refused' });
  expect(await answer).toBe('nothing');
  expect(spies.end).not.toHaveBeenCalled();
});

it.each([
  ['fails a request', {}, undefined, 0],
  ['goes on waiting for a form upload', new FormData(), undefined, undefined],
  ['goes on waiting for a file', new Blob(['x']), undefined, undefined],
  ['goes on waiting for a file inside JSON', {}, uploadContext(), undefined],
])('%s that has no response after 45 seconds', async (_, body, context, expectedStatus) => {
  vi.useFakeTimers();
  const { http, backend } = setUp(signedIn);
  let status: number | undefined;
  http.post(PRIVATE, body, { context }).subscribe({ error: (error) => (status = error.status) });
  await vi.advanceTimersByTimeAsync(44_999);
  const request = backend.expectOne(PRIVATE);
  expect(status).toBeUndefined();
  await vi.advanceTimersByTimeAsync(1);
  expect(status).toBe(expectedStatus);
  expect(request.cancelled).toBe(expectedStatus === 0);
  backend.expectNone(PRIVATE);
});

it.each([
  [PRIVATE, 'nothing'],
  [PUBLIC, 'answer'],
])('gives %s %s when the response comes after a sign-out', async (url, expected) => {
  local.set('cognito_uuid', 'first');
  const { http, backend } = setUp(signedIn);
  const answer = lastValueFrom(http.get(url), { defaultValue: 'nothing' });
  const request = await vi.waitFor(() => backend.expectOne(url));
  local.remove('cognito_uuid');
  request.flush('answer');
  expect(await answer).toBe(expected);
});

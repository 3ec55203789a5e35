import {
  HttpContextToken,
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, from, type Observable, switchMap, tap, throwError } from 'rxjs';
import { BaseService } from '@app/core/base/configuration/base.service';
import { FirewallPopup } from '@app/core/flows/firewall/firewall-popup';
import { Labels } from '@app/core/base/labels/labels';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { Popups } from '@app/core/base/overlay/popups';
import { Toasts } from '@app/core/base/overlay/toasts';
import { SessionEnd } from '@app/core/student/session/session-end';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { StatusPages } from '../status-pages/status-pages';
import { isPublic } from './public-paths';
import { failWhenUnanswered } from './fail-when-unanswered';

interface Unavailable {
  type?: string;
  message?: string;
}

/** Marks a private request that was sent without its token, because the session could not be renewed just then. */
const LACKS_TOKEN = new HttpContextToken(() => false);

/** Puts the sign-in token and the correlation id on every request, and deals with failures in one place. */
@Injectable()
export class AuthTokenInterceptor implements HttpInterceptor {
  private readonly identity = inject(IdentityClient);
  private readonly baseService = inject(BaseService);
  private readonly overlay = inject(SharedOverlay);
  private readonly toasts = inject(Toasts);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  private readonly firewallPopup = inject(FirewallPopup);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly storage = inject(KeyValueStorage);
  private readonly statusPages = inject(StatusPages);

  /** A private request without a session is never sent: its observable completes without a value. */
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const asker = local.get('cognito_uuid');
    // A late response for a student who has signed out would be stored, or shown, for the next one.
    const isTooLate = () => asker && asker !== local.get('cognito_uuid') && !isPublic(request.url);
    return from(this.withHeaders(request)).pipe(
      switchMap((prepared) => (prepared ? next.handle(prepared) : EMPTY)),
      filter((event) => event instanceof HttpResponse),
      failWhenUnanswered(request),
      filter(() => !isTooLate()),
      tap(({ body }) => {
        if ((body as { status?: unknown } | null)?.status === 200) void this.noteServerIsBack();
      }),
      catchError((error: unknown) => {
        if (isTooLate()) return EMPTY;
        if (error instanceof HttpErrorResponse)
          void this.handle(error, asker, request.context.get(LACKS_TOKEN));
        return throwError(() => error);
      }),
    );
  }

  private async withHeaders(request: HttpRequest<unknown>): Promise<HttpRequest<unknown> | null> {
    const correlationId = session.get('correlation_id');
    const withId = correlationId
      ? request.clone({ setHeaders: { 'X-Correlation-ID': correlationId } })
      : request;
    // Public requests don't wait for a session that may have to be renewed first.
    if (isPublic(request.url)) return withId;
    try {
      const { idToken } = await this.identity.currentSession();
      if (!idToken) return request;
      return request.clone({
        setHeaders: { authorization_token: idToken, 'X-Correlation-ID': correlationId ?? '' },
      });
    } catch (error) {
      const signedOut =
        error === 'No current user' ||
        (error as { code?: unknown } | null)?.code === 'NotAuthorizedException';
      if (!signedOut) {
        request.context.set(LACKS_TOKEN, true);
        return withId;
      }
      // The caller gets no response, so it would never hide the overlay.
      await this.overlay.hide();
      void this.sessionEnd.end('false');
      return null;
    }
  }

  private async noteServerIsBack(): Promise<void> {
    if (!(await this.storage.get('server_unreachable'))) return;
    await this.storage.remove('server_unreachable');
    this.statusPages.leave('/maintenance');
  }

  private async handle(error: HttpErrorResponse, asker: string | null, lacksToken: boolean): Promise<void> {
    await this.overlay.hide();
    if (error.status === 503 && this.baseService.production) {
      const [first] = (error.error as { errors?: Unavailable[] } | null)?.errors ?? [];
      if (first) await this.explainUnavailable(first);
    }
    // A late failure from an ended session must not end the next student's session, nor may a lost network end a
    // valid one.
    const endsSession = !lacksToken && asker === local.get('cognito_uuid');
    if (error.status === 401 && endsSession) await this.sessionEnd.end();
    if (error.status === 403 && endsSession) await this.sessionEnd.end('false');
    if (error.status === 429) await this.firewallPopup.open();
  }

  private async explainUnavailable(reason: Unavailable): Promise<void> {
    if (reason.type === 'Server unavailable') {
      // Written together: a successful response may arrive at any moment and has to find both values.
      await Promise.all([
        this.storage.set('server_unreachable', true),
        this.statusPages.open('/maintenance', { data: JSON.stringify(reason) }),
      ]);
    } else if (reason.type === 'TokenInvalidatedError') {
      await this.toasts.show(this.labels.text('commonPage.invalidOTP'));
    } else if (reason.type === 'ClassMismatchError' && reason.message?.includes('EmployeeModel')) {
      const message = this.labels.text('commonPage.employeeNotAllowed');
      await this.popups.showAlert({ message, cssClass: 'custom_alert', buttons: [{ text: 'X' }] });
      await this.overlay.hide();
    }
  }
}

import {
  HTTP_INTERCEPTORS,
  provideHttpClient,
  withInterceptors,
  withInterceptorsFromDi,
  withNoXsrfProtection,
} from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withPreloading,
  withRouterConfig,
} from '@angular/router';
import { sendFailuresTo } from '@app/core/base/diagnostics/report-failure';
import { countRequests } from '@app/core/base/http/pending-requests';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { LIVE_UPDATE_URL } from '@app/platform/live-update-url';
import { platformProviders } from '@app/platform/providers';
import { environment } from '@environments/environment';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { AppGlobalExceptionHandler } from './error-handler';
import { AuthTokenInterceptor } from './http/auth-token.interceptor';
import { rootRoutes } from './root-routes';
import { FirstScreen } from './start-up/first-screen';
import { ImportRecovery } from './start-up/import-recovery';
import { provideIonic } from './start-up/ionic';
import { startUp } from './start-up/start-up';

/** The user pool of this build's backend. */
function configureSignIn(): void {
  inject(IdentityClient).configure({
    region: environment.region,
    userPoolId: environment.userPoolId,
    userPoolWebClientId: environment.userPoolWebClientId,
    mandatorySignIn: true,
    endpoint: environment.endpoint,
    oauth: {
      scope: ['email', 'profile', 'openid', 'aws.cognito.signin.user.admin'],
      redirectSignIn: environment.redirectSignIn,
      redirectSignOut: environment.redirectSignOut,
      responseType: 'token',
    },
  });
}

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideIonic({
      mode: 'md',
      swipeBackEnabled: false,
      // Scroll assist covers a focused field with a clone, which hides what is typed and makes the page jump. The
      // keyboard resizes the web view, so the browser scrolls the field into view by itself.
      scrollAssist: false,
      // For the flags in a select's options. Ionic then also takes a select's plain text and the message of a toast or
      // an alert as HTML, and runs its event handlers: so an option's text stands in a <span>, and messages are escaped.
      innerHTMLTemplatesEnabled: true,
      useSetInputAPI: true,
    }),
    // Requests are authenticated by a token in a header, never by a cookie.
    provideHttpClient(withInterceptors([countRequests]), withInterceptorsFromDi(), withNoXsrfProtection()),
    { provide: HTTP_INTERCEPTORS, useClass: AuthTokenInterceptor, multi: true },
    { provide: ErrorHandler, useClass: AppGlobalExceptionHandler },
    { provide: LIVE_UPDATE_URL, useValue: environment.liveUpdateUrl },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter(
      rootRoutes,
      withComponentInputBinding(),
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
      withPreloading(FirstScreen),
    ),
    provideAppInitializer(() => sendFailuresTo(inject(ErrorHandler))),
    provideAppInitializer(() => inject(ImportRecovery).watch()),
    provideAppInitializer(configureSignIn),
    provideAppInitializer(startUp),
    ...platformProviders,
  ],
};

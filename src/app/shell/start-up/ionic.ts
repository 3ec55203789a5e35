import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { initialize, type IonicConfig } from '@ionic/core/components';

/**
 * Sets Ionic up like `provideIonicAngular`, but without modals and popovers: they are as much code as the rest of
 * start-up, and `core/base/overlay` loads them after the first screen.
 */
export function provideIonic(config: IonicConfig & { useSetInputAPI?: boolean }): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize(config);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}

/**
 * Never called. Ionic's index file also exports the base class of its form controls, so the bundler would put that
 * class and all of `@angular/forms` into the start-up script. The target of an `import()` gets a script of its own.
 */
export const splitOffForms = () =>
  import('../../../../node_modules/@ionic/angular/dist/common/directives/control-value-accessors/value-accessor');

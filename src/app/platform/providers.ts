import type { EnvironmentProviders, Provider } from '@angular/core';

/**
 * Replacements for device facilities. There are none on a phone or in a plain browser; the build that `npm start`
 * and the tests serve puts scripted ones here (angular.json, configuration "local").
 */
export const platformProviders: (Provider | EnvironmentProviders)[] = [];

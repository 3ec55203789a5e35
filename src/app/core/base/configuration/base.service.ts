import { Injectable } from '@angular/core';
import { environment } from '@environments/environment';
import type { Environment } from '@environments/environment-record';

type Setting = {
  [Field in keyof Environment]: Environment[Field] extends string ? Field : never;
}[keyof Environment];

/**
 * The configuration: each setting has the build's value until a non-empty one is set at run time.
 * `ApiEndpointService` extends this class and has its own run-time values.
 */
@Injectable({ providedIn: 'root' })
export class BaseService {
  private readonly atRunTime = new Map<Setting, string>();

  get rootUrl(): string {
    return this.read('API_ENDPOINT');
  }
  set rootUrl(url: string) {
    this.atRunTime.set('API_ENDPOINT', url);
  }

  get geoLocationApiKey(): string {
    return this.read('locationApiKey');
  }
  set geoLocationApiKey(key: string) {
    this.atRunTime.set('locationApiKey', key);
  }

  get iosXtremePushToken(): string {
    return this.read('iosXtremePushToken');
  }
  set iosXtremePushToken(token: string) {
    this.atRunTime.set('iosXtremePushToken', token);
  }

  get androidXtremePushToken(): string {
    return this.read('androidXtremePushToken');
  }
  set androidXtremePushToken(token: string) {
    this.atRunTime.set('androidXtremePushToken', token);
  }

  get gcmProjectNumber(): string {
    return this.read('gcmProjectNumber');
  }
  set gcmProjectNumber(number: string) {
    this.atRunTime.set('gcmProjectNumber', number);
  }

  get uxCamKeyToken(): string {
    return this.read('uxCamKeyToken');
  }
  set uxCamKeyToken(key: string) {
    this.atRunTime.set('uxCamKeyToken', key);
  }

  get adjustSDKToken(): string {
    return this.read('adjustSDKToken');
  }
  set adjustSDKToken(token: string) {
    this.atRunTime.set('adjustSDKToken', token);
  }

  get videoStatsJs(): string {
    return this.read('videoStatsJs');
  }
  set videoStatsJs(url: string) {
    this.atRunTime.set('videoStatsJs', url);
  }

  get videoStatsIntegrity(): string {
    return this.read('videoStatsIntegrity');
  }

  get production(): boolean {
    return environment.production;
  }

  get environment(): string {
    return environment.message;
  }

  private read(setting: Setting): string {
    return this.atRunTime.get(setting) || environment[setting];
  }
}

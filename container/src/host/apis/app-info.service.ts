/*
 * Answers questions about the running app from two injected values, the environment's id and the
 * app's configuration; the role is derived from the app's id.
 */
import { inject, Injectable } from '@angular/core';
import { type AppInfoApi, appIdToRole, ENVIRONMENT_ID } from '@tx-q7700/corvelle-sdk';
import { APP_CONFIG } from '../contract';

@Injectable({ providedIn: 'root' })
export class AppInfoService implements AppInfoApi {
  private readonly environmentId = inject(ENVIRONMENT_ID);
  private readonly app = inject(APP_CONFIG);

  getEnvironmentName() {
    return this.environmentId;
  }

  getAppId() {
    return this.app.id;
  }

  getRole() {
    return appIdToRole(this.app.id);
  }
}

import { inject, Injectable } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { NOTIFICATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { OAuthActions } from '../../session/contract';
import { getUserProfile, GetUserProfile, getUserSettings, selectFrontpage } from '../settings/contract';

/** Loads the data that the pages behind the login share, if it isn't loaded yet. */
@Injectable({ providedIn: 'root' })
export class SessionStartService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly platform = inject(Platform);
  private readonly store = inject(Store);
  private readonly frontpage = this.store.selectSignal(selectFrontpage);
  private readonly profile = this.store.selectSignal(getUserProfile);
  /** True for the whole session, because a new session begins with a page load. */
  private started = false;

  start(): void {
    const isFirst = !this.started;
    this.started = true;
    if (isFirst) this.store.dispatch(OAuthActions.authenticatedRouteInit());
    if (!this.frontpage()) this.store.dispatch(getUserSettings({ windowReload: false }));
    // A browser sends only six requests at a time. No page waits for the profile, so it comes after the others.
    setTimeout(() => this.profile() || this.store.dispatch(GetUserProfile()));
    if (isFirst && this.platform.is('hybrid')) void this.syncNotifications();
  }

  private async syncNotifications(): Promise<void> {
    const notifications = await this.apis.getApi(NOTIFICATION_API).catch(() => undefined);
    notifications?.syncToken();
  }
}

export const startSession: CanActivateFn = () => {
  inject(SessionStartService).start();
  return true;
};

import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { createEffect } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { OutcomeTeller } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { filter, map, take, tap } from 'rxjs';
import { WINDOW_SESSION_STORAGE } from '../token-storage.service';

/** In the tab's storage: the key of a text to show after the log-out. */
export const LOGOUT_REASON_KEY = 'dk.tmq.sign-logout-reason';

/**
 * A session ends with a new page load. After it, tells the customer why the session has ended and which orders were
 * interrupted.
 */
@Injectable()
export class LogoutReasonEffects {
  private readonly overlays = inject(Overlays);
  private readonly outcomes = inject(OutcomeTeller);
  private readonly router = inject(Router);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);
  private readonly translate = inject(TranslateService);

  readonly explainLogout$ = createEffect(
    () =>
      this.router.events.pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
        tap(() => this.outcomes.tellLeftOrders()),
        map(() => this.storage.getItem(LOGOUT_REASON_KEY)),
        filter(Boolean),
        tap((messageId) => {
          this.storage.removeItem(LOGOUT_REASON_KEY);
          void this.overlays.showAlert({
            title: this.translate.instant('sign-native.not-approved'),
            message: this.translate.instant(messageId),
            okBtn: this.translate.instant('error.general.ok-button'),
          });
        }),
      ),
    { dispatch: false },
  );
}

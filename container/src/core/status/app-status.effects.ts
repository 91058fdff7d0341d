import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, defer, EMPTY, exhaustMap, filter, merge, take } from 'rxjs';
import { AppStateActions } from '../app-state/contract';
import { AppStatusService } from './app-status.service';

const BLOCKING_PAGE = /^\/login\/(closed-bank|update-app|update-os|disconnected)$/;
/** The pages that block the app and have no button to try again. */
const PAGE_WITHOUT_RETRY = /^\/login\/(closed-bank|update-app|update-os)$/;

@Injectable()
export class AppStatusEffects {
  private readonly actions$ = inject(Actions);
  private readonly appStatus = inject(AppStatusService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);

  /**
   * Emits if the customer opens the app at the address of such a page, for example from a bookmark. Then the bank
   * hasn't been asked yet.
   */
  private readonly openedByAddress$ = this.router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    take(1),
    filter(({ urlAfterRedirects: url }) => PAGE_WITHOUT_RETRY.test(url) && this.location.path() === url),
  );

  /**
   * On a page that blocks the app, this goes back to the login, whose guards ask the bank for its status. On other
   * pages it asks the bank directly.
   */
  readonly checkAppStatus$ = createEffect(
    () =>
      merge(this.actions$.pipe(ofType(AppStateActions.checkAppStatus)), this.openedByAddress$).pipe(
        exhaustMap(() =>
          defer<Promise<unknown> | ReturnType<AppStatusService['checkAppStatus']>>(() =>
            BLOCKING_PAGE.test(this.router.url)
              ? this.router.navigateByUrl('/login', { replaceUrl: true })
              : this.appStatus.checkAppStatus(),
          ).pipe(catchError(() => EMPTY)),
        ),
      ),
    { dispatch: false },
  );
}

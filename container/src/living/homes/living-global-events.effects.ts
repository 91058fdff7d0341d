import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { map, switchMap, take, tap } from 'rxjs';
import { LivingRouterService } from '../base/living-router.service';
import { initializeRefinance } from '../refinancing/contract';
import { LivingSiteActions } from '../site/contract';
import { livingEvent, loanDetailsInFrozenZone, type LoanListOptionsEventDetail } from './contract';
import { DawaSearchComponent } from './dawa-search.component';

const ALERT_KEYS = [
  'livingLoan_inFrozenZone_alert_title',
  'livingLoan_inFrozenZone_alert_message',
  'livingLoan_inFrozenZone_alert_okBtn',
] as const;

/** Does what one part of the pages asks of another. */
@Injectable()
export class LivingGlobalEventsEffects {
  private readonly actions$ = inject(Actions);
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(LivingRouterService);
  private readonly translate = inject(TranslateService);

  readonly loanInFrozenZone$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LivingSiteActions.loanInFrozenZone, loanDetailsInFrozenZone),
        switchMap(({ firstRateFixingDate = '' }) =>
          this.translate.get([...ALERT_KEYS], { firstRateFixingDate }).pipe(take(1)),
        ),
        tap((texts: Record<string, string>) => {
          const [title, message, okBtn] = ALERT_KEYS.map((key) => texts[key]);
          void this.overlays.showAlert({ title, message, okBtn });
        }),
      ),
    { dispatch: false },
  );

  readonly navigateFromNotificationToLoanListOptionsGlobalEvent$ = createEffect(() =>
    livingEvent('navigateFromNotificationToLoanListOptions').pipe(map(determineAction)),
  );

  readonly navigateFromLoanCardToLoanListOptionsGlobalEvent$ = createEffect(() =>
    livingEvent('navigateFromLoanCardToLoanListOptions').pipe(map(determineAction)),
  );

  readonly openAddHomeDrawerGlobalEvent$ = createEffect(
    () =>
      livingEvent('openAddHomeDrawer').pipe(
        tap(() =>
          this.overlays.showModal({
            flavor: 'drawer',
            size: 'full-height',
            component: DawaSearchComponent,
            injector: this.injector,
          }),
        ),
      ),
    { dispatch: false },
  );

  readonly navigateToLoanListOptions$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(initializeRefinance),
        tap(({ propertyNo, documentId }) => void this.router.navigateToLoanListOptions(propertyNo, documentId)),
      ),
    { dispatch: false },
  );
}

/** Shortly before its interest is set a loan cannot be changed. */
const determineAction = (detail: LoanListOptionsEventDetail): Action => {
  const { propertyNo, documentId, inFrozenZone, firstRateFixingDate } = detail;
  return inFrozenZone
    ? LivingSiteActions.loanInFrozenZone({ firstRateFixingDate })
    : initializeRefinance({ propertyNo, documentId });
};

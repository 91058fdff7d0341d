/*
 * Decides what happens when the customer wants to change a loan, and opens the drawer for a new
 * home. The two events that lead to the loan options run through toAction, where determineAction
 * turns the event and the latest homes into one action. That action comes back through the actions
 * stream, and another effect here shows an alert or navigates. Because the alerts and the
 * navigation listen for actions, they also run when other code dispatches the same ones. The
 * effects with dispatch: false end the chain, as what they emit isn't an action.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { map, type Observable, switchMap, take, tap, withLatestFrom } from 'rxjs';
import { LivingRouterService } from '../base/living-router.service';
import { initializeRefinance } from '../refinancing/contract';
import { type Home, LivingSiteActions } from '../site/contract';
import { LoansKeyFiguresFacade } from '../site/loans-key-figures.facade';
import {
  livingEvent,
  loanDetailsInFrozenZone,
  loanIsBeingProcessed,
  type LoanListOptionsEventDetail,
} from './contract';
import { DawaSearchComponent } from './dawa-search.component';

/** Handles the events between the pages about homes and loans. */
@Injectable()
export class LivingGlobalEventsEffects {
  private readonly actions$ = inject(Actions);
  private readonly injector = inject(Injector);
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(LivingRouterService);
  private readonly translate = inject(TranslateService);

  /**
   * Both an undefined and an empty date lead to the message without a date, so the text has no gap
   * where the date belongs.
   */
  readonly loanInFrozenZone$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LivingSiteActions.loanInFrozenZone, loanDetailsInFrozenZone),
        switchMap(({ firstRateFixingDate = '' }) =>
          firstRateFixingDate
            ? this.showAlert('livingLoan_inFrozenZone_alert_message', { firstRateFixingDate })
            : this.showAlert('livingLoan_inFrozenZone_alert_messageWithoutDate'),
        ),
      ),
    { dispatch: false },
  );

  readonly loanIsBeingProcessed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(loanIsBeingProcessed),
        switchMap(() => this.showAlert('livingSite_loanBeingProcessed')),
      ),
    { dispatch: false },
  );

  readonly navigateFromNotificationToLoanListOptionsGlobalEvent$ = createEffect(() =>
    this.toAction(livingEvent('navigateFromNotificationToLoanListOptions')),
  );

  readonly navigateFromLoanCardToLoanListOptionsGlobalEvent$ = createEffect(() =>
    this.toAction(livingEvent('navigateFromLoanCardToLoanListOptions')),
  );

  /**
   * Nothing passes through the store here. The drawer gets the injector that this class was
   * created with, as it is opened from an effect and not from a component.
   */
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

  /** Says why a loan can't be changed now. */
  private showAlert(messageKey: string, params?: Record<string, string>): Observable<unknown> {
    // The order of the keys matters: the same array is used below to read the title, message and
    // button text by position.
    const keys = ['livingLoan_inFrozenZone_alert_title', messageKey, 'livingLoan_inFrozenZone_alert_okBtn'];
    // Unlike instant, get waits until the translations are loaded, so an early event doesn't show
    // bare keys.
    return this.translate.get(keys, params).pipe(
      take(1),
      tap((texts: Record<string, string>) => {
        const [title, message, okBtn] = keys.map((key) => texts[key]);
        void this.overlays.showAlert({ title, message, okBtn });
      }),
    );
  }

  private toAction(event$: Observable<LoanListOptionsEventDetail>): Observable<Action> {
    // Only an event triggers an action; a change in homes$ just updates the value used for the
    // next one. An event that comes before homes$ has emitted gives no action.
    return event$.pipe(
      withLatestFrom(this.keyFigures.homes$),
      map(([detail, homes]) => determineAction(detail, homes)),
    );
  }
}

/** A loan can't be changed shortly before its interest is set, or while another change is pending. */
const determineAction = (detail: LoanListOptionsEventDetail, homes: readonly Home[]): Action => {
  // A pending change goes first: a loan that is being processed and also in the frozen zone gives
  // loanIsBeingProcessed. That state comes from the stored homes, but inFrozenZone from the event,
  // so for a loan that isn't found among the homes the event alone decides.
  const { propertyNo, documentId, inFrozenZone, firstRateFixingDate } = detail;
  const loan = homes.flatMap(({ loans }) => loans ?? []).find((each) => each.documentId === documentId);
  if (loan?.beingProcessed) return loanIsBeingProcessed();
  return inFrozenZone
    ? LivingSiteActions.loanInFrozenZone({ firstRateFixingDate })
    : initializeRefinance({ propertyNo, documentId });
};

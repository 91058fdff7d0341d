/*
 * Leads a new customer through the introduction as a chain of actions. A click on continue opens
 * the consent modal, or goes straight to the accounts modal if consent was given before. A
 * confirmed accounts modal ends in the navigation to the spending page. Closing a modal without a
 * result stops the chain there, but the effects keep listening, so another click starts again.
 */
import { inject, Injectable, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { filter, map, switchMap, withLatestFrom } from 'rxjs';
import { getIsOptedInForCategorization } from '../../../accounts';
import {
  CategorizationConsentActions,
  ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN,
  ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN,
} from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { SpendingOptInActions as OptIn } from './contract';

/** Opens the steps of the introduction for a new customer, and then the first page of spending. */
@Injectable()
export class SpendingOptInEffects {
  private readonly accountsModal = inject(ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN);
  private readonly actions$ = inject(Actions);
  private readonly frontPage = `${inject(RoutingFallbackService).fallbackBase}/spending`;
  private readonly optInModal = inject(ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  /**
   * The consent is read at the moment of the click; a later change of it doesn't open a modal by
   * itself.
   */
  readonly continue$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OptIn.onClickContinue),
      withLatestFrom(this.store.select(getIsOptedInForCategorization)),
      map(([, isOptedIn]) => (isOptedIn ? OptIn.showSpendingAccountsModal() : OptIn.showCategorizationOptInModal())),
    ),
  );

  /**
   * Approving emits two actions in this order. The accounts modal doesn't wait for the outcome of
   * the consent request.
   */
  readonly askForConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OptIn.showCategorizationOptInModal),
      switchMap(() => this.open(this.optInModal)),
      filter((isGiven) => !!isGiven),
      switchMap(() => [
        CategorizationConsentActions.approveConsentCategoryFeedRequest(),
        OptIn.showSpendingAccountsModal(),
      ]),
    ),
  );

  /**
   * The navigation yields a boolean and not an action, hence `dispatch: false`. With `replaceUrl`,
   * the back button doesn't return to the page that the introduction was opened from.
   */
  readonly chooseAccounts$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OptIn.showSpendingAccountsModal),
        switchMap(() => this.open(this.accountsModal)),
        filter((isChosen) => !!isChosen),
        switchMap(() => this.router.navigateByUrl(this.frontPage, { replaceUrl: true })),
      ),
    { dispatch: false },
  );

  /**
   * The promise settles when the modal closes, and callers take a falsy result as a refusal.
   */
  private open(component: Type<unknown>): Promise<unknown> {
    return this.overlays.showModal({ component }).closed;
  }
}

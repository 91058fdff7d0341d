/*
 * Hands the error of each listed failure action to the general error handler, which tells the
 * customer. A failed load of the consent's status is not in the list, because nothing was changed.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';
import { CategorizationConsentActions as Consent, TransactionCategoryActions as Categories } from '../contract';

/** Tells the customer that a category, or his consent to them, is not changed, or that nobody knows. */
@Injectable()
export class CategoryFailureEffects {
  private readonly errors = inject(GeneralErrorHandlerService);

  /**
   * `inject` works here because `createEffect` calls the function at once, while the field is
   * being initialized. `dispatch: false` keeps the failure from being dispatched again without
   * end.
   */
  readonly tell$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(
          Categories.changeTransactionCategoryFailed,
          Categories.updateMultipleTransactionCategoriesFailed,
          Consent.approveConsentFailed,
          Consent.approveConsentCategoryFeedFailed,
          Consent.revokeConsentSettingsFailed,
        ),
        tap(({ error }) => this.errors.showFailedChange(error, 'micro.transactions.change-unknown.changed')),
      ),
    { dispatch: false },
  );
}

import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { tap } from 'rxjs';
import { CategorizationConsentActions as Consent, TransactionCategoryActions as Categories } from '../contract';

/** Tells the customer that a category, or his consent to them, is not changed, or that nobody knows. */
@Injectable()
export class CategoryFailureEffects {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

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
        tap(({ error }) => {
          const key = isRefused(error) ? 'error.general.title' : 'micro.transactions.change-unknown.changed';
          this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'warning' });
        }),
      ),
    { dispatch: false },
  );
}

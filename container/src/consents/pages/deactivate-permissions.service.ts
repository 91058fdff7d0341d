/*
 * Decides whether a marketing page may be left. Both services get their observable from
 * `deactivationCheck` and differ in the dirty flag they read and the action that resets it. A
 * clean flag gives true without a question; otherwise the customer's answer is the result.
 */
import { inject, Injectable } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { defer, first, type Observable, of, switchMap, tap } from 'rxjs';
import { isMarketingDirty, isMarketingPartnersDirty, SetMarketingDirty, SetMarketingPartnersDirty } from '../contract';
import { ConsentQuestionsService } from './consent-questions.service';

const TEXTS = {
  title: 'enrollment.permissions.marketing.deactivation.title',
  message: 'enrollment.permissions.marketing.deactivation.message',
  okButtonText: 'enrollment.permissions.marketing.deactivation.okButtonText',
  cancelButtonText: 'enrollment.permissions.marketing.deactivation.cancelButtonText',
};

/** Asks the customer before unsaved choices about marketing are lost. Emits once, true if he may leave the page. */
@Injectable({ providedIn: 'root' })
export class DeactivatePermissionsService {
  /**
   * Built in a field initializer because `deactivationCheck` calls `inject`. The observable is
   * cold, so each subscription reads the current flag.
   */
  private readonly check = deactivationCheck(isMarketingDirty, () => SetMarketingDirty({ isDirty: false }));

  checkMarketingDeactivation(): Observable<boolean> {
    return this.check;
  }
}

/** Asks the same about marketing by partners. */
@Injectable({ providedIn: 'root' })
export class MarketingPartnersDeactivationService {
  private readonly check = deactivationCheck(isMarketingPartnersDirty, () =>
    SetMarketingPartnersDirty({ isDirty: false }),
  );

  checkMarketingPartnersDeactivation(): Observable<boolean> {
    return this.check;
  }
}

function deactivationCheck(isDirty: (state: object) => boolean, clear: () => Action): Observable<boolean> {
  const questions = inject(ConsentQuestionsService);
  const store = inject(Store);
  // Without `first`, resetting the flag below would make the select emit again and start a second
  // round.
  return store.select(isDirty).pipe(
    first(),
    switchMap((isDirty) => {
      if (!isDirty) return of(true);
      // The flag is reset before the yes reaches the subscriber. After a no it stays set, so the
      // next attempt asks again.
      return defer(() => questions.confirmDeletion(TEXTS)).pipe(tap((isGone) => isGone && store.dispatch(clear())));
    }),
  );
}

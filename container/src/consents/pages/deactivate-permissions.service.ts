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

/** Asks before a choice that is not saved is lost; one answer, true when leaving may go on. */
@Injectable({ providedIn: 'root' })
export class DeactivatePermissionsService {
  private readonly check = deactivationCheck(isMarketingDirty, () => SetMarketingDirty({ isDirty: false }));

  checkMarketingDeactivation(): Observable<boolean> {
    return this.check;
  }
}

/** Withdraws the consents to marketing by partners. */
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
  return store.select(isDirty).pipe(
    first(),
    switchMap((isDirty) => {
      if (!isDirty) return of(true);
      return defer(() => questions.confirmDeletion(TEXTS)).pipe(tap((isGone) => isGone && store.dispatch(clear())));
    }),
  );
}

import { inject, Injectable } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { asapScheduler, combineLatest, filter, map, type Observable, subscribeOn, take } from 'rxjs';
import { getIsConsentStatusLoaded } from '../../../accounts';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { SpendingAccountsActions, SpendingAccountsSelectors as Selectors } from './contract';

/**
 * Who has not consented to categories, or has chosen no account, is introduced to spending first; not who is not known to.
 */
@Injectable({ providedIn: 'root' })
export class SpendingGuard implements CanActivate {
  private readonly onboarding = `${inject(RoutingFallbackService).fallbackBase}/spending/onboarding`;
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  canActivate(): Observable<true | UrlTree> {
    this.loadWhatIsMissing();
    return combineLatest([
      this.store.select(Selectors.categorizationConsentState),
      this.store.select(Selectors.getSpendingAccountLoading),
    ]).pipe(
      // A navigation may begin within an action; until that has ended the store knows nothing of what was just asked for.
      subscribeOn(asapScheduler),
      filter(([consent, isLoading]) => !isLoading && !!consent && !consent.isLoading),
      take(1),
      map(([consent]) => consent?.status?.isOptedIn === false || this.hasChosenNone()),
      map((isNew) => (isNew ? this.router.parseUrl(this.onboarding) : true)),
    );
  }

  private hasChosenNone(): boolean {
    const isKnown = !this.store.selectSignal(Selectors.getSpendingAccountError)();
    return isKnown && !this.store.selectSignal(Selectors.getHasSelectedAccount)();
  }

  private loadWhatIsMissing(): void {
    if (this.store.selectSignal(Selectors.getSpendingAccounts)().length === 0)
      this.store.dispatch(SpendingAccountsActions.loadSpendingAccountsRequest());
    if (!this.store.selectSignal(getIsConsentStatusLoaded)())
      this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
  }
}

import { inject, Injectable } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { asapScheduler, combineLatest, filter, map, type Observable, subscribeOn, take } from 'rxjs';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { SpendingAccountsActions, SpendingAccountsSelectors as Selectors } from './contract';

/**
 * Sends customers who have not consented to categories, or have chosen no account, to the introduction. If the consent
 * or the accounts could not be loaded, it lets them through.
 */
@Injectable({ providedIn: 'root' })
export class SpendingGuard implements CanActivate {
  private readonly onboarding = `${inject(RoutingFallbackService).fallbackBase}/spending/onboarding`;
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly hasChosen = this.store.selectSignal(Selectors.getHasSelectedAccount);
  /**
   * The state of the consent after the last request. If it is unchanged at the next visit, the answer was lost and the
   * consent is loaded again.
   */
  private asked: unknown;

  canActivate(): Observable<true | UrlTree> {
    this.loadWhatIsMissing();
    return combineLatest([
      this.store.select(Selectors.categorizationConsentState),
      this.store.select(Selectors.getSpendingAccountState),
    ]).pipe(
      // A navigation may begin while an action is being handled. The store knows of the new requests only after that
      // action.
      subscribeOn(asapScheduler),
      filter(([, accounts]) => !accounts.isSavingAccountsLoading && (!accounts.isAccountsLoading || this.hasChosen())),
      filter(([consent]) => !!consent && (!consent.isLoading || !!consent.status?.isOptedIn)),
      take(1),
      map(([consent]) => consent?.status?.isOptedIn === false || this.hasChosenNone()),
      map((isNew) => (isNew ? this.router.parseUrl(this.onboarding) : true)),
    );
  }

  private hasChosenNone(): boolean {
    const isKnown = !this.store.selectSignal(Selectors.getSpendingAccountError)();
    return isKnown && !this.hasChosen();
  }

  /** Also loads the consent again if the customer had not consented: he may have done so on another device. */
  private loadWhatIsMissing(): void {
    const { isSavingAccountsLoading } = this.store.selectSignal(Selectors.getSpendingAccountState)();
    if (!isSavingAccountsLoading && !this.hasChosen())
      this.store.dispatch(SpendingAccountsActions.loadSpendingAccountsRequest());
    const consent = this.store.selectSignal(Selectors.categorizationConsentState);
    const isLoadingConsent = !!consent()?.isLoading && consent() !== this.asked;
    if (!isLoadingConsent && !consent()?.status?.isOptedIn)
      this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
    this.asked = consent();
  }
}

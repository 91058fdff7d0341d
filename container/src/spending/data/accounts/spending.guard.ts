import { inject, Injectable } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { asapScheduler, combineLatest, filter, map, type Observable, subscribeOn, take } from 'rxjs';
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
  private readonly hasChosen = this.store.selectSignal(Selectors.getHasSelectedAccount);
  /** The consent as a question has left it: if it is still so at the next entry, the answer is asked for anew. */
  private asked: unknown;

  canActivate(): Observable<true | UrlTree> {
    this.loadWhatIsMissing();
    return combineLatest([
      this.store.select(Selectors.categorizationConsentState),
      this.store.select(Selectors.getSpendingAccountState),
    ]).pipe(
      // A navigation may begin within an action; until that has ended the store knows nothing of what was just asked for.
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

  /** A known no may have become a yes on another device. */
  private loadWhatIsMissing(): void {
    const { isSavingAccountsLoading } = this.store.selectSignal(Selectors.getSpendingAccountState)();
    if (!isSavingAccountsLoading && !this.hasChosen())
      this.store.dispatch(SpendingAccountsActions.loadSpendingAccountsRequest());
    const consent = this.store.selectSignal(Selectors.categorizationConsentState);
    const isBeingAsked = !!consent()?.isLoading && consent() !== this.asked;
    if (!isBeingAsked && !consent()?.status?.isOptedIn)
      this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
    this.asked = consent();
  }
}

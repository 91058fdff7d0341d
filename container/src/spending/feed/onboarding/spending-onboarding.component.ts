import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { getConsentError, getIsLoadingCategorizationConsent } from '../../../accounts';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { RoutingFallbackService } from '../../../core';
import { SpendingAccountsSelectors, SpendingOptInActions } from '../../data/contract';

/** Explains spending to a new customer, and starts the introduction. */
@Component({
  selector: 'tmq-spending-onboarding',
  imports: [KitButton, KitEmptyState, KitPage, KitPlaceholder, TimingDirective, TranslatePipe],
  template: `
    <kit-page [title]="'micro.transactions.spending.frontpage.title' | translate">
      @if (isLoading()) {
        <kit-placeholder shape="spinner" cvxTiming="tmq-team-2_frontpage" />
      } @else if (isError()) {
        <kit-empty-state
          size="page"
          iconName="warning"
          themeColor="warning"
          [title]="'error.general.title' | translate"
          [subtitle]="'error.general.try-again-later' | translate"
          [retryText]="'error.general.try-again' | translate"
          (retry)="tryAgain()"
        />
      } @else {
        <h2>{{ 'micro.transactions.spending.frontpage.onboarding.subtitle' | translate }}</h2>
        <p>{{ 'micro.transactions.spending.frontpage.onboarding.automatic-categorisation' | translate }}</p>
        <img src="assets/images/micro/transactions/categories.svg" alt="" width="280" height="180" />
        <p>{{ 'micro.transactions.spending.frontpage.onboarding.spending-changes' | translate }}</p>
        <button kitButton size="lg" (click)="start()">
          {{ 'micro.transactions.spending.frontpage.onboarding.button-start-spending' | translate }}
        </button>
      }
    </kit-page>
  `,
  styles: `
    img,
    button {
      justify-self: center;
    }
    img {
      max-width: 100%;
      height: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingOnboardingComponent {
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  private readonly base = inject(RoutingFallbackService).fallbackBase;

  private readonly isLoadingAccounts = this.store.selectSignal(SpendingAccountsSelectors.getSpendingAccountLoading);
  private readonly isLoadingConsent = this.store.selectSignal(getIsLoadingCategorizationConsent);
  private readonly accountsError = this.store.selectSignal(SpendingAccountsSelectors.getSpendingAccountError);
  private readonly consentError = this.store.selectSignal(getConsentError);
  protected readonly isLoading = computed(() => this.isLoadingAccounts() || this.isLoadingConsent());
  protected readonly isError = computed(() => !!this.accountsError() || !!this.consentError());

  protected start(): void {
    this.store.dispatch(SpendingOptInActions.onClickContinue());
  }

  /** Opens the first page of spending, which loads what is missing. If it still can't open, it comes back here. */
  protected tryAgain(): void {
    this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
    void this.router.navigateByUrl(`${this.base}/spending`, { replaceUrl: true });
  }
}

/*
 * Shows the budgets in a modal and starts its requests by dispatching actions. Opening it asks for
 * the consent, effects then load the list, and signals from the store bring the budgets, the error
 * and the loading state back to the template. Opening a budget closes the modal, while creating
 * one leads to the account picker.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitFooter, KitItem, KitPlaceholder, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  getIsLoadingCategorizationConsent,
  getIsOptedInForCategorization,
  MicroNavigationService,
} from '../../../accounts';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { BudgetOverviewActions, BudgetOverviewSelectors } from '../contract';

/** Lists the customer's budgets, and lets him open or create one. Asks for the consent to categories first. */
@Component({
  selector: 'tmq-budget-list',
  imports: [
    KitButton,
    KitCard,
    KitFailed,
    KitFooter,
    KitItem,
    KitPlaceholder,
    KitTitle,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './budget-list.component.html',
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
    .create {
      justify-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetListComponent {
  private readonly modal = inject(ModalRef);
  private readonly navigation = inject(MicroNavigationService);
  private readonly store = inject(Store);

  private readonly isLoadingConsent = this.store.selectSignal(getIsLoadingCategorizationConsent);
  private readonly isLoadingList = this.store.selectSignal(BudgetOverviewSelectors.isBudgetOverviewLoading);
  protected readonly budgets = this.store.selectSignal(BudgetOverviewSelectors.selectBudgets);
  protected readonly error = this.store.selectSignal(BudgetOverviewSelectors.selectBudgetOverviewError);
  protected readonly isOptedIn = this.store.selectSignal(getIsOptedInForCategorization);
  /** The list is loaded after the consent, so both count. */
  protected readonly isLoading = computed(() => this.isLoadingConsent() || this.isLoadingList());

  constructor() {
    // Runs for each new instance, so the consent, and the list after it, are loaded afresh
    // whenever the modal opens.
    this.load();
  }

  /** Loads the consent first. The list follows if the customer has consented. */
  protected load(): void {
    this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
  }

  /**
   * Needs no request for the list, because an effect loads it when the approval is answered.
   */
  protected approveConsent(): void {
    this.store.dispatch(CategorizationConsentActions.approveConsentRequest());
  }

  /**
   * The modal lies above the page, so it has to be closed as well. Nothing waits for it to finish
   * closing.
   */
  protected navigateToBudget(id: number): void {
    this.navigation.goToBudget(`${id}`);
    void this.modal.close();
  }

  protected openAccountPicker(): void {
    // The picker does not wait for this answer. It receives the accounts, the loading state and
    // the error as streams and can open at once.
    this.store.dispatch(BudgetOverviewActions.loadBudgetAccountsRequest());
    this.store.dispatch(BudgetOverviewActions.openBudgetAccountPicker());
  }
}

import { ChangeDetectionStrategy, Component, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter, KitItem, KitPlaceholder, KitTitle, ModalRef } from '@tx-q7700/kit';
import { getIsOptedInForCategorization, MicroNavigationService } from '../../../accounts';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { BudgetOverviewActions, BudgetOverviewSelectors } from '../../budget-data/contract';

/** The customer's budgets, to open one or to make another; asks for the consent to categories before. */
@Component({
  selector: 'tmq-budget-list',
  imports: [KitButton, KitCard, KitFooter, KitItem, KitPlaceholder, KitTitle, TimingDirective, TranslatePipe],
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

  private readonly budgetList$ = this.store.select(BudgetOverviewSelectors.selectBudgets);
  private readonly isBudgetOverviewLoading$ = this.store.select(BudgetOverviewSelectors.isBudgetOverviewLoading);
  private readonly isOptedInForCategorization$ = this.store.select(getIsOptedInForCategorization);
  protected readonly budgets = toSignal(this.budgetList$, { initialValue: [] });
  protected readonly isLoading = toSignal(this.isBudgetOverviewLoading$, { initialValue: false });
  protected readonly isOptedIn = toSignal(this.isOptedInForCategorization$);

  constructor() {
    this.store.dispatch(CategorizationConsentActions.loadCategorizationConsentRequest());
    effect(() => {
      if (this.isOptedIn()) untracked(() => this.store.dispatch(BudgetOverviewActions.loadBudgetOverviewRequest()));
    });
  }

  protected approveConsent(): void {
    this.store.dispatch(CategorizationConsentActions.approveConsentRequest());
  }

  protected navigateToBudget(id: number): void {
    this.navigation.goToBudget(`${id}`);
    void this.modal.close();
  }

  protected openAccountPicker(): void {
    this.store.dispatch(BudgetOverviewActions.loadBudgetAccountsRequest());
    this.store.dispatch(BudgetOverviewActions.openBudgetAccountPicker());
  }
}

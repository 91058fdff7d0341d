/*
 * Shows the accounts, passes each choice to the shared controller and starts the creation of the
 * budget. The selection lives in the controller and not here, so it is kept when the customer goes
 * back to the name and returns. An error replaces the list and the footer with a retry, which
 * fetches the accounts again. The step needs the name from the step before it.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitEmptyState,
  KitFooter,
  KitIcon,
  KitLoadingOverlay,
  KitNext,
  KitPage,
  KitProgressCircle,
  Overlays,
} from '@tx-q7700/kit';
import { ErrorDisplayComponent } from '../base';
import { BudgetRoute, CreateBudgetRoute } from '../contract';
import { AccountsPickerComponent } from './accounts-picker.component';
import { CreateBudgetController } from './create-budget.controller';

/** Step 2: selects the accounts from which the bank calculates the budget. */
@Component({
  selector: 'app-create-budget-account',
  imports: [
    AccountsPickerComponent,
    ErrorDisplayComponent,
    KitButton,
    KitEmptyState,
    KitFooter,
    KitIcon,
    KitLoadingOverlay,
    KitNext,
    KitPage,
    KitProgressCircle,
    TranslatePipe,
  ],
  styleUrl: './steps.css',
  template: `
    <kit-page [title]="'micro.budget.create-budget.page-title' | translate">
      <kit-progress-circle size="sm" themeColor="success" [value]="100">2/2</kit-progress-circle>
      @if (error()) {
        <app-error-display (retrySelect)="createBudgetController.refreshAccounts()" />
      } @else {
        <kit-loading-overlay [isLoading]="isLoading()">
          @if (hasNoAccounts()) {
            <kit-empty-state
              iconName="accounts-outline"
              [subtitle]="'micro.budget.create-budget.account-step.none' | translate"
            />
          } @else {
            <div class="kit-stack">
              <div>
                <h3 id="budget-accounts-title">{{ 'micro.budget.create-budget.account-step.title' | translate }}</h3>
                <p class="kit-muted">{{ 'micro.budget.create-budget.account-step.sub-title' | translate }}</p>
              </div>
              <app-accounts-picker
                id="budget-accounts"
                role="group"
                aria-labelledby="budget-accounts-title"
                [accounts]="createBudgetController.viewModel.accounts$"
                (accountSelected)="createBudgetController.accountsSelected($event)"
              />
            </div>
          }
        </kit-loading-overlay>
        <kit-footer>
          <button
            kitButton
            iconOnly
            attentionLevel="3"
            class="kit-back"
            [attr.aria-label]="'micro.budget.create-budget.back-btn' | translate"
            (click)="goBack()"
          >
            <kit-icon name="arrow-back" />
          </button>
          @if (!hasNoAccounts()) {
            <button
              kitButton
              size="lg"
              [kitNext]="selectedAccounts().length === 0 ? 'budget-accounts' : null"
              (next)="create()"
            >
              {{ 'micro.budget.create-budget.create-btn' | translate }}<kit-icon name="arrow-more" />
            </button>
          }
        </kit-footer>
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateBudgetAccountComponent {
  private readonly overlays = inject(Overlays);
  protected readonly createBudgetController = inject(CreateBudgetController);
  protected readonly error = toSignal(this.createBudgetController.error$);
  protected readonly isLoading = toSignal(this.createBudgetController.isLoading$, { initialValue: false });
  /**
   * The same stream that the picker gets, read here only to find out whether it is empty.
   */
  private readonly accounts = toSignal(this.createBudgetController.viewModel.accounts$);
  /**
   * The controller gives an empty list while the accounts are still undefined, so the length alone
   * would show the empty state during loading. Before the first emission `accounts()` is
   * undefined, and the result is false.
   */
  protected readonly hasNoAccounts = computed(() => !this.isLoading() && this.accounts()?.length === 0);
  /**
   * While this is empty, the button's `kitNext` gets the id of the picker. Once an account or a
   * shadow account is selected, it gets null.
   */
  protected readonly selectedAccounts = toSignal(this.createBudgetController.selectedAccounts$, { initialValue: [] });

  /**
   * Runs after the fields are set, so `goBack` can already use `overlays`.
   */
  constructor() {
    // Without a name, this step was opened by its address, for example after a reload. Go to the first step.
    if (!this.createBudgetController.state().name) this.goBack();
  }

  /**
   * Goes to the address of the first step instead of back in the history, so it also works when
   * this step was opened directly.
   */
  protected goBack(): void {
    void this.overlays.navigateToModal(`/${BudgetRoute.create}/${CreateBudgetRoute.BUDGET_NAME}`);
  }

  /**
   * Closes the modal before the budget is requested. The controller is provided in root, so it and
   * the customer's input still exist after this component is gone.
   */
  protected async create(): Promise<void> {
    await this.overlays.closeTopmost();
    this.createBudgetController.createBudgetClicked();
  }
}

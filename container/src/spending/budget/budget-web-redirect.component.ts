import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitIcon, KitPage } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';

/** Links to the bank's older web version, which has the budgets of some customers. */
@Component({
  selector: 'tmq-budget-web-redirect',
  imports: [KitButton, KitEmptyState, KitIcon, KitPage, TranslatePipe],
  template: `
    <kit-page title="Budget">
      <kit-empty-state
        size="page"
        iconName="banknotes"
        [subtitle]="'micro.transactions.budget.budget-web-redirect.redirect-text' | translate"
      >
        <button kitButton attentionLevel="3" (click)="onBudgetRedirect()">
          {{ 'micro.transactions.budget.budget-web-redirect.redirect-btn' | translate }}<kit-icon name="link" />
        </button>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetWebRedirectComponent {
  private readonly environment = inject(ENVIRONMENT);
  private readonly window = inject(WINDOW_TOKEN);

  /** Leaves the app and opens the older version in the same window. */
  protected onBudgetRedirect(): void {
    this.window.location.href = this.environment.oldNetbankUrl;
  }
}

import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed } from '@tx-q7700/kit';
import { BudgetSelectors } from '../contract';

/** Says when the budget on the page is a former one, since it could not be read again. */
@Component({
  selector: 'tmq-budget-outdated',
  imports: [KitFailed, TranslatePipe],
  template: `
    @if (isOutdated()) {
      <kit-failed
        kept
        [title]="'micro.transactions.budget.load-error' | translate"
        [busy]="isLoading()"
        (retry)="retry.emit()"
      />
    }
  `,
  // Takes no place in the page while there is nothing to say.
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetOutdatedComponent {
  private readonly store = inject(Store);

  readonly retry = output();

  protected readonly isOutdated = this.store.selectSignal(BudgetSelectors.selectIsOutdated);
  protected readonly isLoading = this.store.selectSignal(BudgetSelectors.selectIsLoadingBudget);
}

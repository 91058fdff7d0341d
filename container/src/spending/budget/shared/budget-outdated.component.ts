import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed } from '@tx-q7700/kit';
import { BudgetSelectors } from '../contract';

/** Warns that the shown budget may be outdated, because it could not be loaded again. */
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
  // The element takes no space in the page while it is empty.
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

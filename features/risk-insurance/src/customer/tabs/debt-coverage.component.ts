/*
 * Takes the debt from the store and shows the list of debts above a card that sets the payout on
 * death against their sum. Nothing is shown until the store has a debt record; a record with a sum
 * of zero does count. The payout comes from the parent and may be undefined.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitCard } from '@tx-q7700/kit';
import { selectDebt } from '../../contract';
import { DebtCoverageGraphComponent } from '../../graphs';
import { DebtAccordionListComponent, DebtLackingComponent } from '../../lists';

/** The customer's debts, and how much of them the insurances pay when he dies. */
@Component({
  selector: 'debt-coverage',
  imports: [DebtAccordionListComponent, DebtCoverageGraphComponent, DebtLackingComponent, KitCard],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
  `,
  template: `
    @if (debt(); as debt) {
      <kit-card>
        <debt-accordion-list
          telemetryId="debt-coverage"
          [sum]="debt.sum"
          [debts]="debt.debts ?? []"
          [accountsUnavailable]="!!debt.accountsUnavailable"
          [mortgagesUnavailable]="!!debt.mortgagesUnavailable"
        />
      </kit-card>
      <kit-card hasPadding>
        <debt-lacking [debt]="debt" />
        <debt-coverage-graph [deathPayout]="deathPayout()" [debt]="debt.sum.amount" />
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtCoverageComponent {
  /** After tax. */
  readonly deathPayout = input<number>();

  protected readonly debt = inject(Store).selectSignal(selectDebt);
}

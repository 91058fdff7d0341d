import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectIncome } from '../../contract';
import { LossOfWageEarningCapacityGraphComponent } from '../../graphs';

/** Compares the customer's income with the payout while he can't work. */
@Component({
  selector: 'loss-of-wage-earning-capacity-coverage',
  imports: [LossOfWageEarningCapacityGraphComponent],
  styles: `
    :host {
      display: block;
      margin-bottom: var(--kit-space-s);
    }
  `,
  template: `
    <loss-of-wage-earning-capacity-graph
      [currentIncome]="income()"
      [lossOfWageEarningCapacityIncome]="lossOfWageEarningCapacityIncome()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LossOfWageEarningCapacityCoverageComponent {
  private readonly storedIncome = inject(Store).selectSignal(selectIncome);

  /** The payout per month. */
  readonly lossOfWageEarningCapacityIncome = input<number>();

  /** Keeps the last known income if the store no longer has one. */
  protected readonly income = linkedSignal<number | undefined, number | undefined>({
    source: () => this.storedIncome()?.monthlyIncome,
    computation: (income, before) => income || before?.value,
  });
}

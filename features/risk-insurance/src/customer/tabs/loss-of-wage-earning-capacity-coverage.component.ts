import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectIncome } from '../../contract';
import { LossOfWageEarningCapacityGraphComponent } from '../../graphs';

/** The customer's income beside what is paid out while he cannot work. */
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

  /** What is paid out in a month. */
  readonly lossOfWageEarningCapacityIncome = input<number>();

  /** An income that is not known any more stays. */
  protected readonly income = linkedSignal<number | undefined, number | undefined>({
    source: () => this.storedIncome()?.monthlyIncome,
    computation: (income, before) => income || before?.value,
  });
}

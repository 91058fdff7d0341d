/*
 * Keeps the latest sum together with the one before it, so that the number can count from one to
 * the other. The constructor's subscription moves the values along with each new answer in the
 * store. Independently of that, lacking is computed from the same answer and names the providers
 * whose data the sum doesn't contain.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { KitLacking } from '@tx-q7700/kit';
import { type SavingsItem, selectPensionSavings } from '../data';
import { AmountWithDifferenceComponent } from './amount-with-difference.component';

interface Total {
  pensionTotal: Amount;
  /** Undefined until the first answer has arrived. */
  previousPensionTotal?: Amount;
  /**
   * False for the first total, whose predecessor is only the zero that the signal starts with.
   */
  showDifference: boolean;
}

const nameOf = ({ providerName }: SavingsItem) => providerName ?? '';

/** The sum of all schemes. After each update it also shows the change. */
@Component({
  selector: 'pension-total',
  imports: [AmountWithDifferenceComponent, KitLacking, TranslatePipe],
  template: `
    @let shown = total();
    <amount-with-difference
      [header]="'pension-savings.total.title' | translate"
      [pensionTotal]="shown.pensionTotal"
      [previousPensionTotal]="shown.previousPensionTotal"
      [showDifference]="shown.showDifference"
      [durationInMs]="1000"
    />
    <kit-lacking [names]="lacking()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionTotalComponent {
  protected readonly total = signal<Total>({
    pensionTotal: { amount: 0, currencyCode: 'DKK' },
    showDifference: false,
  });

  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly answer = this.store.selectSignal(selectPensionSavings);
  /** The providers that have sent no data. Their schemes are missing in the sum. */
  protected readonly lacking = computed(() => {
    // Excluded schemes aren't part of the savings, so their missing data is no gap in the sum.
    const savings = (this.answer()?.savings ?? []).filter(({ excludedSaving }) => !excludedSaving);
    const counted = savings.filter(({ dataDelivered }) => dataDelivered !== false).map(nameOf);
    const names = savings.filter(({ dataDelivered }) => dataDelivered === false).map(nameOf);
    // The set names a provider once, however many of its schemes lack data. Schemes without a
    // provider name share one general text.
    return [...new Set(names)].map((name) => {
      if (!name) return this.translate.instant('pension-savings.total.some') as string;
      return counted.includes(name)
        ? (this.translate.instant('pension-savings.total.some-at', { name }) as string)
        : name;
    });
  });

  constructor() {
    this.store
      .select(selectPensionSavings)
      .pipe(takeUntilDestroyed())
      .subscribe((answer) => {
        const pensionTotal = answer?.totalAmount;
        // An answer without a sum leaves the last total in place.
        if (!pensionTotal) return;
        // With sums of 1000 and then 2200, the first update stores 1000 with the previous total 0
        // and hides the difference. The second stores 2200 with 1000 and shows it. An amount that
        // isn't a number makes the subtraction NaN, so no difference is shown.
        this.total.update((total) => ({
          pensionTotal,
          previousPensionTotal: total.pensionTotal,
          showDifference:
            total.previousPensionTotal !== undefined &&
            Number.isFinite(pensionTotal.amount - total.pensionTotal.amount),
        }));
      });
  }
}

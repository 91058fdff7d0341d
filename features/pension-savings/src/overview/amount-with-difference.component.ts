/*
 * Shows a total without decimals and, on demand, a flag with its change from an earlier total. The
 * difference is computed from the two inputs and drives the plus sign, the colour and the number
 * that counts up. Kroner are shown without a unit, other currencies with their code.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitBalance, KitFlag } from '@tx-q7700/kit';
import { CountUpDirective } from './count-up.directive';

/** An amount with a title. Can also show how much it has changed since the last update. */
@Component({
  selector: 'amount-with-difference',
  imports: [AmountPipe, CountUpDirective, KitBalance, KitFlag],
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 0;
    }

    .difference {
      margin-top: var(--kit-space-xs);
    }
  `,
  template: `
    <p>{{ header() }}</p>
    <kit-balance
      [unit]="pensionTotal().currencyCode === 'DKK' ? '' : pensionTotal().currencyCode"
      [value]="pensionTotal() | amount: { digitsInfo: '1.0-0' }"
    />
    @if (subtitle()) {
      <p class="kit-muted">{{ subtitle() }}</p>
    }
    @if (showDifference()) {
      <div class="difference kit-fade-in">
        <kit-flag [themeColor]="flagColor()">
          @if (differenceInTotal() > 0) {
            <span>+</span>
          }
          <span [countUp]="differenceInTotal()" [duration]="durationInMs()"></span>
        </kit-flag>
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountWithDifferenceComponent {
  readonly header = input('');
  readonly pensionTotal = input.required<Amount>();
  readonly previousPensionTotal = input<Amount>();
  /**
   * Switching this on creates the flag, and with it the directive that counts, so the counting
   * starts at that moment.
   */
  readonly showDifference = input(false);
  readonly durationInMs = input(1000);
  readonly subtitle = input('');

  /**
   * A missing earlier total counts as 0, so 1500 alone gives a difference of 1500. Both totals
   * have to be in the same currency, as only the numbers are subtracted.
   */
  protected readonly differenceInTotal = computed(
    () => this.pensionTotal().amount - (this.previousPensionTotal()?.amount ?? 0),
  );
  protected readonly flagColor = computed(() => {
    const difference = this.differenceInTotal();
    if (difference === 0) return 'semi-light';
    return difference > 0 ? 'success' : 'danger';
  });
}

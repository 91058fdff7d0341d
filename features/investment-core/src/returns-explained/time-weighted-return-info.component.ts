/*
 * Explains the time-weighted return with two examples that differ only in the amount invested in
 * the second period. The constants feed both the calculation and the formula shown below the
 * tables, so the two agree. For each example the amounts and percentages are calculated as numbers
 * first, and the component then formats them into rows of finished strings. This happens once,
 * when the component is created, and the template only prints the result.
 */
import { formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, LOCALE_ID } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitTitle, mediaQuery } from '@tx-q7700/kit';
import { MediaBreakpoints } from '../shell';

const defaultInvestedAmount = 10_000;
/**
 * Paid in between the two periods, in the second example only.
 */
const additionalInvestedAmount = 100_000;
const totalInvestedAmount = defaultInvestedAmount + additionalInvestedAmount;
/**
 * In whole percent, not as a fraction: 10 means 10%. The calculations below therefore divide by
 * 100.
 */
const positiveReturnPercentage = 10;
const negativeReturnPercentage = -2;
/**
 * At least one digit before the decimal separator and no decimals, so amounts are rounded to whole
 * numbers.
 */
const digitsInfo = '1.0-0';
/**
 * Only a text for the reader, never evaluated. With the values above it reads ((1 + 10%) * (1 +
 * (-2%)) - 1).
 */
const weightedPercentageFormulae = `((1 + ${positiveReturnPercentage}%) * (1 + (${negativeReturnPercentage}%)) - 1)`;

/** The time-weighted return of two periods in percent. It doesn't depend on the invested amounts. */
function weightedPercentage(first: number, second: number): number {
  // The growth factors are multiplied, not added: 1.10 * 0.98 - 1 = 0.078. One factor of 100 turns
  // this into percent. The other one, with the division at the end, rounds to two decimals and
  // removes floating-point remainders, so the result is exactly 7.8.
  return Math.round(100 * 100 * ((1 + first / 100) * (1 + second / 100) - 1)) / 100;
}

/** An example with two periods. The percentages are fixed, only the amount in the second period differs. */
export function exampleOf(investedInSecondPeriod: number) {
  // Uses the fixed amount and not the parameter, because the additional money isn't there yet in
  // the first period.
  const positiveReturnAmount = (defaultInvestedAmount * positiveReturnPercentage) / 100;
  const negativeReturnAmount = (investedInSecondPeriod * negativeReturnPercentage) / 100;
  // The percentage gets no amount at all, while the result in money is the plain sum of both
  // periods. That is why 7.8% can go with 800 in one example and with -1200 in the other.
  return {
    investedInSecondPeriod,
    positiveReturnAmount,
    negativeReturnAmount,
    weightedReturnPercentage: weightedPercentage(positiveReturnPercentage, negativeReturnPercentage),
    weightedReturnAmount: positiveReturnAmount + negativeReturnAmount,
  };
}

/**
 * Matched by position with the two invested amounts in the component, so both lists need the same
 * order and length. The titles also identify the sections in the template's loop and must differ.
 */
const EXAMPLES = [
  {
    title: 'information.modal.time-weighted-return.example-1.title',
    intro: 'information.modal.time-weighted-return.example-1.intro',
  },
  {
    title: 'information.modal.time-weighted-return.example-2.title',
    intro: 'information.modal.time-weighted-return.example-2.intro',
  },
];

/** Shows in two examples that the time-weighted return doesn't depend on when money is paid in. */
@Component({
  selector: 'cx3-time-weighted-return-info',
  imports: [KitCard, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'information.modal.time-weighted-return.title' | translate }}</kit-title>
    <section>
      <p>{{ 'information.modal.time-weighted-return.intro-1' | translate }}</p>
      <p>{{ 'information.modal.time-weighted-return.intro-2' | translate }}</p>
    </section>
    @for (example of examples; track example.title) {
      <section>
        <h2>{{ example.title | translate }}</h2>
        <p>{{ example.intro | translate }}</p>
        <kit-card>
          <table class="kit-table">
            <thead>
              <tr>
                <th>{{ 'information.modal.time-weighted-return.period' | translate }}</th>
                <th class="end">{{ 'information.modal.time-weighted-return.invested' | translate }}</th>
                <th class="end">{{ 'information.modal.time-weighted-return.percentage' | translate }}</th>
                <th class="end">{{ 'information.modal.time-weighted-return.amount' | translate }}</th>
              </tr>
            </thead>
            <tbody>
              @for (row of example.rows; track row.label) {
                <tr>
                  <td [class.lead]="isNarrow()">
                    {{ row.label | translate }}
                  </td>
                  <td
                    class="end kit-amount"
                    [attr.data-label]="'information.modal.time-weighted-return.invested' | translate"
                    [hidden]="isNarrow() && !row.invested"
                  >
                    {{ row.invested }}
                  </td>
                  <td
                    class="end kit-amount"
                    [attr.data-label]="'information.modal.time-weighted-return.percentage' | translate"
                  >
                    {{ row.percentage }}
                  </td>
                  <td class="end kit-amount">{{ row.amount }}</td>
                </tr>
              }
            </tbody>
          </table>
        </kit-card>
      </section>
    }
    <p class="kit-text-sm kit-muted">
      {{ 'information.modal.time-weighted-return.formula' | translate: { formula: formula, percentage: weighted } }}
    </p>
  `,
  styleUrl: '../kit/styles/close-sections.css',
  styles: `
    kit-card {
      overflow-x: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeWeightedReturnInfoComponent {
  /**
   * Must stay above the fields that format numbers. Fields are initialized from top to bottom, and
   * those below already read the locale.
   */
  private readonly locale = inject(LOCALE_ID);

  /** Narrow screens show rows instead of a table. */
  protected readonly isNarrow = mediaQuery(MediaBreakpoints.sm);
  protected readonly formula = weightedPercentageFormulae;
  protected readonly weighted = this.percentage(weightedPercentage(positiveReturnPercentage, negativeReturnPercentage));
  /**
   * The first example keeps 10,000 in both periods, the second has 110,000 in the second one. The
   * row for both periods leaves the invested amount empty, and the template hides such a cell on
   * narrow screens.
   */
  protected readonly examples = [defaultInvestedAmount, totalInvestedAmount].map((invested, no) => {
    const example = exampleOf(invested);
    return {
      ...EXAMPLES[no]!,
      rows: [
        {
          label: 'information.modal.time-weighted-return.first-period',
          invested: this.whole(defaultInvestedAmount),
          percentage: this.percentage(positiveReturnPercentage),
          amount: this.whole(example.positiveReturnAmount),
        },
        {
          label: 'information.modal.time-weighted-return.second-period',
          invested: this.whole(invested),
          percentage: this.percentage(negativeReturnPercentage),
          amount: this.whole(example.negativeReturnAmount),
        },
        {
          label: 'information.modal.time-weighted-return.both-periods',
          invested: '',
          percentage: this.percentage(example.weightedReturnPercentage),
          amount: this.whole(example.weightedReturnAmount),
        },
      ],
    };
  });

  private whole(amount: number): string {
    // Formats the absolute value, because withSign() adds the minus. Otherwise a negative amount
    // would get two signs. With an English locale, -2200 becomes −2,200.
    return withSign(amount, formatNumber(Math.abs(amount), this.locale, digitsInfo));
  }

  /**
   * Shows one decimal at most and none if it isn't needed: 7.8 gives 7.8%, 10 gives 10% and -2
   * gives −2%, with the decimal separator of the locale.
   */
  private percentage(value: number): string {
    return withSign(value, `${formatNumber(Math.abs(value), this.locale, '1.0-1')}%`);
  }
}

/**
 * Uses the typographic minus instead of the hyphen that number formatting commonly gives. Zero and
 * positive values get no sign. The constant may stand below the class because it is first called
 * when a component is created, after the module has been evaluated.
 */
const withSign = (value: number, text: string) => (value < 0 ? `−${text}` : text);

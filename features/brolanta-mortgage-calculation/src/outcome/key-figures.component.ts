/*
 * Shows a card with up to four rows, driven by a list that pairs the name of a figure with its
 * text. A row is left out if its figure is missing. Below the amount comes the difference,
 * formatted by a pipe whose result is asynchronous. Proceeds are the exception and show the amount
 * alone.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { AmountDifferencePipe } from './amount-difference.pipe';
import type { KeyFigures } from './calculation-outcome';

/** The key figures of the new loan, and their difference from the present loans. */
@Component({
  selector: 'app-key-figures',
  imports: [AmountDifferencePipe, AmountPipe, AsyncPipe, KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    @if (keyFigures(); as figures) {
      <kit-section-header [title]="'brolanta-mortgage-calculation.key-figures.title' | translate" />
      <kit-card>
        @for (row of rows; track row.name) {
          @if (figures[row.name]; as figure) {
            <kit-item>
              <h3>{{ row.text | translate }}</h3>
              <div slot="end" class="value">
                <span class="kit-amount kit-bold">{{ figure.amount | amount: { digitsInfo: '1.0-0' } }}</span>
                @if (row.name !== 'proceeds' && figure.difference; as difference) {
                  <p>{{ difference | amountDifference: { digitsInfo: '1.0-0' } | async }}</p>
                }
              </div>
            </kit-item>
          }
        }
      </kit-card>
    }
  `,
  styles: `
    .value {
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeyFiguresComponent {
  readonly keyFigures = input<KeyFigures>();

  /**
   * The order is the order on screen. With as const the names keep their literal types, so that
   * figures[row.name] is typed and the template's test against 'proceeds' narrows the type before
   * it reads difference. A new row needs a name that is a property of KeyFigures.
   */
  protected readonly rows = [
    { name: 'paymentAfterTax', text: 'brolanta-mortgage-calculation.key-figures.payment-after-tax' },
    { name: 'repayment', text: 'brolanta-mortgage-calculation.key-figures.repayment' },
    { name: 'outstandingDebt', text: 'brolanta-mortgage-calculation.key-figures.outstanding-debt' },
    { name: 'proceeds', text: 'brolanta-mortgage-calculation.key-figures.proceeds' },
  ] as const;
}

import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { AmountDifferencePipe } from './amount-difference.pipe';
import type { KeyFigures } from './calculation-outcome';

/** What the new loan comes to, and how that differs from the loans in force. */
@Component({
  selector: 'app-key-figures',
  imports: [AmountDifferencePipe, AmountPipe, AsyncPipe, KitCard, KitItem, TranslatePipe],
  template: `
    @if (keyFigures(); as figures) {
      <h3>{{ texts + '.title' | translate }}</h3>
      <kit-card>
        @for (row of rows; track row.name) {
          @if (figures[row.name]; as figure) {
            <kit-item>
              <h4>{{ texts + row.text | translate }}</h4>
              <div slot="end" class="value">
                <span class="kit-amount kit-bold">{{ figure.amount | amount: '' : '' : '1.0-0' }}</span>
                @if (row.name !== 'proceeds' && figure.difference; as difference) {
                  <p>{{ difference | amountDifference: '' : '' : '1.0-0' | async }}</p>
                }
              </div>
            </kit-item>
          }
        }
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    .value {
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeyFiguresComponent {
  readonly keyFigures = input<KeyFigures>();

  protected readonly texts = 'brolanta-mortgage-calculation.key-figures';
  protected readonly rows = [
    { name: 'paymentAfterTax', text: '.payment-after-tax' },
    { name: 'repayment', text: '.repayment' },
    { name: 'outstandingDebt', text: '.outstanding-debt' },
    { name: 'proceeds', text: '.proceeds' },
  ] as const;
}

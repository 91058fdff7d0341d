import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitPageHeader } from '@tx-q7700/kit';
import { PRESENTATION_CURRENCY } from '../../../core/contract';

/** The amount of a recurring transfer or loan payment, and the date of the next payment. */
@Component({
  selector: 'tmq-loan-details-header, tmq-transfer-details-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmountPipe, KitPageHeader, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-page-header
      [title]="title()"
      [value]="amount() | amount"
      [unit]="amount().currencyCode === presentationCurrency ? '' : amount().currencyCode"
      [subtitle]="nextTransferDate() ? (nextDateKey() | translate) + ' ' + nextTransferDate() : ''"
    />
  `,
})
export class PaymentDetailsHeaderComponent {
  protected readonly presentationCurrency = inject(PRESENTATION_CURRENCY);
  readonly title = input('');
  readonly amount = input.required<Amount>();
  /** The key of the text before the date. */
  readonly nextDateKey = input.required<string>();
  /** Already formatted; undefined until it is known. */
  readonly nextTransferDate = input<string>();
}

import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitPageHeader } from '@tx-q7700/kit';
import { PRESENTATION_CURRENCY } from '../../../core/contract';

/** The amount of a transfer that repeats or of a payment into a loan, and when it leaves the account next. */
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
  /** The text before the date. */
  readonly nextDateKey = input.required<string>();
  /** Ready to be shown; nothing while it isn't known. */
  readonly nextTransferDate = input<string>();
}

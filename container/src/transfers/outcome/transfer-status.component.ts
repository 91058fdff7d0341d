import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { KeyValueListItem } from '../../core/contract';
import type { PayBillSavedRecipient } from '../bill-data/contract';
import type {
  SelectedDestination,
  SourceAccountListItem,
  TransferEndStatus,
  TransferStringOverrides,
} from '../transfer-data/contract';

/** What has become of a payment, and what the customer can do now. */
@Component({ selector: 'tmq-transfer-status', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class TransferStatusComponent {
  readonly endStatus = input<TransferEndStatus | null>();
  /** To call about a payment that the bank holds back; without country code. */
  readonly bankPhoneNumber = input<string | null>();
  readonly receipt = input<readonly KeyValueListItem[] | null>();
  readonly selectedSourceAccount = input<SourceAccountListItem | null>();
  readonly selectedDestination = input<SelectedDestination | null>();
  readonly payBillSavedRecipients = input<readonly PayBillSavedRecipient[] | null>();
  /** Where the code is sent that approves the payment. */
  readonly suspiciousPaymentPhoneNumber = input<string | null>();
  readonly suspiciousPaymentId = input<string | null>();
  readonly suspiciousPaymentInfoUrl = input<string | null>();
  readonly stringOverrides = input<TransferStringOverrides['receipt']>();
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { KeyValueListItem } from '../../core/contract';

/** The last look at a transfer; closes its drawer with true once the customer confirms. */
@Component({
  selector: 'tmq-transfer-and-pay-bill-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class TransferAndPayBillSummaryComponent {
  readonly summary = input<readonly KeyValueListItem[]>([]);
}

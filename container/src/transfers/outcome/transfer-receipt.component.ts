/*
 * Shows receipt rows in a flat card under a fixed success title. It loads and formats nothing
 * itself: TransferStatusComponent opens it in a drawer and passes the rows through
 * `componentProps`, whose key must match the input's name.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitKeyValues, KitTitle } from '@tx-q7700/kit';
import type { KeyValueListItem } from '../../core/contract';

/** The details of a payment that was made. */
@Component({
  selector: 'tmq-transfer-receipt',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitKeyValues, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'transfer.summary.header-transfer-success' | translate }}</kit-title>
    <kit-card flat><tmq-key-value-list [items]="receipt()" /></kit-card>
  `,
})
export class TransferReceiptComponent {
  readonly receipt = input<readonly KeyValueListItem[]>([]);
}

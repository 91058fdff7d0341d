/*
 * Puts a translated heading above a card with a key-value list. The parent passes the finished
 * rows; with the default empty array the heading and the card are still rendered, because the
 * template has no condition.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import { KeyValueListComponent } from '../../../core';
import type { KeyValueListItem } from '../../../core/contract';

@Component({
  selector: 'tmq-card-details-section',
  imports: [KeyValueListComponent, KitCard, KitSectionHeader, TranslatePipe],
  template: `
    <kit-section-header [title]="'card-details.detail-list.title' | translate" />
    <kit-card><tmq-key-value-list [items]="paymentCardDetails()" /></kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardDetailsSectionComponent {
  readonly paymentCardDetails = input<readonly KeyValueListItem[]>([]);
}

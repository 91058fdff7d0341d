/*
 * Prepares one card of the list for display: its art from the store, a flag for its status and a
 * text for its account. All three are computed from the `paymentCard` input, so they follow when
 * the list passes another card.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFlag, KitItem, type ThemeColor } from '@tx-q7700/kit';
import { type CardArt, type PaymentCard, PaymentCardSelectors } from '../../data/contract';
import { CardArtComponent } from '../../data/elements/card-art.component';
import { CardLogoComponent } from '../../data/elements/card-logo.component';

/** The flags by card status. An active card has no flag. */
const FLAGS: Readonly<Record<string, { color: ThemeColor; text: string } | undefined>> = {
  ACTIVATE: { color: 'primary', text: 'card-item.card-status-ACTIVATE' },
  BLOCKED: { color: 'danger', text: 'card-item.card-status-BLOCKED' },
  CARDUSAGESTOPPED: { color: 'danger', text: 'card-item.card-status-CARDUSAGESTOPPED' },
  NEWCARDSENT: { color: 'semi-light', text: 'card-item.card-status-NEWCARDSENT' },
  ORDERED: { color: 'semi-light', text: 'card-item.card-status-ORDERED' },
  PINBLOCKED: { color: 'warning', text: 'card-item.card-status-PINBLOCKED' },
};

@Component({
  selector: 'tmq-card-list-item',
  imports: [CardArtComponent, CardLogoComponent, KitFlag, KitItem, TranslatePipe],
  templateUrl: './card-list-item.component.html',
  styles: `
    .network {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--kit-space-xxs) var(--kit-space-xs);
      margin-block: var(--kit-space-xxs);
    }
    .number {
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardListItemComponent {
  readonly paymentCard = input.required<PaymentCard>();
  readonly paymentCardSelectEvent = output<PaymentCard>();

  private readonly arts = inject(Store).selectSignal(PaymentCardSelectors.cardArts);
  /**
   * Undefined while the store has no art for the card's key, so the template has to manage without
   * it.
   */
  protected readonly art = computed((): CardArt | undefined => this.arts()[this.paymentCard().cardArtKey ?? '']);
  /**
   * A card without a status is looked up as `NONE`, which has no entry, so it gets no flag. The
   * same goes for any status that isn't in the table.
   */
  protected readonly flag = computed(() => FLAGS[this.paymentCard().cardStatus ?? 'NONE']);
  protected readonly account = computed(() => {
    // The empty object stands in for a missing account, which then gives an empty text.
    const { name, shadowAccountName } = this.paymentCard().account ?? {};
    // Names `Salary` and `Shared` give `Salary - Shared`. If one is missing, the other stands
    // alone without the dash.
    return [name, shadowAccountName].filter(Boolean).join(' - ');
  });
}

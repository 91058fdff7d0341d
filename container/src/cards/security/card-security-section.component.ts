/*
 * Chooses the security rows of a card from its flags and its status, and passes the card or its id
 * to the child that carries out the action. isShown combines the conditions of these rows, so that
 * a card without any of them gets no empty section. The feature toggle and the element for bank 51
 * are not part of it: that element appears only in a section that is shown for another reason.
 */
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank51 } from '@tx-q7700/config';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import type { PaymentCard } from '../data/contract';
import { CardBlockUnblockComponent } from './card-block-unblock.component';
import { ShowPinButtonComponent } from './show-pin-button.component';

/** Shows the security actions of a card: show the PIN, block and unblock. */
@Component({
  selector: 'tmq-card-security-section',
  imports: [
    CardBlockUnblockComponent,
    IfFeatureEnabledDirective,
    KitCard,
    KitSectionHeader,
    ShowPinButtonComponent,
    TranslatePipe,
  ],
  // The template has an element of an application that only one bank has.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    @if (isShown()) {
      @let card = paymentCard();
      <section>
        <kit-section-header [title]="'card-details.title' | translate" />
        <kit-card>
          @if (card.isShowPinAllowed) {
            <tmq-show-pin-button [cardId]="card.id" />
          }
          @if (card.canBlockCard) {
            <tmq-card-block-unblock kind="block" [paymentCard]="card" />
          }
          @if (canBeUnblocked()) {
            <tmq-card-block-unblock
              *cvxIfFeatureEnabled="'cad.payment-cards.unblock'"
              kind="unblock"
              [paymentCard]="card"
            />
          }
          @if (card.cardStatus === 'PINBLOCKED') {
            <tmq-card-block-unblock kind="unblock-pin" [paymentCard]="card" />
          }
          @if (isBank51) {
            <wqz-mf-qzpp-payment-cards-card-security [cardId]="card.id" />
          }
        </kit-card>
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardSecuritySectionComponent {
  readonly paymentCard = input.required<PaymentCard>();

  /**
   * A plain value and not a signal, because the bank is read once, when the component is created.
   */
  protected readonly isBank51 = isBank51(inject(ENVIRONMENT).bank);
  /**
   * Needs the details, because only they say whether the customer may unblock the card himself or must call the bank.
   */
  protected readonly canBeUnblocked = computed(() => {
    // A blocked card without details gets no unblock row yet. The row appears when the input
    // receives the same card with hasDetails set.
    const { cardStatus, hasDetails } = this.paymentCard();
    return hasDetails && cardStatus === 'BLOCKED';
  });
  /**
   * Repeats the conditions of the rows in the template, so a new row needs its condition here as
   * well, or it stays hidden when it is the only one. For example, a PINBLOCKED card without any
   * flags gets the section, and an ORDERED one does not.
   */
  protected readonly isShown = computed(() => {
    const { canBlockCard, cardStatus, isShowPinAllowed } = this.paymentCard();
    return canBlockCard || isShowPinAllowed || this.canBeUnblocked() || cardStatus === 'PINBLOCKED';
  });
}

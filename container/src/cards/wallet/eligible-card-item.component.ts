/*
 * Shows one eligible card with its art, masked number, account and a radio button. The art is
 * looked up in the store by the card's key, and everything else comes from the input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonRadio } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { type ApplePayEligibleCard, type CardArt, PaymentCardSelectors } from '../data/contract';
import { CardArtComponent } from '../data/elements/card-art.component';

/** A card that can be chosen for Apple Pay. Use it inside a group of radio buttons. */
@Component({
  selector: 'tmq-apple-pay-eligible-for-provisioning-item',
  imports: [CardArtComponent, IonRadio, KitCard, KitItem],
  template: `
    @if (eligibleCard(); as card) {
      <kit-card>
        <kit-item>
          <tmq-card-art
            slot="start"
            [paymentCardArt]="art()?.cardArt"
            [showCardArtFallback]="!art()?.cardArt"
            [cardType]="card.cardType"
          />
          <h3 class="kit-bold">{{ card.cardProductName }}</h3>
          <p class="number">{{ card.maskedPanNumber }}</p>
          @if (account(); as account) {
            <p>{{ account }}</p>
          }
          <ion-radio slot="end" [value]="card" />
        </kit-item>
      </kit-card>
    }
  `,
  styles: `
    .number {
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EligibleCardItemComponent {
  /**
   * Nothing is rendered while this is undefined. The radio button's value is the whole card
   * object, not its id.
   */
  readonly eligibleCard = input<ApplePayEligibleCard>();

  private readonly arts = inject(Store).selectSignal(PaymentCardSelectors.cardArts);
  /**
   * A missing card or key still gives a lookup, and if that finds no art, the template asks for
   * the fallback.
   */
  protected readonly art = computed((): CardArt | undefined => this.arts()[this.eligibleCard()?.cardArtKey ?? '']);
  /**
   * Names "Savings" and "Holiday" give "Savings Holiday". With only one of them there is no stray
   * space, and with neither the text is empty and the template leaves the paragraph out.
   */
  protected readonly account = computed(() => {
    const { name, shadowAccountName } = this.eligibleCard()?.account ?? {};
    return [name, shadowAccountName].filter(Boolean).join(' ');
  });
}

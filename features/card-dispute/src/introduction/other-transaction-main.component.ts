/*
 * Explains what to do about a payment without a card and offers the bank's hotline as a card that
 * can be pressed. A press emits the number, and the parent makes the call.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

/** Shown for a payment without a card. It can't be disputed in the app, so the customer must call the bank. */
@Component({
  selector: 'card-dispute-other-transaction-main',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <p>{{ 'card-dispute.introduction.other-transaction.description-1' | translate }}</p>
    <p>{{ 'card-dispute.introduction.other-transaction.description-2' | translate }}</p>
    @if (hotlinePhoneNumber(); as number) {
      <kit-card flat pressable data-testid="hotline" (click)="clickHotline.emit(number)">
        <kit-item>
          <kit-avatar slot="start"><kit-icon name="support" /></kit-avatar>
          <h3>{{ number }}</h3>
        </kit-item>
      </kit-card>
    }
    <p class="kit-text-sm kit-muted">
      {{ 'card-dispute.introduction.other-transaction.block-access-text' | translate }}
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtherTransactionMainComponent {
  /**
   * Without a number, the template leaves out the hotline card and shows only the texts.
   */
  readonly hotlinePhoneNumber = input('');
  /**
   * Emits the number exactly as shown; the country code is added where the call is made.
   */
  readonly clickHotline = output<string>();
}

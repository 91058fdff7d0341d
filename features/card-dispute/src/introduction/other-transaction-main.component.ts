import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';

/** A payment without a card can't be disputed here: the customer calls the bank. */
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
  readonly hotlinePhoneNumber = input('');
  readonly clickHotline = output<string>();
}

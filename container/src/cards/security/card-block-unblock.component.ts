import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CopenhagenDateFormatter, DateFormats, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { KitItem, Overlays } from '@tx-q7700/kit';
import { ContactService } from '../../core';
import { type PaymentCard, PaymentCardActions } from '../data/contract';

/** Blocks a card, or lifts a block; where only the bank can do that, it offers to call. */
@Component({
  selector: 'tmq-card-block-unblock',
  imports: [KitItem, TranslatePipe],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="start()">
      <h3>{{ 'block-and-unblock-card.' + kind() + '.title' | translate }}</h3>
      @if (hasDetail()) {
        <p>{{ 'block-and-unblock-card.' + kind() + '.detail' | translate: { permanentBlockDateFormatted: date() } }}</p>
      }
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardBlockUnblockComponent {
  private readonly contact = inject(ContactService);
  private readonly dates = new CopenhagenDateFormatter(inject(LOCALE_ID));
  private readonly overlays = inject(Overlays);
  private readonly phoneNumbers = inject(PhoneNumberService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  readonly kind = input.required<'block' | 'unblock' | 'unblock-pin'>();
  readonly paymentCard = input.required<PaymentCard>();

  protected readonly date = computed(() => {
    const date = this.paymentCard().hardBlockDate;
    return date ? this.dates.format(date.epochMilli, DateFormats.SHORT_DATE_FORMAT) : '';
  });
  /** That of a blocked card is about the date. */
  protected readonly hasDetail = computed(() => this.kind() !== 'unblock' || !!this.date());

  protected start(): void {
    const [operation, { id: cardId, canUnblockCard }] = [this.kind(), this.paymentCard()];
    if (operation === 'unblock-pin') void this.offerCall('unblock-pin');
    else if (operation === 'unblock' && !canUnblockCard) void this.offerCall('blocked-by-bank');
    else this.store.dispatch(PaymentCardActions.isInCooldownRequest({ cardId, operation }));
  }

  private async offerCall(kind: 'unblock-pin' | 'blocked-by-bank'): Promise<void> {
    const bankPhoneNumber = this.phoneNumbers.formatPhoneNumber(this.contact.blockUnblockPhoneNumber);
    const [title, message, cancelBtn, okBtn] = ['title', 'message', 'close-button-text', 'confirm-button-text'].map(
      (text) =>
        this.translate.instant(`block-and-unblock-card.${kind}.confirmation-dialog.${text}`, {
          bankPhoneNumber,
        }) as string,
    );
    if (await this.overlays.showAlert({ title, message, cancelBtn, okBtn })) this.contact.openPhoneCardBlockUnblock();
  }
}

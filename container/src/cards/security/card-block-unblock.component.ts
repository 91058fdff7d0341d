/*
 * Shows one row that blocks a card, unblocks it or unblocks its PIN, and decides on a click who
 * can do it. start() either dispatches a cooldown request to the store or hands over to
 * offerCall(), which asks in a dialog before it opens the phone. The texts come from two tables of
 * translation keys: ROWS for the row, chosen by the `kind` input, and CALLS for the dialog, chosen
 * by start().
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CopenhagenDateFormatter, DateFormats, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { KitItem, Overlays } from '@tx-q7700/kit';
import { ContactService } from '../../core';
import { type PaymentCard, PaymentCardActions } from '../data/contract';

/**
 * The keys are also the type of the `kind` input. A key added here is at once accepted by the
 * component, so start() must know what to do with it.
 */
const ROWS = {
  block: { title: 'block-and-unblock-card.block.title', detail: 'block-and-unblock-card.block.detail' },
  unblock: { title: 'block-and-unblock-card.unblock.title', detail: 'block-and-unblock-card.unblock.detail' },
  'unblock-pin': {
    title: 'block-and-unblock-card.unblock-pin.title',
    detail: 'block-and-unblock-card.unblock-pin.detail',
  },
};
/**
 * 'blocked-by-bank' is no kind of row. start() chooses it for an 'unblock' row whose card the
 * customer may not unblock.
 */
const CALLS = {
  'unblock-pin': {
    title: 'block-and-unblock-card.unblock-pin.confirmation-dialog.title',
    message: 'block-and-unblock-card.unblock-pin.confirmation-dialog.message',
    cancelBtn: 'block-and-unblock-card.unblock-pin.confirmation-dialog.close-button-text',
    okBtn: 'block-and-unblock-card.unblock-pin.confirmation-dialog.confirm-button-text',
  },
  'blocked-by-bank': {
    title: 'block-and-unblock-card.blocked-by-bank.confirmation-dialog.title',
    message: 'block-and-unblock-card.blocked-by-bank.confirmation-dialog.message',
    cancelBtn: 'block-and-unblock-card.blocked-by-bank.confirmation-dialog.close-button-text',
    okBtn: 'block-and-unblock-card.blocked-by-bank.confirmation-dialog.confirm-button-text',
  },
};

/** Blocks or unblocks a card. If only the bank can do that, it offers to call the bank. */
@Component({
  selector: 'tmq-card-block-unblock',
  imports: [KitItem, TranslatePipe],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="start()">
      <h3>{{ texts().title | translate }}</h3>
      @if (hasDetail()) {
        <p>{{ texts().detail | translate: { permanentBlockDateFormatted: date() } }}</p>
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

  readonly kind = input.required<keyof typeof ROWS>();
  readonly paymentCard = input.required<PaymentCard>();

  protected readonly texts = computed(() => ROWS[this.kind()]);
  /**
   * Without a date this is an empty text, which hasDetail uses to leave out the second line of an
   * 'unblock' row.
   */
  protected readonly date = computed(() => {
    const date = this.paymentCard().hardBlockDate;
    return date ? this.dates.format(date.epochMilli, DateFormats.SHORT_DATE_FORMAT) : '';
  });
  /** The row of a blocked card has a second line only if it is known when the card will be closed permanently. */
  protected readonly hasDetail = computed(() => this.kind() !== 'unblock' || !!this.date());

  /**
   * Only an explicit false in canUnblockCard leads to the call. If the value is undefined, the
   * request is dispatched as for true.
   */
  protected start(): void {
    const [operation, { id: cardId, canUnblockCard }] = [this.kind(), this.paymentCard()];
    if (operation === 'unblock-pin') void this.offerCall('unblock-pin');
    else if (operation === 'unblock' && canUnblockCard === false) void this.offerCall('blocked-by-bank');
    else this.store.dispatch(PaymentCardActions.isInCooldownRequest({ cardId, operation }));
  }

  private async offerCall(kind: keyof typeof CALLS): Promise<void> {
    const bankPhoneNumber = this.phoneNumbers.formatPhoneNumber(this.contact.blockUnblockPhoneNumber);
    // Each text gets the phone number as a parameter, whether it uses it or not. instant() does
    // not wait for translations, so they must be loaded by the time of the click.
    const text = (key: string) => this.translate.instant(key, { bankPhoneNumber }) as string;
    const { title, message, cancelBtn, okBtn } = CALLS[kind];
    const isCalling = await this.overlays.showAlert({
      title: text(title),
      message: text(message),
      cancelBtn: text(cancelBtn),
      okBtn: text(okBtn),
    });
    // The phone opens only after the customer has confirmed; a falsy answer ends here without any
    // action.
    if (isCalling) this.contact.openPhoneCardBlockUnblock();
  }
}

/*
 * Shows one row for each saved recipient and keeps no list of its own. A click on a row goes to
 * the parent through an output, while a confirmed deletion goes to the store. A row therefore
 * becomes selected, busy or disappears only when new inputs arrive.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { injectDeletionQuestion } from '../../transfer/destination/ask-before-deletion';
import { deletePayBillSavedRecipientRequest, type PayBillSavedRecipient } from '../contract';

/** The saved recipients of bills. */
@Component({
  selector: 'tmq-select-pay-bill-saved-recipient',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-card class="paybill-saved-recipients-list">
      @for (item of recipients(); track item.id) {
        <kit-item
          selectable
          data-testid="saved-bill-recipient"
          [disabled]="!!item.disabled"
          [selected]="!!item.selected"
          (click)="onSelectRecipient(item)"
        >
          @if (item.selected) {
            <kit-icon slot="start" name="checkmark-selected" />
          }
          <h3 [class.kit-bold]="item.selected">{{ item.name }}</h3>
          <p>{{ item.creditorId }}</p>
          <button
            kitButton
            iconOnly
            slot="end"
            type="button"
            attentionLevel="3"
            data-testid="delete-bill-recipient"
            [class.is-busy]="item.deleting"
            [attr.aria-label]="'transfer.saved-recipients.delete' | translate: { name: item.name }"
            (click)="onDeleteSavedRecipient($event, item)"
          >
            <kit-icon name="trash" />
          </button>
        </kit-item>
      }
    </kit-card>
  `,
})
export class SelectPayBillSavedRecipientComponent {
  private readonly askBeforeDeletion = injectDeletionQuestion();
  private readonly store = inject(Store);

  readonly items = input.required<readonly PayBillSavedRecipient[]>();
  readonly selectedItem = input<PayBillSavedRecipient>();
  readonly newSelectedItem = output<PayBillSavedRecipient>();

  /**
   * Works on copies, so the parent's items stay unchanged. A row counts as selected if the item
   * says so itself or if its id is that of `selectedItem`.
   */
  protected readonly recipients = computed(() =>
    this.items().map((item) => ({ ...item, selected: item.selected || item.id === this.selectedItem()?.id })),
  );

  protected onSelectRecipient(recipient: PayBillSavedRecipient): void {
    if (!recipient.disabled && !recipient.selected) this.newSelectedItem.emit(recipient);
  }

  protected async onDeleteSavedRecipient(event: Event, recipient: PayBillSavedRecipient): Promise<void> {
    // The delete button lies inside the row, so its click would otherwise also select the
    // recipient. This must come before the `await`, because the event has bubbled by then.
    event.stopPropagation();
    if (recipient.deleting || !(await this.askBeforeDeletion(recipient))) return;
    // The list may have changed while the question was open. Finds the parent's own item again,
    // without the computed `selected`, and sends nothing if it is gone.
    const payload = this.items().find(({ id }) => id === recipient.id);
    if (payload) this.store.dispatch(deletePayBillSavedRecipientRequest({ payload }));
  }
}

/*
 * Draws a row for the account and one for each of its shadow accounts, and emits the wanted new
 * state when a row is clicked. It holds no selection: the checkboxes mirror the selected flags of
 * the input, and the event carries the negated flag, so a row with selected false emits true. The
 * parent has to apply the event and hand back an updated account, or the next click emits the same
 * value again.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { AccountSelected, OfferedAccount } from './accounts-picker.presenter';

/** Shows an account with its shadow accounts, each with a checkbox. */
@Component({
  selector: 'tmq-accounts-picker-card',
  imports: [AmountPipe, IonCheckbox, KitCard, KitItem],
  template: `
    @let main = account();
    <kit-card>
      <kit-item
        [title]="main.name"
        (click)="accountSelected.emit({ publicId: main.accountId.publicId, selected: !main.selected, isParent: true })"
      >
        <ion-checkbox slot="start" [checked]="main.selected" />
        <span class="kit-bold kit-ellipsis">{{ main.name }}</span>
        <div slot="end">
          @if (main.balance) {
            <span class="kit-amount">{{ main.balance | amount: 'showForeignCurrency' : 'postfix' }}</span>
          }
          @if (main.showDisposalAmount && main.disposalAmount) {
            <p class="kit-amount">{{ main.disposalAmount | amount: 'showForeignCurrency' : 'postfix' }}</p>
          }
        </div>
      </kit-item>
      @for (part of main.shadowAccounts; track part.publicId) {
        <kit-item
          [title]="part.name"
          (click)="accountSelected.emit({ publicId: part.publicId, selected: !part.selected, isParent: false })"
        >
          <ion-checkbox slot="start" [checked]="part.selected" />
          <span class="kit-ellipsis">{{ part.name }}</span>
          @if (part.balance) {
            <span slot="end" class="kit-amount">{{ part.balance | amount: 'showForeignCurrency' : 'postfix' }}</span>
          }
        </kit-item>
      }
    </kit-card>
  `,
  styles: `
    .kit-ellipsis {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountsPickerCardComponent {
  /**
   * Needs a new object after a change, because a signal input ignores a value identical to the
   * last one.
   */
  readonly account = input.required<OfferedAccount>();
  /**
   * The receiver needs isParent to know whether to look for publicId among the accounts or among
   * their shadow accounts.
   */
  readonly accountSelected = output<AccountSelected>();
}

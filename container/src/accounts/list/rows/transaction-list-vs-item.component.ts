/*
 * Renders one transaction row and turns the gestures on it into outputs for the parent. canSwipe
 * decides whether the row sits in a sliding item, and both variants share the same tap and hold
 * handlers. The press object tells a hold from a tap: onLongPress begins it, mouseup or touchend
 * releases it, and onTap asks it whether the click is already taken. The tick is kept in
 * isChecked, which starts again from the input whenever a new row object arrives.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { IonItemOption, IonItemOptions, IonItemSliding } from '@ionic/angular';
import { KitIcon, KitPress } from '@tx-q7700/kit';
import { isBookedKind, TransactionKind, type TransactionRow } from '../../contract';
import { TransactionIconsService } from '../transaction-icons.service';
import type { BalanceToggle } from './balanced-button.component';
import { LongPress } from './long-press';
import { TransactionVsRowComponent } from './transaction-vs-row.component';

/** A transaction in an account's list: tap to open it, hold to select it, swipe to mark it. */
@Component({
  selector: 'tmq-transaction-list-vs-item',
  imports: [IonItemOption, IonItemOptions, IonItemSliding, KitIcon, KitPress, TransactionVsRowComponent],
  host: {
    '[class.first]': 'transactionVM()?.isFirstInSection',
    '[class.last]': 'transactionVM()?.isLastInSection',
  },
  template: `
    @if (transactionVM(); as row) {
      @if (canSwipe()) {
        <ion-item-sliding>
          <ion-item-options side="start">
            <ion-item-option (click)="onSwipeOption($event)">
              @if (!row.isReconciled) {
                <kit-icon customName="checkmark-buttons" size="sm" />
              }
              {{ row.swipeActionTitle }}
            </ion-item-option>
          </ion-item-options>
          <tmq-transaction-vs-row
            [row]="row"
            [isChecked]="isChecked()"
            (kitPress)="onLongPress()"
            (mouseup)="press.release()"
            (touchend)="press.release()"
            (click)="onTap($event)"
          />
        </ion-item-sliding>
      } @else {
        <tmq-transaction-vs-row
          [row]="row"
          [isChecked]="isChecked()"
          (kitPress)="onLongPress()"
          (mouseup)="press.release()"
          (touchend)="press.release()"
          (click)="onTap($event)"
          (balanceToggle)="balanceToggle.emit($event)"
        />
      }
    }
  `,
  styleUrl: './transaction-list-vs-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListVsItemComponent {
  private readonly sliding = viewChild(IonItemSliding);

  readonly transactionVM = input<TransactionRow>();
  readonly longPress = output<void>();
  readonly shortPress = output<void>();
  readonly reconcile = output<void>();
  readonly balanceToggle = output<BalanceToggle>();

  /** Changes at once when the customer taps the row; the page's own value follows. */
  protected readonly isChecked = linkedSignal(() => !!this.transactionVM()?.isChecked);
  /**
   * A row with a checkbox or a balance button can't be swiped, so only the plain variant in the
   * template has to pass balanceToggle on.
   */
  protected readonly canSwipe = computed(() => {
    const row = this.transactionVM();
    return (
      !!row?.swipeActionTitle &&
      isBookedKind(row.transaction.type) &&
      !row.showCheckbox &&
      !row.showBalancedButton &&
      !!row.transaction.inSync
    );
  });
  protected readonly press = new LongPress();

  constructor() {
    inject(TransactionIconsService);
    // Reading transactionVM makes this run again for a new row object, so an option that was
    // swiped open doesn't stay open over changed data.
    effect(() => {
      this.transactionVM();
      void this.sliding()?.close();
    });
  }

  protected onLongPress(): void {
    const row = this.transactionVM();
    const type = row?.transaction.type;
    // Returns before press.begin, so a hold on a row that is out of sync or of another kind
    // doesn't claim a click.
    if (!row?.transaction.inSync || (type !== TransactionKind.booked && type !== TransactionKind.search)) return;
    // While checkboxes are shown, a hold selects the row just as a tap does; longPress is emitted
    // only when they are not.
    if (row.showCheckbox) {
      this.shortPress.emit();
      this.isChecked.update((isChecked) => !isChecked);
    } else {
      this.longPress.emit();
    }
    this.press.begin();
  }

  protected onTap(event: Event): void {
    event.preventDefault();
    event.stopImmediatePropagation();
    // Without this check the click after a hold would emit shortPress as well, and in a row with a
    // checkbox undo the tick.
    if (this.press.takesClick()) return;
    if (this.transactionVM()?.showCheckbox) this.isChecked.update((isChecked) => !isChecked);
    this.shortPress.emit();
  }

  protected onSwipeOption(event: Event): void {
    event.preventDefault();
    event.stopImmediatePropagation();
    void this.sliding()?.close();
    // Emits in a later task, so the click has been handled and closing has begun before the parent
    // changes the row.
    setTimeout(() => this.reconcile.emit());
  }
}

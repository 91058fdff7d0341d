/*
 * Shows one transaction and turns taps, long presses and answers about the category into outputs
 * that carry it. A LongPress object tells a tap from the click that ends a long press. With a
 * checkbox, a tap emits select and goes no further; without one, it bubbles on to the click
 * handlers outside. The view settings in the store help to decide whether the icon and the balance
 * are shown.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonCheckbox } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitItem, KitPress } from '@tx-q7700/kit';
import { getTransactionListViewSettingsState, isBookedKind, type TransactionEntity } from '../../contract';
import { BalancedButtonComponent, type BalanceToggle } from './balanced-button.component';
import { LongPress, showAsChecked } from './long-press';
import { TransactionAvatarComponent } from './transaction-avatar.component';

/** A transaction in the lists of spending and budget. */
@Component({
  selector: 'tmq-transaction-list-item',
  imports: [
    AmountPipe,
    BalancedButtonComponent,
    FormatNumberPipe,
    IfFeatureEnabledDirective,
    IonCheckbox,
    KitButton,
    KitIcon,
    KitItem,
    KitPress,
    TransactionAvatarComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-list-item.component.html',
  styleUrl: './transaction-list-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemComponent {
  /**
   * Has no initial value, so its type includes undefined and the readers below need a fallback.
   */
  private readonly viewSettings = toSignal(inject(Store).select(getTransactionListViewSettingsState));

  readonly transaction = input.required<TransactionEntity>();
  readonly checked = input(false, { transform: booleanAttribute });
  readonly subTitle = input('');
  readonly showSubTitle = input(false, { transform: booleanAttribute });
  readonly showCheckbox = input(false, { transform: booleanAttribute });
  readonly enableAttachmentBadge = input(true);
  readonly enableSplitBadge = input(false, { transform: booleanAttribute });
  readonly showBalancedBadge = input(true);
  /** The bank isn't sure of the category, so the customer may confirm or change it. */
  readonly uncertain = input(false, { transform: booleanAttribute });
  readonly showUncertainWeight = input(false, { transform: booleanAttribute });
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that its users bind
  readonly select = output<TransactionEntity>();
  readonly longPress = output<TransactionEntity>();
  readonly changeCategory = output<TransactionEntity>();
  readonly confirmCategory = output<TransactionEntity>();
  readonly balanceToggle = output<BalanceToggle>();

  /**
   * Without settings the icon is shown, whereas the balance is hidden.
   */
  protected readonly showIcon = computed(() => this.viewSettings()?.showIcon ?? true);
  /**
   * Other kinds get no checkbox even when the page asks for them, and a tap on such a row bubbles
   * on as usual.
   */
  protected readonly hasCheckbox = computed(() => this.showCheckbox() && isBookedKind(this.transaction().type));
  protected readonly showBalance = computed(() => !!this.viewSettings()?.showBalance && this.showBalancedBadge());

  /**
   * Each row has its own, so a long press on one row doesn't swallow a tap on another.
   */
  protected readonly press = new LongPress();
  /**
   * A template reaches only members of its component, so the imported function is exposed as one.
   */
  protected readonly showAsChecked = showAsChecked;

  protected onLongPress(): void {
    // Has to be noted before the click that ends the press arrives, or onClick would take that
    // click for a tap.
    this.press.begin();
    this.longPress.emit(this.transaction());
  }

  protected onClick(event: Event): void {
    // Called just once for each click and kept in a variable, because the call resets the state: a
    // second one would return false and the end of a long press would pass as a tap.
    const endsLongPress = this.press.takesClick();
    // neither a long press nor the checkbox opens the transaction
    if (endsLongPress || this.hasCheckbox()) event.stopPropagation();
    if (!endsLongPress && this.hasCheckbox()) this.select.emit(this.transaction());
  }

  protected answer(event: Event, isRight: boolean): void {
    // Keeps the answer from reaching the click handlers outside, which would take it for a tap on
    // the row.
    event.stopPropagation();
    (isRight ? this.confirmCategory : this.changeCategory).emit(this.transaction());
  }
}

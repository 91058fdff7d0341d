/*
 * Derives an avatar's icon, badges and colour from its transaction with computed signals, so they
 * follow the inputs without further calls. The abstract directive holds all the logic; the two
 * components share one template and differ in their selector and in the colour of marked
 * transactions. No badge is shown while no transaction is set.
 */
import { ChangeDetectionStrategy, Component, computed, Directive, inject, input } from '@angular/core';
import { KitAvatar, KitBadge, KitIcon, type ThemeColor } from '@tx-q7700/kit';
import { isBookedKind, isUpcomingKind, type TransactionEntity, TransactionKind } from '../../contract';
import { TransactionIconsService } from '../transaction-icons.service';

/** Decides the colour and the badge of a transaction's avatar. */
@Directive()
abstract class TransactionAvatar {
  /** The background colour of a selected or an upcoming transaction. */
  protected abstract readonly markedColor: ThemeColor;

  readonly transaction = input<TransactionEntity>();
  readonly enableAttachmentBadge = input(true);
  readonly enableSplitBadge = input(false);
  readonly isSelected = input(false);

  private readonly icons = inject(TransactionIconsService);
  protected readonly iconName = computed(() => {
    const transaction = this.transaction();
    // Stays undefined without a transaction, so the service is asked only about a real one.
    return transaction && this.icons.nameOf(transaction);
  });

  private readonly isAwaiting = computed(() => this.transaction()?.type === TransactionKind.awaiting);
  readonly showAttachmentBadge = computed(() => this.enableAttachmentBadge() && !!this.transaction()?.hasAttachment);
  readonly showAwaitingBadge = computed(() => this.isAwaiting() && !!this.transaction()?.requiresAction);
  /**
   * Needs a booked kind as well as a split category, and is off by default, unlike the attachment
   * badge.
   */
  readonly showSplitBadge = computed(
    () => this.enableSplitBadge() && isBookedKind(this.transaction()?.type) && !!this.transaction()?.category?.isSplit,
  );
  readonly showBadge = computed(() => this.showAttachmentBadge() || this.showAwaitingBadge() || this.showSplitBadge());
  /**
   * Independent of enableAttachmentBadge, and false for an awaiting transaction even if it has an
   * attachment, so it can differ from showAttachmentBadge.
   */
  readonly hasAttachment = computed(() => !this.isAwaiting() && !!this.transaction()?.hasAttachment);
  readonly color = computed((): ThemeColor => {
    // Tested first, so that an awaiting transaction stays light even when it is selected.
    if (this.isAwaiting()) return 'light';
    return this.isSelected() || isUpcomingKind(this.transaction()?.type) ? this.markedColor : 'light';
  });
  /** "default" is shown as the kit's "medium". */
  readonly badgeColor = computed((): ThemeColor | 'default' => (this.isAwaiting() ? 'danger' : 'default'));
  protected readonly badgeThemeColor = computed((): ThemeColor => {
    const color = this.badgeColor();
    return color === 'default' ? 'medium' : color;
  });
}

/** The avatar in the lists of spending and budget. */
@Component({
  selector: 'tmq-transaction-avatar',
  imports: [KitAvatar, KitBadge, KitIcon],
  templateUrl: './transaction-avatar.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAvatarComponent extends TransactionAvatar {
  /**
   * The base class initialises its fields before this one, but reads it only within a computed
   * signal, which runs when it is first read and so finds the value set.
   */
  protected readonly markedColor = 'semi-light';
}

/** The avatar in an account's list. */
@Component({
  selector: 'tmq-transaction-vs-avatar',
  imports: [KitAvatar, KitBadge, KitIcon],
  templateUrl: './transaction-avatar.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionVsAvatarComponent extends TransactionAvatar {
  protected readonly markedColor = 'medium';
}

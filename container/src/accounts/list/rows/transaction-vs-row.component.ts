/*
 * Prepares a transaction for the row's template, which shows it and passes on clicks of the
 * balance button. The row and its tick come from the parent and are not changed here. Screen width
 * and the feature toggle come from tokens in the root injector, so the rows share one media query
 * and one subscription instead of creating their own.
 */
import { ChangeDetectionStrategy, Component, computed, inject, InjectionToken, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FeatureTogglingService, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitFlag, KitIcon, KitItem, mediaQuery } from '@tx-q7700/kit';
import { TransactionKind, type TransactionRow } from '../../contract';
import { type BalanceToggle, BalancedButtonComponent } from './balanced-button.component';
import { showAsChecked } from './long-press';
import { TransactionVsAvatarComponent } from './transaction-avatar.component';

/**
 * Both are calculated once for all rows, because there are many: whether the row has room for a button, and whether it
 * shows the category's weight.
 */
const HAS_ROOM = new InjectionToken('Has room for a button', { factory: () => mediaQuery('(min-width: 992px)') });
/**
 * The factory runs in an injection context, which inject and toSignal both need. The signal is
 * undefined until the toggle's first value arrives, so the template must treat undefined like
 * false.
 */
const SHOWS_WEIGHT = new InjectionToken('Shows weight', {
  factory: () =>
    toSignal(inject(FeatureTogglingService).isFeatureEnabled('transactions.category.show-weight-for-category')),
});

/** The content of a transaction's row in an account's list. */
@Component({
  selector: 'tmq-transaction-vs-row',
  imports: [
    AmountPipe,
    BalancedButtonComponent,
    FormatNumberPipe,
    IonCheckbox,
    KitFlag,
    KitIcon,
    KitItem,
    TransactionVsAvatarComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-vs-row.component.html',
  styleUrl: './transaction-vs-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionVsRowComponent {
  readonly row = input.required<TransactionRow>();
  readonly isChecked = input(false);
  readonly balanceToggle = output<BalanceToggle>();

  /**
   * Both conditions count: a booked transaction with requiresAction set still gives false.
   */
  protected readonly isToBeApproved = computed(() => {
    const { requiresAction, type } = this.row().transaction;
    return type === TransactionKind.awaiting && !!requiresAction;
  });
  protected readonly hasRoom = inject(HAS_ROOM);
  /**
   * A template reaches only members of its class, so the imported function is exposed here.
   */
  protected readonly showAsChecked = showAsChecked;
  protected readonly showsWeight = inject(SHOWS_WEIGHT);
}

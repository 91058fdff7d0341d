/*
 * Shows an account's name, number and value in one row, with today's change in percent where there
 * is one. It serves both as a row of its own and as the top row of the extended account cards.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { AccountModelService } from '../../shell';
import { FormatAmountPipe, InvestmentReturnComponent } from '../../kit';
import type { CustodyAccount, PoolAccount } from '../../gateway';

/** An account and its value in one row. */
@Component({
  selector: 'cx3-account-list-item-simple',
  imports: [AccountNumberPipe, FormatAmountPipe, InvestmentReturnComponent, KitItem, TranslatePipe],
  template: `
    <kit-item [selectable]="selectable()" [disclosure]="selectable() ? 'arrow-more' : undefined">
      <h3>{{ name() }}</h3>
      <p>{{ account().accountNumber | accountNumber }}</p>
      <div slot="end">
        <div class="kit-amount">{{ account().value | formatAmount }}</div>
        @if (account().returnTodayPercentage; as percentage) {
          <cx3-investment-return size="sm" [percentage]="percentage" />&ngsp;<small class="kit-text-sm">{{
            'account-list-item-descriptions.today' | translate
          }}</small>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountListItemSimpleComponent {
  private readonly accountModel = inject(AccountModelService);

  readonly account = input.required<CustodyAccount | PoolAccount>();
  /** Set to false if the row is part of a card that can be pressed. */
  readonly selectable = input(true);
  /**
   * The name comes from the account model rather than from the account's own field, and is worked
   * out again when the account changes.
   */
  protected readonly name = computed(() => this.accountModel.getName(this.account()));
}

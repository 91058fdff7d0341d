/*
 * Shows one row for the custody account and one for the cash account, each with the name, owner
 * and value of the account, or with a prompt to choose one. A click only emits an event. The
 * parent lets the customer choose and passes the new account back through the inputs, which is
 * what changes the row.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { TradedSecurity, TradingAccount, TradingCustodyAccount } from '../contract';
import { CustodyAccountValueComponent, TradingAccountValueComponent } from './account-values';

/** The custody account and the cash account of an order. The customer can change them. */
@Component({
  selector: 'cx3-trading-custody-and-accounts-picker-card',
  imports: [
    CustodyAccountValueComponent,
    KitCard,
    KitItem,
    KitSectionHeader,
    TradingAccountValueComponent,
    TranslatePipe,
  ],
  template: `
    @let arrow = disabled() ? undefined : 'arrow-more';
    <kit-section-header [title]="overrideTitle() || ('investment.trading.account-picker.title' | translate)" />
    <kit-card>
      @if (selectedCustodyAccount(); as account) {
        <kit-item
          data-testid="custody-account"
          [disabled]="disabled()"
          [selectable]="!disabled()"
          [disclosure]="arrow"
          (click)="selectCustodyAccount.emit()"
        >
          <h3>{{ account.accountName }}</h3>
          <p>{{ account.accountOwnerName }}</p>
          <cx3-custody-account-value slot="end" [account]="account" [security]="selectedSecurity()" />
        </kit-item>
      } @else {
        <kit-item selectable data-testid="custody-account" [disclosure]="arrow" (click)="selectCustodyAccount.emit()">
          <h3>{{ 'investment.trading.account-picker.choose-custody-account' | translate }}</h3>
        </kit-item>
      }
      @if (selectedTradingAccount(); as account) {
        <kit-item
          data-testid="trading-account"
          [disabled]="disabled()"
          [selectable]="!disabled()"
          [disclosure]="arrow"
          (click)="selectTradingAccount.emit()"
        >
          <h3>{{ account.accountName }}</h3>
          <p>{{ account.accountOwnerName }}</p>
          <cx3-trading-account-value slot="end" [account]="account" />
        </kit-item>
      } @else {
        <kit-item selectable data-testid="trading-account" [disclosure]="arrow" (click)="selectTradingAccount.emit()">
          <h3>{{ 'investment.trading.account-picker.choose-account' | translate }}</h3>
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCustodyAndAccountsPickerCardComponent {
  /**
   * Null and undefined both lead to the row with the prompt.
   */
  readonly selectedCustodyAccount = input<TradingCustodyAccount | null>();
  readonly selectedTradingAccount = input<TradingAccount | null>();
  /**
   * Is only handed on to the value of the custody account, so it has no effect until such an
   * account is selected.
   */
  readonly selectedSecurity = input<TradedSecurity | null>();
  /**
   * An empty text counts as missing here too, because the template falls back with `||` to the
   * translated title.
   */
  readonly overrideTitle = input<string>();
  /**
   * The transform lets a parent write the bare attribute `disabled`, which arrives as an empty
   * string and must count as true. It also removes the arrow from the rows.
   */
  readonly disabled = input(false, { transform: booleanAttribute });

  /**
   * Carries no value: the parent already knows the present account, since it passed it in.
   */
  readonly selectCustodyAccount = output();
  readonly selectTradingAccount = output();
}

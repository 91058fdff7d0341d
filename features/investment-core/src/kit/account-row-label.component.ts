/*
 * Shows the name of an account above its formatted value. The value is formatted once and used
 * twice: the plain amount is hidden from screen readers, and a second span puts it into a
 * translated sentence.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { AccountModelService, type NamedAccount } from '../shell';

/**
 * Adds only the value to what the name lookup needs, so different account types can share this
 * label.
 */
interface InvestmentAccount extends NamedAccount {
  value: Amount;
}

/** The name and value of an account, for a `kit-item`. */
@Component({
  selector: 'cx3-investment-account-row-label',
  imports: [AmountPipe, TranslatePipe],
  template: `
    @let value = investmentAccount().value | amount: { digitsInfo: '1.2-4', returnValueOnEmptyAmount: '-' };
    <h3>{{ name() }}</h3>
    <p class="kit-amount">
      <span aria-hidden="true">{{ value }}</span>
      <span class="kit-hidden">{{ 'investment.security-row.value' | translate: { value } }}</span>
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountRowLabelComponent {
  private readonly accountModel = inject(AccountModelService);

  readonly investmentAccount = input.required<InvestmentAccount>();
  /**
   * Resolved by the service from the whole account, and computed again when the input changes.
   */
  protected readonly name = computed(() => this.accountModel.getName(this.investmentAccount()));
}

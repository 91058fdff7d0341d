import { inject, Pipe, type PipeTransform } from '@angular/core';
import { AccountNumberPipe } from '@tx-q7700/corvelle-sdk';
import { AccountModelService } from '../../shell';
import type { CustodyAccount, PoolAccount } from '../../gateway';

/**
 * The number of an account, followed by the owner's name if the customer isn't the owner: "4217 1002003000 · Ingrid
 * Vestergaard".
 */
@Pipe({ name: 'accountLine' })
export class AccountLinePipe implements PipeTransform {
  private readonly accounts = inject(AccountModelService);
  private readonly numbers = new AccountNumberPipe();

  transform(account: CustodyAccount | PoolAccount): string {
    return [this.numbers.transform(account.accountNumber), this.accounts.getOwnerName(account)]
      .filter(Boolean)
      .join(' · ');
  }
}

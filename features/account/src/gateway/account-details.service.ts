import { inject, Injectable } from '@angular/core';
import {
  amount,
  HttpHeaderService,
  id,
  list,
  maybe,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import type { Account, AccountDetails, ShadowAccount } from './contract';

/** The gateway uses two names for each of these fields. */
type AccountAnswer = Omit<Account, 'showAmountAtDisposal' | 'transfersFromAllowed'> &
  Partial<
    Record<'showAmountAtDisposal' | 'showDisposalAmount' | 'transferFromAllowed' | 'transfersFromAllowed', boolean>
  >;

/** The id may be inside `accountNumber`, as in the list of all accounts. */
const shadowAccount: Read<ShadowAccount> = (value, place) => {
  const account = value as { accountNumber?: object } | null;
  return record<ShadowAccount>({ publicId: maybe(id), name: text })({ ...account?.accountNumber, ...account }, place);
};
const shadowAccounts = maybe(list(shadowAccount));
const accountAnswer = record<AccountAnswer>({
  name: text,
  balance: amount,
  // The list may be missing if the account has no shadow accounts.
  shadowAccounts: (value, place) => shadowAccounts(value ?? [], place),
});

const PATH = '/cvx/micro/accounts';

@Injectable({ providedIn: 'root' })
export class AccountDetailsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getAccount(publicId: string): Observable<Account> {
    return this.gateway
      .get(`${PATH}/{encodedPublicId}`, {
        headers: this.headers.getVersionHeader('1.0'),
        pathParams: { encodedPublicId: publicId },
      })
      .pipe(
        understand(accountAnswer),
        map((account) => ({
          ...account,
          publicId,
          showAmountAtDisposal: account.showAmountAtDisposal ?? !!account.showDisposalAmount,
          transfersFromAllowed: account.transfersFromAllowed ?? !!account.transferFromAllowed,
        })),
      );
  }

  getAccountDetails(publicId: string): Observable<AccountDetails> {
    return this.gateway.get(`${PATH}/{encodedPublicId}/details`, {
      headers: this.headers.getVersionHeader('6.0'),
      pathParams: { encodedPublicId: publicId },
    });
  }
}

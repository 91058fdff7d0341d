/*
 * Turns a chosen account into a public id and a navigation state, and then opens its transactions
 * in one of two ways. Within the accounts pages it remembers the state and goes to a route;
 * elsewhere it hands id and state to the transactions API. The map methods only build that state
 * and change nothing.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { type Amount, ApiAcquisitionService, PressService } from '@tx-q7700/corvelle-sdk';
import { TRANSACTIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KnownAccountsService } from '../../accounts';
import { Go } from '../../core/contract';
import type {
  AccountItem,
  AccountKey,
  AccountListItem,
  ShadowAccountItem,
  TransactionsNavigationState,
} from './account-list-item';

const START_PAGE = 'tmq/for-you';

/** Opens the transactions of an account. */
@Injectable({ providedIn: 'root' })
export class AccountListNavigationService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly known = inject(KnownAccountsService);
  private readonly location = inject(Location);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);

  /** Opens the account, or the shadow account whose id is given. */
  openAccountTransactionList(item: AccountListItem, shadowAccountPublicId?: string): Promise<void> {
    // The id of a shadow account wins over the id of the account it belongs to.
    const publicId = shadowAccountPublicId ?? item.accountNumber.publicId;
    if (item.type === 'ACCOUNT') return this.navigateToTransactionsList(publicId, this.mapAccount(item, publicId));
    const { accountNumber, name, balance } = item;
    // Without a balance the state is undefined, and the page opens with the id alone.
    return this.navigateToTransactionsList(publicId, balance && this.mapExternalAccount(accountNumber, name, balance));
  }

  async navigateToTransactionsList(publicId: string, state?: TransactionsNavigationState): Promise<void> {
    if (this.location.path().includes('accounts')) {
      // Has to happen before the dispatch, because the address carries only the public id and the
      // page may look for the account as soon as it opens.
      this.known.remember(state);
      const queryParams = { backUrl: `${START_PAGE}/accounts` };
      // Encoding keeps the id within one segment of the path: a/b becomes a%2Fb.
      const address = `${START_PAGE}/micro/transactions/${encodeURIComponent(publicId)}`;
      this.store.dispatch(Go.withUrl(address, { queryParams }));
      return;
    }
    const transactions = await this.presses.unlessCustomerLeft(this.apis.getApi(TRANSACTIONS_API));
    await transactions?.navigateToTransactions(publicId, START_PAGE, state);
  }

  /**
   * Describes the whole account even when a shadow account was chosen. For account A with shadow
   * account B and the public id B, accountId stays that of A, selected is false for A and true for
   * B. Optional flags become false when they are missing.
   */
  mapAccount(account: AccountItem, publicId: string): TransactionsNavigationState {
    return {
      accountId: account.accountNumber,
      name: account.name,
      balance: account.balance,
      isOverdraft: !!account.isOverdraft,
      disposalAmount: account.disposalAmount,
      showDisposalAmount: !!account.showAmountAtDisposal,
      selected: this.isSelectedAccount(account, publicId),
      transferFromAllowed: !!account.transfersFromAllowed,
      shadowAccounts: account.shadowAccounts?.map((each) => this.mapShadowAccount(each, publicId)),
      externalAccount: false,
    };
  }

  /**
   * Flattens the account number to its public id, which is all the state holds for a shadow
   * account.
   */
  mapShadowAccount(account: ShadowAccountItem, publicId: string) {
    const { accountNumber, name, balance, defaultShadowAccount } = account;
    const selected = this.isSelectedAccount(account, publicId);
    return { publicId: accountNumber.publicId, name, balance, selected, defaultShadowAccount };
  }

  /**
   * There are no shadow accounts to choose between here, so selected is true without a comparison.
   * Overdraft and transfers are fixed at false because external accounts have no such fields.
   */
  mapExternalAccount(accountId: AccountKey, name: string, balance: Amount): TransactionsNavigationState {
    return {
      accountId,
      name,
      balance,
      isOverdraft: false,
      showDisposalAmount: false,
      selected: true,
      transferFromAllowed: false,
      externalAccount: true,
    };
  }

  isSelectedAccount({ accountNumber }: { accountNumber: AccountKey }, publicId: string): boolean {
    return accountNumber.publicId === publicId;
  }
}

/*
 * Fetches the accounts for the start page in two separate requests: the list itself, and the
 * slower details of accounts in other banks. Each answer passes through readers built from the
 * small records at the top before subscribers get it. Both requests send the same version header.
 */
import { inject, Injectable } from '@angular/core';
import {
  amount,
  HttpHeaderService,
  id,
  list,
  maybe,
  needed,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { EarlyAnswers } from '../../core';
import type {
  AccountItem,
  AccountKey,
  AccountListItem,
  ExternalAccountItem,
  ShadowAccountItem,
} from './account-list-item';

const PATH = 'cvx/micro/accounts/frontpage';
const accountNumber = record<AccountKey>({ publicId: id });
const account = record<AccountItem>({
  accountNumber,
  name: text,
  balance: amount,
  shadowAccounts: maybe(list(record<ShadowAccountItem>({ accountNumber, name: text, balance: amount }))),
});
const externalAccount = record<ExternalAccountItem>({ accountNumber, name: text, balance: maybe(amount) });
/**
 * Chooses the reader by the type in the raw value. The optional chaining lets a null entry through
 * to the account reader instead of throwing here, and so does an entry with an unknown type.
 */
const item: Read<AccountListItem> = (value, place) =>
  (value as AccountListItem | null)?.type === 'EXTERNAL_ACCOUNT'
    ? externalAccount(value, place)
    : account(value, place);

@Injectable({ providedIn: 'root' })
export class AccountListHttpService {
  private readonly early = inject(EarlyAnswers);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  fetchAccountList(): Observable<readonly AccountListItem[]> {
    const address = `${PATH}/accountlist`;
    const request = this.gateway.get(address, { headers: this.headers }).pipe(understand(needed(list(item))));
    // The address serves as the key for the early answer, so it has to be the same string that the
    // request uses.
    return this.early.reuse(address, request);
  }

  /** Loads the balance and status of accounts in other banks. This takes longer than the list itself. */
  fetchExternalAccountDetails(): Observable<readonly ExternalAccountItem[]> {
    // The record names no account name, unlike the one for the list, so these items add to the
    // listed accounts and cannot replace them.
    return this.gateway
      .get(`${PATH}/external-accounts`, { headers: this.headers })
      .pipe(understand(list(record<ExternalAccountItem>({ accountNumber, balance: maybe(amount) }))));
  }
}

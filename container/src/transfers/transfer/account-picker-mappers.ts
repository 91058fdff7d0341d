/*
 * Turns account records into picker rows for the payer or the destination, and a picked row back
 * into the key that names the payer. Both kinds of list build their rows with `mapAccount` and
 * `mapShadowAccounts`. The choice is marked on one level: on the account, or on its shadow account
 * if the key has a `shadowAccountId`.
 */
import { Injectable } from '@angular/core';
import type { PickedAccount, PickerAccount } from '../../accounts';
import { isSameAccount } from './contract';
import type { AccountRecord, SourceAccountKey } from './records';

// These functions convert accounts for the account picker.

export const toSourceAccountKey = ({ selectedAccount, selectedShadowAccount }: PickedAccount): SourceAccountKey => ({
  regNo: selectedAccount.regNo ?? '',
  accountNo: selectedAccount.accountNo ?? '',
  ...(selectedShadowAccount && { shadowAccountId: selectedShadowAccount.id }),
});

export function mapSourceAccountsToPickerAccounts(
  accounts: readonly AccountRecord[],
  key: SourceAccountKey | undefined,
): PickerAccount[] {
  return accounts.map((account) => {
    // Leading zeros don't matter here: "0123" matches "123".
    const isIt = !!key && isSameAccount(account.id, key);
    const shadowAccounts = mapShadowAccounts(account, isIt ? key.shadowAccountId : undefined);
    return {
      ...mapAccount(account),
      selected: isIt && !key.shadowAccountId,
      ...(shadowAccounts.length ? { shadowAccounts } : {}),
    };
  });
}

/** Removes the account or shadow account that pays from the list, because it can't pay itself. */
export const withoutPayer = (accounts: readonly AccountRecord[], payer: SourceAccountKey | undefined) =>
  accounts.flatMap((account) => {
    if (!payer || !isSameAccount(account.id, payer)) return account;
    // If the account itself pays, `shadowAccountId` is undefined and all its shadow accounts stay.
    // With shadow accounts 1 and 2 and payer 1, the account stays with only 2; with 1 alone, the
    // empty array makes `flatMap` drop the account.
    const others = account.shadowAccounts?.filter(({ id }) => id.id !== payer.shadowAccountId) ?? [];
    return others.length ? { ...account, shadowAccounts: others } : [];
  });

@Injectable({ providedIn: 'root' })
export class DestinationAccountPickerMapper {
  mapDestinationAccountsToAccountPickerAccounts(
    accounts: readonly AccountRecord[] | undefined,
    selected: Partial<SourceAccountKey> | undefined,
  ): (PickerAccount & { readonly showAmountAtDisposal?: boolean })[] {
    return (accounts ?? []).map((account) => {
      // Compares the texts exactly, so "0123" and "123" differ here, unlike in `isSameAccount`.
      const isIt = account.id.regNo === selected?.regNo && account.id.accountNo === selected.accountNo;
      return {
        ...toPickerAccount(account, isIt ? selected.shadowAccountId : undefined),
        ...(isIt && !selected.shadowAccountId ? { selected: true } : {}),
      };
    });
  }
}

export const toPickerAccount = (account: AccountRecord, selectedPartId?: string) => ({
  ...mapAccount(account),
  showAmountAtDisposal: account.showAmountAtDisposal,
  shadowAccounts: mapShadowAccounts(account, selectedPartId),
});

function mapAccount(account: AccountRecord): PickerAccount {
  // Without a `disposalAmount` the balance counts as available; a disposal amount of 0 is kept.
  const { id, name, balance, disposalAmount, isOverdraft, isOwnAccount, accountOwnerName } = account;
  return {
    regNo: id.regNo,
    accountNo: id.accountNo,
    publicId: id.publicId,
    name,
    balance: {
      balanceAccount: balance.amount,
      availableBalance: (disposalAmount ?? balance).amount,
      overdraft: isOverdraft,
    },
    currency: balance.currencyCode,
    ownerName: isOwnAccount ? '' : accountOwnerName,
  };
}

/**
 * Spreading `id` puts its fields on the row itself, where `toSourceAccountKey` reads them. Without
 * a `selectedId` no row is selected.
 */
const mapShadowAccounts = ({ shadowAccounts = [] }: AccountRecord, selectedId?: string) =>
  shadowAccounts.map(({ id, name, balance }) => ({
    ...id,
    name,
    balance: balance.amount,
    selected: id.id === selectedId,
  }));

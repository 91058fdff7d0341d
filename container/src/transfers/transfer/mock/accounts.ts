/*
 * Builds the account lists of the simulated bank from the visible mock accounts of a request.
 * `toRecord` gives each account the shape that transfers use, and `transferAccountsMock` offers
 * the results as sources or as destinations. The picker list and both response bodies are derived
 * from the sources, so a change to the `transferFromAllowed` filter reaches them too.
 */
import { accountsOf, disposalOf, type MockAccount } from '@tx-q7700/corvelle-sdk/mock';
import type { PickerAccount } from '../../../accounts';
import type { MockRequestInfo } from '../../../mock/contract';
import type { AccountRecord, SourceAccounts } from '../records';

const shown = (info: MockRequestInfo) => accountsOf(info).filter(({ isVisible }) => isVisible);

function toRecord(account: MockAccount): AccountRecord {
  const { publicId, regNo, accountNo, name, balance, currencyCode, ownerName, credit = 0 } = account;
  // A missing `credit` counts as 0. With a credit of 5000, a balance of -4000 is no overdraft but
  // -6000 is. Hidden shadow accounts are dropped before the numbering, so the ids run from "1"
  // without gaps.
  return {
    id: { publicId, regNo, accountNo },
    name,
    balance: { amount: balance, currencyCode },
    disposalAmount: { amount: disposalOf(account) },
    isOverdraft: balance < -credit,
    isOwnAccount: !ownerName,
    accountOwnerName: ownerName ?? '',
    showAmountAtDisposal: false,
    shadowAccounts: account.shadowAccounts
      .filter(({ isVisible }) => isVisible)
      .map((part, index) => ({
        id: { id: `${index + 1}`, publicId: part.publicId },
        name: part.name,
        balance: { amount: part.balance },
      })),
  };
}

/** The accounts that the customer can transfer from and to. */
export const transferAccountsMock = {
  sources: (info: MockRequestInfo): AccountRecord[] =>
    shown(info)
      .filter(({ transferFromAllowed }) => transferFromAllowed)
      .map(toRecord),
  // `transferFromAllowed` isn't checked here, so an account that can't send money can still
  // receive it.
  destinations: (info: MockRequestInfo): AccountRecord[] => shown(info).map(toRecord),
};

/** The accounts that can pay bills and direct debits. */
export const payingAccounts = (info: MockRequestInfo): PickerAccount[] =>
  transferAccountsMock.sources(info).map((account) => ({
    ...account.id,
    ownerRef: 1,
    name: account.name,
    ownerName: account.accountOwnerName,
    currency: account.balance.currencyCode,
    balance: {
      balanceAccount: account.balance.amount,
      availableBalance: (account.disposalAmount ?? account.balance).amount,
      overdraft: account.isOverdraft,
    },
    shadowAccounts: account.shadowAccounts?.map(({ id, name, balance }) => ({ ...id, name, balance: balance.amount })),
  }));

export function sourceAccounts(info: MockRequestInfo): { body: SourceAccounts } {
  const availableAccounts = transferAccountsMock.sources(info);
  // Needs at least one source account, because the first one becomes the default. The null means
  // that the default is the whole account and not a part of it.
  const defaultAccount = {
    hasDefault: true,
    defaultPublicId: availableAccounts[0].id.publicId,
    defaultShadowAccountPublicId: null,
  };
  return { body: { availableAccounts, defaultAccount } };
}

/** Returns accounts of which the default one is a part of another account (a "shadow account"). */
export function sourceAccountsWithDefaultPart(info: MockRequestInfo): { body: SourceAccounts } {
  const availableAccounts = transferAccountsMock.sources(info);
  // An empty `shadowAccounts` has length 0 and is passed over. If no account has parts, the first
  // account is the default.
  const account = availableAccounts.find(({ shadowAccounts }) => shadowAccounts?.length) ?? availableAccounts[0];
  const defaultAccount = {
    hasDefault: true,
    defaultPublicId: account.id.publicId,
    defaultShadowAccountPublicId: account.shadowAccounts?.at(0)?.id.publicId ?? '',
  };
  return { body: { availableAccounts, defaultAccount } };
}

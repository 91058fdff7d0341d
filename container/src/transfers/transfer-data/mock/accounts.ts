/*
 * Builds the mock answers about the accounts between which money can be transferred. Visible
 * accounts are turned into records whose balances take the payments made so far into account, and
 * the two exported functions add a default to the list of sources. Both fall back on the first
 * source, so the mock data needs at least one visible account that allows transfers from it.
 */
import { ownAccounts } from '../../../accounts/mock/account-answers';
import type { MockAccount } from '../../../accounts/mock/accounts';
import { balanceAfterPayments } from '../../../accounts/mock/payments';
import type { MockRequestInfo } from '../../../mock/contract';
import type { AccountRecord, SourceAccounts } from '../records';

const shown = (info: MockRequestInfo) => ownAccounts(info).filter(({ isVisible }) => isVisible);

/**
 * Parts are numbered from `1` after the hidden ones have been left out. The `id` of a part thus
 * depends on which parts are visible, while its `publicId` stays the same.
 */
function toRecord(info: MockRequestInfo, account: MockAccount): AccountRecord {
  const { publicId, regNo, accountNo, name, currencyCode, ownerName, credit = 0 } = account;
  // Serves the account and its parts alike; a part has no currency of its own here and takes that
  // of its account.
  const balanceOf = (each: { publicId: string; balance: number }) =>
    balanceAfterPayments(info, each.publicId, { amount: each.balance, currencyCode });
  // The credit counts as money at disposal. With a credit of 500, a balance of -200 leaves 300 and
  // is no overdraft; a balance of -600 gives -100 and is one.
  const balance = balanceOf(account);
  return {
    id: { publicId, regNo, accountNo },
    name,
    balance,
    disposalAmount: { amount: balance.amount + credit },
    isOverdraft: balance.amount < -credit,
    isOwnAccount: !ownerName,
    accountOwnerName: ownerName ?? '',
    showAmountAtDisposal: false,
    shadowAccounts: account.shadowAccounts
      .filter(({ isVisible }) => isVisible)
      .map((part, index) => ({
        id: { id: `${index + 1}`, publicId: part.publicId },
        name: part.name,
        balance: { amount: balanceOf(part).amount },
      })),
  };
}

/** Between which accounts the customer can transfer. */
export const transferAccountsMock = {
  sources: (info: MockRequestInfo): AccountRecord[] =>
    shown(info)
      .filter(({ transferFromAllowed }) => transferFromAllowed)
      .map((account) => toRecord(info, account)),
  // Unlike the sources, these include accounts that money can't be transferred from.
  destinations: (info: MockRequestInfo): AccountRecord[] => shown(info).map((account) => toRecord(info, account)),
};

export function sourceAccounts(info: MockRequestInfo): { body: SourceAccounts } {
  const availableAccounts = transferAccountsMock.sources(info);
  const defaultAccount = {
    hasDefault: true,
    defaultPublicId: availableAccounts[0].id.publicId,
    defaultShadowAccountPublicId: null,
  };
  return { body: { availableAccounts, defaultAccount } };
}

/** The default is a part of an account. */
export function sourceAccountsWithDefaultPart(info: MockRequestInfo): { body: SourceAccounts } {
  const availableAccounts = transferAccountsMock.sources(info);
  // An empty list of parts has length 0 and is passed over like a missing one. If no source has a
  // visible part, the first source becomes the default.
  const account = availableAccounts.find(({ shadowAccounts }) => shadowAccounts?.length) ?? availableAccounts[0];
  const defaultAccount = {
    hasDefault: true,
    defaultPublicId: account.id.publicId,
    defaultShadowAccountPublicId: account.shadowAccounts?.at(0)?.id.publicId ?? '',
  };
  return { body: { availableAccounts, defaultAccount } };
}

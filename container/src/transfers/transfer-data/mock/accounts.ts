import { mockAccounts } from '../../../accounts/mock/accounts';
import type { MockRequestInfo } from '../../../mock/contract';
import type { AccountRecord, SourceAccounts } from '../records';

const shown = mockAccounts.filter(({ isVisible }) => isVisible);

const toRecord = (account: (typeof mockAccounts)[number]): AccountRecord => ({
  id: { publicId: account.publicId, regNo: account.regNo, accountNo: account.accountNo },
  name: account.name,
  balance: { amount: account.balance, currencyCode: account.currencyCode },
  disposalAmount: { amount: account.balance + (account.credit ?? 0) },
  isOverdraft: account.balance < -(account.credit ?? 0),
  isOwnAccount: !account.ownerName,
  accountOwnerName: account.ownerName ?? '',
  showAmountAtDisposal: false,
  shadowAccounts: account.shadowAccounts
    .filter(({ isVisible }) => isVisible)
    .map(({ publicId, name, balance }, index) => ({
      id: { id: `${index + 1}`, publicId },
      name,
      balance: { amount: balance },
    })),
});

/** Between which accounts the customer can transfer. */
export const transferAccountsMock = {
  sources: (_info?: MockRequestInfo): AccountRecord[] =>
    shown.filter(({ transferFromAllowed }) => transferFromAllowed).map(toRecord),
  destinations: (_info?: MockRequestInfo): AccountRecord[] => shown.map(toRecord),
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
  const account = availableAccounts.find(({ shadowAccounts }) => shadowAccounts?.length) ?? availableAccounts[0];
  const defaultAccount = {
    hasDefault: true,
    defaultPublicId: account.id.publicId,
    defaultShadowAccountPublicId: account.shadowAccounts?.at(0)?.id.publicId ?? '',
  };
  return { body: { availableAccounts, defaultAccount } };
}

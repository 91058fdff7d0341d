/*
 * Answers the requests about accounts from the simulated bank's records. Reading handlers find the
 * records and reshape them, with factsOf supplying what the list and the single account share. The
 * handlers that rename or add a part change the object that findAccount returns, so they rely on
 * getting the stored record and not a copy. Reading one account answers 404 for an unknown id; the
 * renaming handlers answer 204 all the same.
 */
import {
  allAccountsOf,
  arrangeAccounts,
  customerOf,
  disposalOf,
  findAccount,
  isExternal,
  type MockAccount,
} from '@tx-q7700/corvelle-sdk/mock';
import type { CreatedMockResponse, MockRequestInfo } from '../../mock/contract';
import type { Amount } from '../contract';
import { createReservedTransactions } from './transactions';

const money = (amount: number, currencyCode = 'DKK'): Amount => ({ amount, currencyCode });
const hasId = (id: string) => (each: { publicId: string }) => each.publicId === id;
/** Returns the account's id from the address of the request. */
const idOf = ({ url }: MockRequestInfo) =>
  decodeURIComponent(/\/accounts\/(?:shadowaccount\/)?([^/?]+)/.exec(url)?.[1] ?? '');

/** The fields that all answers about an account have in common. */
function factsOf(account: MockAccount) {
  const { regNo, accountNo, balance, credit, currencyCode, shadowAccounts } = account;
  // Without credit an account is overdrawn as soon as its balance is negative; with a credit of
  // 10000, -9999 is still within it and -10001 is not. A credit of 0 counts as none, so no
  // disposal amount is given.
  return {
    accountNumberForDisplay: `${regNo} ${accountNo}`,
    balance: money(balance, currencyCode),
    isOverdraft: balance < -(credit ?? 0),
    showAmountAtDisposal: !!credit,
    disposalAmount: credit ? money(disposalOf(account), currencyCode) : undefined,
    transfersFromAllowed: account.transferFromAllowed,
    shadowAccounts: shadowAccounts.map((part) => ({ ...part, balance: money(part.balance, currencyCode) })),
  };
}

/** Returns an account or shadow account. Like the bank, it doesn't say which of the two it is, nor in which bank. */
export function accountRecord(info: MockRequestInfo, publicId: string) {
  const external = allAccountsOf(info).filter(isExternal).find(hasId(publicId));
  if (external) {
    // A missing balance becomes 0 here, while readExternalAccounts leaves it undefined.
    const { name, accountNo, balance = 0 } = external;
    return { name, accountNumberForDisplay: accountNo, balance: money(balance) };
  }
  const { main, part } = findAccount(info, publicId);
  // readAccount turns this into a 404; other callers have to expect undefined.
  if (!main) return undefined;
  // No ownerName means that the account is the customer's own, so the customer's name is filled
  // in.
  const { regNo, accountNo, name, ownerName = customerOf(info).name } = main;
  const facts = factsOf(main);
  // The sign is turned below: -250 is answered as 250, and zero or a missing amount as null.
  const { amount: reserved } = createReservedTransactions(info, publicId).amount as Partial<Amount>;
  // The IBAN check digits are 98 minus the remainder by 97, with DK written as 1320 and 00 in
  // their own place. With 4 and 10 digits before that, the number has 20 digits, more than a plain
  // number holds exactly, hence BigInt. For 7065 and 0001035364 the remainder is 68, which gives
  // DK30. A result below 10 gets a leading zero.
  const checkDigits = 98n - (BigInt(`${regNo}${accountNo}132000`) % 97n);
  // The part is spread last to replace name and balance; number, IBAN and owner remain those of
  // the main account.
  return {
    ...facts,
    name,
    ownerName,
    reservedAmount: reserved ? money(-reserved) : null,
    iban: `DK${checkDigits.toString().padStart(2, '0')}${regNo}${accountNo}`.replace(/.{4}(?=.)/g, '$& '),
    swift: 'EXMPDK22',
    ...(part && { name: part.name, balance: money(part.balance, main.currencyCode) }),
  };
}

export function readAccount(info: MockRequestInfo): CreatedMockResponse {
  const body = accountRecord(info, idOf(info));
  return body ? { body } : { status: 404, body: { messageId: 'error.general', status: 404, detail: 'not found' } };
}

export function readDetails(info: MockRequestInfo): CreatedMockResponse {
  // An unknown id, no credit and a credit of 0 lead alike to a drawRight of null.
  const { credit } = findAccount(info, idOf(info)).main ?? {};
  return { body: { accountUsages: { canHaveShadowAccounts: true }, drawRight: credit ? money(credit) : null } };
}

/** The accounts as the start page lists them. */
export const readAccounts = (info: MockRequestInfo): CreatedMockResponse => ({
  body: allAccountsOf(info).map((each) => {
    const { publicId, name, isVisible } = each;
    if (isExternal(each)) {
      const { accountNo, bankName } = each;
      const type = 'EXTERNAL_ACCOUNT';
      return { type, accountNumber: { publicId }, accountNumberForDisplay: accountNo, name, bankName, isVisible };
    }
    const { regNo, accountNo, ownerName } = each;
    const facts = factsOf(each);
    // The later shadowAccounts, with accountNumber added, replaces the one from factsOf.
    return {
      ...facts,
      type: 'ACCOUNT',
      accountNumber: { publicId, regNo, accountNo },
      name,
      isVisible,
      isOwnAccount: !ownerName,
      ownerName,
      shadowAccounts: facts.shadowAccounts.map((part) => ({ ...part, accountNumber: { publicId: part.publicId } })),
    };
  }),
});

/** Status and balance of accounts in other banks come in a separate, slower answer. */
export const readExternalAccounts = (info: MockRequestInfo): CreatedMockResponse => ({
  body: allAccountsOf(info)
    .filter(isExternal)
    .map(({ publicId, accountNo, name, bankName, status, balance }) => ({
      type: 'EXTERNAL_ACCOUNT',
      accountNumber: { publicId },
      accountNumberForDisplay: accountNo,
      name,
      bankName,
      status,
      balance: balance === undefined ? undefined : money(balance),
    })),
});

// --- What the customer changes ------------------------------------------------------------------------------------------

interface Setting {
  readonly id: string;
  readonly isVisible: boolean;
  readonly shadowAccounts?: readonly Setting[];
}

export const readSettings = (info: MockRequestInfo): CreatedMockResponse => ({
  body: allAccountsOf(info).map((each) => {
    const { publicId: id, name, isVisible } = each;
    if (isExternal(each)) {
      return { id, name, isVisible, isOwnAccount: true, externalAccount: { bankName: each.bankName } };
    }
    const shadowAccounts = each.shadowAccounts.map((part) => ({
      id: part.publicId,
      name: part.name,
      isVisible: part.isVisible,
      isOwnAccount: true,
    }));
    return { id, name, isVisible, isOwnAccount: !each.ownerName, ownerName: each.ownerName, shadowAccounts };
  }),
});

/** Puts the accounts into the order of the settings. */
const arrange = <T extends { publicId: string }>(accounts: readonly T[], settings: readonly Setting[]): T[] =>
  settings.flatMap(({ id, isVisible, shadowAccounts }) =>
    accounts.filter(hasId(id)).map((account) => ({
      ...account,
      isVisible,
      ...('shadowAccounts' in account && {
        shadowAccounts: arrange(account.shadowAccounts as { publicId: string }[], shadowAccounts ?? []),
      }),
    })),
  );

export function writeSettings(info: MockRequestInfo): CreatedMockResponse {
  // The body is taken as the complete new order: an account or shadow account that it doesn't name
  // is dropped, and an id without an account is skipped. For accounts A, B and C, the settings B,
  // A leave B, A.
  arrangeAccounts(info, arrange(allAccountsOf(info), info.req.body as Setting[]));
  // Read after arranging, so the answer shows the new order.
  return readSettings(info);
}

/** Only the owner may rename an account. */
export const mayRename = (info: MockRequestInfo): CreatedMockResponse => ({
  body: { editNameAllowed: !findAccount(info, idOf(info)).main?.ownerName },
});

export function rename(info: MockRequestInfo): CreatedMockResponse {
  const { name } = info.req.body as { name: string };
  // For an unknown id the name lands on a throwaway object.
  Object.assign(findAccount(info, idOf(info)).main ?? {}, { name });
  return { status: 204, body: '' };
}

export function renamePart(info: MockRequestInfo): CreatedMockResponse {
  const { shadowAccountName: name } = info.req.body as { shadowAccountName: string };
  // The id in this address is that of the part, not of its account.
  Object.assign(findAccount(info, idOf(info)).part ?? {}, { name });
  return { status: 204, body: '' };
}

export function createPart(info: MockRequestInfo): CreatedMockResponse {
  const parts = findAccount(info, idOf(info)).main?.shadowAccounts;
  const { shadowAccountName: name } = info.req.body as { shadowAccountName: string };
  // The id follows from the name: "Ferie" becomes "part-Ferie".
  const publicId = `part-${name}`;
  parts?.push({ publicId, name, balance: 0, isVisible: true, defaultShadowAccount: false });
  return { body: { publicId } };
}

import { Injectable, signal } from '@angular/core';
import { amount, id, list, maybe, record, text } from '@tx-q7700/corvelle-sdk';
import type { Account, Amount } from '../contract';
import type { ListedAccount } from '../requests/answers';
import type { SwitcherAccount } from './account-switcher.component';

interface KnownShadowAccount {
  readonly publicId: string;
  readonly name: string;
  readonly balance: Amount;
  readonly defaultShadowAccount?: boolean;
}

/** A main account with its shadow accounts. The page may show any of them. */
interface KnownAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly balance: Amount;
  readonly isOverdraft?: boolean;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly transferFromAllowed?: boolean;
  readonly externalAccount?: boolean;
  readonly shadowAccounts: readonly KnownShadowAccount[];
}

const readShadowAccounts = maybe(list(record<KnownShadowAccount>({ publicId: id, name: text, balance: amount })));
/** Other pages pass accounts in different forms, so the fields are checked first. */
const readKnownAccount = maybe(
  record<KnownAccount>({
    accountId: record<KnownAccount['accountId']>({ publicId: id }),
    name: text,
    balance: amount,
    shadowAccounts: (value, place) => readShadowAccounts(value, place) ?? [],
  }),
);

/**
 * Remembers accounts that pages have loaded, so that the next page can show them at once. It ends with the session; the
 * browser's history would keep them longer.
 */
@Injectable({ providedIn: 'root' })
export class KnownAccountsService {
  private readonly accounts = signal<readonly KnownAccount[]>([]);

  /** Returns the account with this id, or the one that has a shadow account with this id. */
  find(publicId: string): KnownAccount | undefined {
    return this.accounts().find(
      ({ accountId, shadowAccounts }) =>
        accountId.publicId === publicId || shadowAccounts.some((part) => part.publicId === publicId),
    );
  }

  remember(account: unknown): void {
    this.keep(readKnownAccount(account, 'account'));
  }

  /** Remembers all accounts of the start page's list, and returns the one to show. */
  findListed(publicId: string, accounts: readonly ListedAccount[]): Account | undefined {
    accounts.forEach((account) => this.keep(toKnownAccount(account)));
    const main = this.find(publicId);
    return main && toAccount(main, publicId);
  }

  /** Remembers what the bank has just sent about an account. */
  updateAccount(account: Account): void {
    this.keep(toMainAccount(account, this.find(account.publicId)));
  }

  private keep(account: KnownAccount | undefined): void {
    if (!account) return;
    const { publicId } = account.accountId;
    this.accounts.update((accounts) => [account, ...accounts.filter((each) => each.accountId.publicId !== publicId)]);
  }
}

/** Returns the account, or its shadow account with this id, in the form that the page shows. */
export function toAccount(main: KnownAccount, publicId: string): Account {
  const { externalAccount, shadowAccounts, ...account } = main;
  const part = shadowAccounts.find((each) => each.publicId === publicId);
  return {
    transferFromAllowed: main.transferFromAllowed,
    isExternalAccount: !!externalAccount,
    isShadowAccount: !!part,
    shadowAccounts,
    ...(part ? { ...part, mainAccountName: main.name } : { ...account, publicId }),
  };
}

function toKnownAccount({ accountNumber, type, shadowAccounts = [], ...account }: ListedAccount): KnownAccount {
  return {
    ...account,
    accountId: accountNumber,
    showDisposalAmount: account.showAmountAtDisposal,
    transferFromAllowed: account.transfersFromAllowed,
    externalAccount: type === 'EXTERNAL_ACCOUNT',
    shadowAccounts: shadowAccounts.map((part) => ({ ...part, publicId: part.accountNumber.publicId })),
  };
}

/**
 * Returns the shown account. If it is a shadow account, updates it in its `known` main account: what it says about the
 * other shadow accounts may be older.
 */
function toMainAccount(shown: Account, known: KnownAccount | undefined): KnownAccount | undefined {
  const { publicId, isExternalAccount: externalAccount, isShadowAccount, shadowAccounts = [], ...account } = shown;
  if (isShadowAccount !== false) {
    const { name, balance } = account;
    const update = (part: KnownShadowAccount) => (part.publicId === publicId ? { ...part, name, balance } : part);
    return known && { ...known, shadowAccounts: known.shadowAccounts.map(update) };
  }
  return { ...account, accountId: { publicId }, externalAccount, shadowAccounts };
}

/** Converts an account for the drawer that switches between it and its shadow accounts. */
export function toSwitcherAccount(main: KnownAccount, shownPublicId: string): SwitcherAccount {
  const isShown = (publicId: string) => publicId === shownPublicId;
  return {
    ...main,
    selected: isShown(main.accountId.publicId),
    shadowAccounts: main.shadowAccounts.map((part) => ({ ...part, selected: isShown(part.publicId) })),
  };
}

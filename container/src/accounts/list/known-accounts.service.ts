import { Injectable, signal } from '@angular/core';
import { amount, id, list, maybe, record, text } from '@tx-q7700/corvelle-sdk';
import type { Account, Amount } from '../contract';
import type { ListedAccount } from '../requests/answers';
import type { SwitcherAccount } from './account-switcher.component';

interface KnownPart {
  readonly publicId: string;
  readonly name: string;
  readonly balance: Amount;
  readonly defaultShadowAccount?: boolean;
}

/** A main account with its parts: any of them may be the one to show. */
interface KnownAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly balance: Amount;
  readonly isOverdraft?: boolean;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly transferFromAllowed?: boolean;
  readonly externalAccount?: boolean;
  readonly shadowAccounts: readonly KnownPart[];
}

const readParts = maybe(list(record<KnownPart>({ publicId: id, name: text, balance: amount })));
/** Pages hand on what they have read, in whichever form. */
const readKnownAccount = maybe(
  record<KnownAccount>({
    accountId: record<KnownAccount['accountId']>({ publicId: id }),
    name: text,
    balance: amount,
    shadowAccounts: (value, place) => readParts(value, place) ?? [],
  }),
);

/**
 * What pages have shown of accounts, so that the next one shows it at once. It ends with the session, as the browser's
 * history would not.
 */
@Injectable({ providedIn: 'root' })
export class KnownAccountsService {
  private readonly accounts = signal<readonly KnownAccount[]>([]);

  /** The account with this id, or the one that it is a part of. */
  find(publicId: string): KnownAccount | undefined {
    return this.accounts().find(
      ({ accountId, shadowAccounts }) =>
        accountId.publicId === publicId || shadowAccounts.some((part) => part.publicId === publicId),
    );
  }

  remember(told: unknown): void {
    this.keep(readKnownAccount(told, 'account'));
  }

  /** Keeps what the start page would list, and gives the account to show. */
  findListed(publicId: string, accounts: readonly ListedAccount[]): Account | undefined {
    accounts.forEach((account) => this.keep(toKnownAccount(account)));
    const main = this.find(publicId);
    return main && toAccount(main, publicId);
  }

  /** Keeps what the bank has just told of the account. */
  learn(account: Account): void {
    this.keep(toMainAccount(account, this.find(account.publicId)));
  }

  private keep(account: KnownAccount | undefined): void {
    if (!account) return;
    const { publicId } = account.accountId;
    this.accounts.update((accounts) => [account, ...accounts.filter((each) => each.accountId.publicId !== publicId)]);
  }
}

/** The account to show. */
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

/** Finds the main account of the one that is shown; nothing while nobody has told whether that is a part. */
function toMainAccount(shown: Account, known: KnownAccount | undefined): KnownAccount | undefined {
  const { publicId, isExternalAccount: externalAccount, isShadowAccount, shadowAccounts = [], ...account } = shown;
  if (isShadowAccount !== false) return known && { ...known, shadowAccounts };
  return { ...account, accountId: { publicId }, externalAccount, shadowAccounts };
}

/** For the drawer that leads from an account to its parts and back. */
export function toSwitcherAccount(main: KnownAccount, shownPublicId: string): SwitcherAccount {
  const isShown = (publicId: string) => publicId === shownPublicId;
  return {
    ...main,
    selected: isShown(main.accountId.publicId),
    shadowAccounts: main.shadowAccounts.map((part) => ({ ...part, selected: isShown(part.publicId) })),
  };
}

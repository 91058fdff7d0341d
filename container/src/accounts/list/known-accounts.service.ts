import { Injectable, signal } from '@angular/core';
import { amount, list, maybe, record, text } from '@tx-q7700/corvelle-sdk';
import type { Account, Amount } from '../contract';
import type { SwitcherAccount } from './account-switcher.component';

interface KnownPart {
  readonly publicId: string;
  readonly name: string;
  readonly balance: Amount;
  readonly defaultShadowAccount?: boolean;
}

/** A main account with its parts: any of them may be the one to show. */
interface KnownAccount {
  readonly accountId: { readonly publicId: string; readonly regNo?: string; readonly accountNo?: string };
  readonly name: string;
  readonly balance: Amount;
  readonly isOverdraft?: boolean;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly transferFromAllowed?: boolean;
  readonly externalAccount?: boolean;
  readonly shadowAccounts: readonly KnownPart[];
}

/** Pages hand on what they have read, in whichever form. */
const readKnownAccount = maybe(
  record<KnownAccount>({
    accountId: record<KnownAccount['accountId']>({ publicId: text }),
    name: text,
    balance: amount,
    shadowAccounts: list(record<KnownPart>({ publicId: text, name: text, balance: amount })),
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
    const account = readKnownAccount(told, 'account');
    if (!account) return;
    const { publicId } = account.accountId;
    this.accounts.update((accounts) => [account, ...accounts.filter((each) => each.accountId.publicId !== publicId)]);
  }

  /** Keeps what the bank has just told of the account. */
  learn(account: Account): void {
    this.remember(toMainAccount(account, this.find(account.publicId)));
  }
}

/** The account to show. */
export function toAccount(main: KnownAccount, publicId: string): Account {
  const { accountId, externalAccount, shadowAccounts, ...account } = main;
  const part = shadowAccounts.find((each) => each.publicId === publicId);
  return {
    regNo: accountId.regNo,
    accountNo: accountId.accountNo,
    transferFromAllowed: main.transferFromAllowed,
    isExternalAccount: !!externalAccount,
    hasShadowAccounts: shadowAccounts.length > 0,
    shadowAccounts,
    ...(part ? { ...part, isShadowAccount: true, mainAccountName: main.name } : { ...account, publicId }),
  };
}

/** Finds the main account of the one that is shown; nothing when that is a part and nobody has told whose. */
function toMainAccount(shown: Account, known: KnownAccount | undefined): KnownAccount | undefined {
  const { publicId, isExternalAccount, shadowAccounts = [], ...account } = shown;
  const parts = shadowAccounts.map(({ name, balance, defaultShadowAccount, ...part }) => ({
    publicId: part.publicId,
    name,
    balance,
    defaultShadowAccount,
  }));
  if (shown.isShadowAccount) return known && { ...known, shadowAccounts: parts };
  const { regNo, accountNo, name, balance, isOverdraft, disposalAmount, showDisposalAmount } = account;
  return {
    accountId: { publicId, regNo, accountNo },
    name,
    balance,
    isOverdraft,
    disposalAmount,
    showDisposalAmount,
    transferFromAllowed: account.transferFromAllowed,
    externalAccount: isExternalAccount,
    shadowAccounts: parts,
  };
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

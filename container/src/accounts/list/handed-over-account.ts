import type { Account, Amount } from '../contract';
import type { SwitcherAccount } from './account-switcher.component';

/** A main account with its parts, as one page hands it to the next: any of them may be the one to show. */
export interface HandedOverAccount {
  readonly accountId: { readonly publicId: string; readonly regNo?: string; readonly accountNo?: string };
  readonly name: string;
  readonly balance: Amount;
  readonly isOverdraft?: boolean;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount?: boolean;
  readonly transferFromAllowed?: boolean;
  readonly externalAccount?: boolean;
  readonly shadowAccounts?: readonly {
    readonly publicId: string;
    readonly name: string;
    readonly balance: Amount;
    readonly defaultShadowAccount?: boolean;
  }[];
}

export const isHandedOverAccount = (state: unknown): state is HandedOverAccount =>
  typeof state === 'object' && state !== null && 'accountId' in state && 'balance' in state;

/** The account to show. */
export function toAccount(main: HandedOverAccount, publicId: string): Account {
  const { accountId, externalAccount, shadowAccounts = [], ...account } = main;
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

/** The main account of the one that is shown; nothing when that is a part and nobody has told whose. */
export function toMainAccount(
  shown: Account,
  handedOver: HandedOverAccount | undefined,
): HandedOverAccount | undefined {
  const { publicId, isExternalAccount, shadowAccounts = [], ...account } = shown;
  const parts = shadowAccounts.map(({ name, balance, defaultShadowAccount, ...part }) => ({
    publicId: part.publicId,
    name,
    balance,
    defaultShadowAccount,
  }));
  if (shown.isShadowAccount) return handedOver && { ...handedOver, shadowAccounts: parts };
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
export function toSwitcherAccount(main: HandedOverAccount, shownPublicId: string): SwitcherAccount {
  const isShown = (publicId: string) => publicId === shownPublicId;
  return {
    ...main,
    selected: isShown(main.accountId.publicId),
    shadowAccounts: (main.shadowAccounts ?? []).map((part) => ({ ...part, selected: isShown(part.publicId) })),
  };
}

import type { Account, Amount } from '../contract';
import type { SwitcherAccount } from './account-switcher.component';

/** The account as the page before has it; `publicId` of one of its parts may be the one to show. */
interface HandedOverAccount {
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

const isAccount = (state: object): state is HandedOverAccount => 'accountId' in state && 'balance' in state;

/** The account to show, or nothing when the page before has handed over none. */
export function toAccount(state: object | undefined, publicId: string): Account | undefined {
  if (!state || !isAccount(state)) return undefined;
  const { accountId, externalAccount, shadowAccounts, ...main } = state;
  const part = shadowAccounts?.find((each) => each.publicId === publicId);
  return {
    ...main,
    ...accountId,
    ...(part && {
      ...part,
      isShadowAccount: true,
      mainAccountName: main.name,
      isOverdraft: false,
      showDisposalAmount: false,
    }),
    publicId,
    isExternalAccount: !!externalAccount,
    hasShadowAccounts: !!shadowAccounts?.length,
    shadowAccounts,
  };
}

/** The account and its parts, as the next page gets them. */
export function toHandedOverAccount({ publicId, isExternalAccount, ...account }: Account): HandedOverAccount {
  return { ...account, accountId: { publicId }, externalAccount: isExternalAccount } as HandedOverAccount;
}

/** For the drawer that leads from an account to its parts and back. */
export function toSwitcherAccount(account: Account): SwitcherAccount {
  return {
    ...account,
    accountId: { publicId: account.publicId },
    selected: !account.isShadowAccount,
    shadowAccounts: (account.shadowAccounts ?? []).map((part) => ({
      ...part,
      selected: !!account.isShadowAccount && part.publicId === account.publicId,
    })),
  };
}

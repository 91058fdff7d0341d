import { Injectable } from '@angular/core';

export interface NamedAccount {
  name: string;
  /** True if the account belongs to the customer himself. */
  owner?: boolean;
  ownerName?: string;
}

/** The names of accounts. An account of another person includes the owner's name. */
@Injectable({ providedIn: 'root' })
export class AccountModelService {
  getOwnerName({ owner, ownerName }: NamedAccount, hidesCustomer = true): string | undefined {
    return hidesCustomer && owner ? undefined : ownerName;
  }

  getName(account: NamedAccount, hidesCustomer = true): string {
    return [account.name, this.getOwnerName(account, hidesCustomer)].filter(Boolean).join(' - ');
  }
}

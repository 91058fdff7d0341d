import { Injectable } from '@angular/core';

export interface NamedAccount {
  name: string;
  /** The customer owns it himself. */
  owner?: boolean;
  ownerName?: string;
}

/** How accounts are called: those of others with their owner. */
@Injectable({ providedIn: 'root' })
export class AccountModelService {
  getOwnerName({ owner, ownerName }: NamedAccount, hidesCustomer = true): string | undefined {
    return hidesCustomer && owner ? undefined : ownerName;
  }

  getName(account: NamedAccount, hidesCustomer = true): string {
    return [account.name, this.getOwnerName(account, hidesCustomer)].filter(Boolean).join(' - ');
  }
}

import { inject, Injectable } from '@angular/core';
import type { BankInfoApi } from '@tx-q7700/corvelle-sdk';
import { ENVIRONMENT } from '../../core/contract';

const prettyNames: Readonly<Record<string, string | undefined>> = {
  brevikabank: 'Brevika Bank',
  kelvorabank: 'Kelvora Bank',
  ulvanta: 'Ulvanta',
  fenhaven: 'Fenhaven Bank',
  pellorabank: 'Pellora Bank',
  tavosabank: 'Tavosa Bank',
  orvl: 'Orvella',
  mirenta: 'Mirenta',
  mirentade: 'Mirenta',
};

@Injectable({ providedIn: 'root' })
export class BankInfoService implements BankInfoApi {
  private readonly bank = inject(ENVIRONMENT).bank;

  getBankId() {
    return this.bank.bankId;
  }

  getBankNumber() {
    return this.bank.bankNumber;
  }

  getBankName() {
    return this.getPrettyBankName(this.getBankId());
  }

  getPrettyBankName(id: string) {
    return prettyNames[id] ?? 'Unknown';
  }
}

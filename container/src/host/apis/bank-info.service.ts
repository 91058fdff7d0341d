/*
 * Serves details of the current bank from the injected environment. Only the lookup of a display
 * name uses another source, a table from the build configuration, so it takes the id of a bank as
 * argument.
 */
import { inject, Injectable } from '@angular/core';
import { bankNames } from '@tx-q7700/config/build';
import type { BankInfoApi } from '@tx-q7700/corvelle-sdk';
import { ENVIRONMENT } from '../../core/contract';

@Injectable({ providedIn: 'root' })
export class BankInfoService implements BankInfoApi {
  private readonly environment = inject(ENVIRONMENT);
  private readonly bank = this.environment.bank;

  getBankId() {
    return this.bank.bankId;
  }

  getBankNumber() {
    return this.bank.bankNumber;
  }

  getBankName() {
    return this.bank.name;
  }

  getPrettyBankName(id: string) {
    // An id that isn't in the table gives "Unknown" instead of undefined.
    return bankNames[id] ?? 'Unknown';
  }

  getInternationalPaymentConfig() {
    // Flattens nested settings into one object. Every environment other than production gets the
    // staging address.
    const { oldNetbankInternationalPaymentUrl, resources } = this.bank;
    const { infoUrl, bankPhoneNumber } = resources.suspiciousPayment;
    return {
      oldNetbankInternationalPaymentUrl:
        oldNetbankInternationalPaymentUrl[this.environment.production ? 'production' : 'staging'],
      suspiciousPaymentInfoUrl: infoUrl,
      suspiciousPaymentBankPhoneNumber: bankPhoneNumber.number,
      suspiciousPaymentBankPhoneNumberCountryCode: bankPhoneNumber.countryCode,
    };
  }
}

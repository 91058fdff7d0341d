import { inject, Injectable } from '@angular/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { ENVIRONMENT } from '../../core/contract';

/** Starts a phone call to the bank about a payment that it holds back. */
@Injectable({ providedIn: 'root' })
export class BankCallService {
  private readonly countryCode = inject(ENVIRONMENT).bank.resources.suspiciousPayment.bankPhoneNumber.countryCode;
  private readonly linking = inject(LinkingService);

  call(phoneNumber: string): void {
    void this.linking.open(`${this.countryCode} ${phoneNumber}`, LinkType.Phonenumber);
  }
}

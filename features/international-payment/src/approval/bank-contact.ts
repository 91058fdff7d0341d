import { computed, inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, EXTERNAL_LINKS_API, LinkType, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { BANK_CONFIG } from '../contract';

/** The bank's phone number and help page for a payment that the bank holds back. */
@Injectable({ providedIn: 'root' })
export class BankContact {
  private readonly config = inject(BANK_CONFIG);
  private readonly links = inject(ApiAcquisitionService).getApiSync(EXTERNAL_LINKS_API);
  private readonly phoneNumbers = inject(PhoneNumberService);

  readonly hasInfoPage = !!this.config.suspiciousPaymentInfoUrl;
  readonly hasPhoneNumber = !!this.config.suspiciousPaymentBankPhoneNumber;
  /** Formatted for the customer. Empty if the bank has none. */
  readonly phoneNumber = computed(
    () => this.phoneNumbers.formatPhoneNumber(this.config.suspiciousPaymentBankPhoneNumber) ?? '',
  );

  call(): void {
    const { suspiciousPaymentBankPhoneNumberCountryCode: countryCode, suspiciousPaymentBankPhoneNumber: number } =
      this.config;
    this.links.open(`${countryCode} ${number}`, LinkType.Phonenumber);
  }

  readMore(): void {
    this.links.open(this.config.suspiciousPaymentInfoUrl!);
  }
}

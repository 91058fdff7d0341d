import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, APP_INFO_API, BANK_INFO_API, DEVICE_INFO_API } from '@tx-q7700/corvelle-sdk';

/** The bank numbers by id. The container uses other ids for two of these banks, so compare the numbers. */
const bankNumbers: Readonly<Record<string, number>> = {
  kelvorabank: 51,
  mirenta: 1,
  brevikabank: 13,
  ulvanta: 15,
  pellorabank: 8,
  fenhavenbank: 24,
  tavosabank: 9,
  voldmarkholt: 42,
};

/** The bank, the customer's role and the device. */
@Injectable({ providedIn: 'root' })
export class EnvironmentService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly bank = this.apis.getApiSync(BANK_INFO_API);

  readonly bankNo = this.bank.getBankNumber();
  readonly bankName = this.bank.getBankName();
  readonly role = this.apis.getApiSync(APP_INFO_API).getRole();
  readonly platform = this.apis.getApiSync(DEVICE_INFO_API).getDeviceInfoSync().platform;

  isBank(bankId: string): boolean {
    return Object.hasOwn(bankNumbers, bankId) && bankNumbers[bankId] === this.bankNo;
  }

  isRole(role: string): boolean {
    return this.role === role;
  }

  /** To check for the phone app, pass "ios" and "android". */
  isPlatform(...platforms: ('ios' | 'android' | 'web')[]): boolean {
    return platforms.includes(this.platform);
  }
}

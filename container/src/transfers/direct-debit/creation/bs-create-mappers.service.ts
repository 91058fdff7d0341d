import { Injectable } from '@angular/core';
import type { ChosenAccount } from '../account-picker/account-picker-field.component';
import type { BsAgreement } from '../contract';

export interface BsCreateFormData {
  readonly pbsNumber: string;
  readonly debtorGroup: string;
  readonly customerNumber: string;
  readonly description: string;
  readonly fromAccount: ChosenAccount;
}

@Injectable({ providedIn: 'root' })
export class BsCreateMappersService {
  /** What the customer has filled in, as the bank wants to check it. */
  mapFormDataToAgreementsRequest({ fromAccount, ...form }: BsCreateFormData): BsAgreement {
    return {
      agreementOwnerRefNumber: `${fromAccount.ownerRef ?? ''}`,
      fromAccountName: fromAccount.name,
      fromAccountNumber: Number.parseInt(fromAccount.accountNo, 10),
      fromRegNumber: fromAccount.regNo,
      fromShadowAccountId: fromAccount.shadowAccountId,
      fromShadowAccountName: fromAccount.shadowAccountName,
      customerAgreementName: form.description,
      customerNumber: form.customerNumber,
      debtorGroup: `${form.debtorGroup}`,
      pbsNumber: `${form.pbsNumber}`,
    };
  }
}

@Injectable({ providedIn: 'root' })
export class SignMapperService {
  /** The checked agreement as it will be signed, without anything else that the bank has said about it. */
  mapToBsCreateSignBundleRequest(agreement: BsAgreement): BsAgreement {
    return {
      agreementOwnerRefNumber: agreement.agreementOwnerRefNumber,
      customerAgreementName: agreement.customerAgreementName,
      customerNumber: agreement.customerNumber,
      debtorGroup: agreement.debtorGroup,
      fromAccountName: agreement.fromAccountName,
      fromAccountNumber: agreement.fromAccountNumber,
      fromRegNumber: agreement.fromRegNumber,
      fromShadowAccountId: agreement.fromShadowAccountId,
      fromShadowAccountName: agreement.fromShadowAccountName,
      pbsNumber: agreement.pbsNumber,
    };
  }
}

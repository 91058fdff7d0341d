/*
 * Holds two stateless mappers for the requests of a new agreement. The first flattens the form's
 * nested account into the `from...` fields of the request to check. The second copies a checked
 * agreement field by field, so that any extra property on it stays out of the request to sign.
 */
import { Injectable } from '@angular/core';
import type { ChosenAccount } from '../account-picker/account-picker-field.component';
import type { BsAgreement } from '../contract';

export interface BsCreateFormData {
  readonly pbsNumber: string;
  readonly debtorGroup: string;
  readonly customerNumber: string;
  readonly description: string;
  /**
   * Not nullable, so only the value of a form with a chosen account fits this type.
   */
  readonly fromAccount: ChosenAccount;
}

@Injectable({ providedIn: 'root' })
export class BsCreateMappersService {
  /** Maps the form to the request that checks the agreement. */
  mapFormDataToAgreementsRequest({ fromAccount, ...form }: BsCreateFormData): BsAgreement {
    // The account number is parsed in base 10 and loses leading zeros: '0012345' becomes 12345.
    // `regNo` is passed on unchanged. A missing `ownerRef` becomes an empty string rather than the
    // text 'undefined'.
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
  /** Copies only the fields that will be signed from the checked agreement. */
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

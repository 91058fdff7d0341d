import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatAccountNumber } from '@tx-q7700/corvelle-sdk';
import type { DetailRow } from './contract';

interface BsAgreementSummary {
  readonly creditorName?: string | null;
  readonly customerAgreementName?: string | null;
  readonly fromAccountName?: string | null;
  readonly fromShadowAccountName?: string | null;
  readonly fromRegNumber: number | string | null;
  readonly fromAccountNumber: number | string | null;
  readonly agreementOwnerName?: string | null;
  readonly pbsNumber?: number | string | null;
  readonly debtorGroup?: number | string | null;
  readonly customerNumber?: string | null;
}

/** A direct-debit agreement in rows, without those that say nothing. */
@Injectable({ providedIn: 'root' })
export class BsAgreementSummaryMapper {
  private readonly translate = inject(TranslateService);

  map2ItemDetails(agreement: BsAgreementSummary): DetailRow[] {
    const { fromAccountNumber, fromRegNumber } = agreement;
    const values = {
      modtager: agreement.creditorName,
      beskrivelse: agreement.customerAgreementName,
      betalesFra: this.getSubtitle(agreement),
      kontonummer: formatAccountNumber({ accountNo: `${fromAccountNumber}`, regNo: `${fromRegNumber}` }),
      ejer: agreement.agreementOwnerName,
      pbsNummer: agreement.pbsNumber,
      debitorgruppe: agreement.debtorGroup,
      kundenummer: agreement.customerNumber,
    };
    return (
      Object.entries(values)
        .map(([name, value]) => ({ name, value: `${value ?? ''}` }))
        // An account without numbers.
        .filter(({ value }) => value && value !== 'null null')
        .map(({ name, value }) => ({
          key: this.translate.instant(`recurring-payments.detail.${name}`) as string,
          value,
        }))
    );
  }

  getSubtitle({ fromAccountName, fromShadowAccountName }: BsAgreementSummary): string {
    return [fromAccountName, fromShadowAccountName].filter(Boolean).join(' - ');
  }
}

/*
 * Turns a direct debit agreement into translated label and value pairs for display. Values of
 * different types are first collected under their translation keys, then turned into text, and the
 * empty ones are dropped last. The order of the keys in that object is the order of the rows.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatAccountNumber } from '@tx-q7700/corvelle-sdk';
import type { DetailRow } from './contract';

/**
 * The account numbers may be null but must be passed, while the other fields may be left out.
 */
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

/** Lists the details of a direct debit agreement as rows, without the empty ones. */
@Injectable({ providedIn: 'root' })
export class BsAgreementSummaryMapper {
  private readonly translate = inject(TranslateService);

  /**
   * Labels are translated at the moment of the call, so the translations must be loaded by then
   * and the rows don't follow a later change of language.
   */
  map2ItemDetails(agreement: BsAgreementSummary): DetailRow[] {
    const { fromAccountNumber, fromRegNumber } = agreement;
    const values = {
      'recurring-payments.detail.modtager': agreement.creditorName,
      'recurring-payments.detail.beskrivelse': agreement.customerAgreementName,
      'recurring-payments.detail.betalesFra': this.getSubtitle(agreement),
      'recurring-payments.detail.kontonummer': formatAccountNumber({
        accountNo: `${fromAccountNumber}`,
        regNo: `${fromRegNumber}`,
      }),
      'recurring-payments.detail.ejer': agreement.agreementOwnerName,
      'recurring-payments.detail.pbsNummer': agreement.pbsNumber,
      'recurring-payments.detail.debitorgruppe': agreement.debtorGroup,
      'recurring-payments.detail.kundenummer': agreement.customerNumber,
    };
    // Null and undefined become '' and are filtered out. The check comes after the conversion to
    // text, so a debtor group of 0 becomes '0' and keeps its row.
    return (
      Object.entries(values)
        .map(([key, value]) => ({ key: this.translate.instant(key) as string, value: `${value ?? ''}` }))
        // "null null" is an account without numbers.
        .filter(({ value }) => value && value !== 'null null')
    );
  }

  /**
   * Joins the names that exist: 'Løn' and 'Fælles' give 'Løn - Fælles', and 'Løn' alone gives
   * 'Løn' without a dash. With neither, the result is '', so `map2ItemDetails` leaves out the row.
   */
  getSubtitle({ fromAccountName, fromShadowAccountName }: BsAgreementSummary): string {
    return [fromAccountName, fromShadowAccountName].filter(Boolean).join(' - ');
  }
}

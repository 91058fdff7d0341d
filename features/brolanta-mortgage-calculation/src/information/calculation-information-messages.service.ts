/*
 * Turns the gateway's messages about a calculation into groups under translated headings: general,
 * new loan and present loan, in that order. The service fetches the answer and toGroups does the
 * conversion, with toItems handling the sections of each group. Because the error handler comes
 * after the conversion, it also receives an exception thrown there.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { CalculationInformationMessagesApi } from '../gateway/apis';
import type { InformationMessagesAnswer, MessageSection } from '../gateway/records';
import type { InformationGroups, InformationItem } from './information-groups';

@Injectable({ providedIn: 'root' })
export class CalculationInformationMessagesService {
  private readonly api = inject(CalculationInformationMessagesApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  /** Loads the partner's messages about a calculation. */
  getCalculationInformationMessages(bqPortfolioCalculationId: string | undefined): Observable<InformationGroups> {
    return this.api.getBqCalculationInformationMessages(bqPortfolioCalculationId).pipe(
      map(toGroups),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }
}

function toGroups(answer: InformationMessagesAnswer): InformationGroups {
  // Only the first entry of each loan list is used; for an empty list the variable is undefined
  // and the group below gets no items.
  const [newLoan] = answer.calculationNewLoanInformation;
  const [effectiveLoan] = answer.calculationEffectiveLoanInformation;
  const groups = [
    {
      titleId: 'brolanta-mortgage-calculation.calculation-information-messages.groups.general-information-title',
      items: toItems(answer.calculationInformationMessageSection),
    },
    {
      titleId: 'brolanta-mortgage-calculation.calculation-information-messages.groups.new-loan-title',
      items: newLoan ? toItems(newLoan.informationMessageSections) : [],
    },
    {
      titleId: 'brolanta-mortgage-calculation.calculation-information-messages.groups.effective-loan-title',
      items: effectiveLoan ? toItems(effectiveLoan.informationMessageSections) : [],
    },
  ];
  // Drops groups without items, so that no heading stands above an empty card. With two general
  // sections, one for the new loan and an empty list for the present loan, two of the three groups
  // remain.
  return { groups: groups.filter(({ items }) => items.length) };
}

/**
 * A section without messages still becomes an item, with a title and an empty body, and so keeps
 * its group in the list.
 */
function toItems(sections: readonly MessageSection[]): InformationItem[] {
  return sections.map(({ sectionTitle, informationMessages }) => ({
    title: sectionTitle,
    body: informationMessages.map(({ displayText }) => displayText),
  }));
}

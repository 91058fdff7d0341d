/*
 * Fetches the glossary and reshapes it for the groups view, handing failures of the request or of
 * the reshaping to the shared error handler.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { CalculationGlossaryApi } from '../gateway/apis';
import type { InformationGroups } from './information-groups';

@Injectable({ providedIn: 'root' })
export class CalculationGlossaryService {
  private readonly api = inject(CalculationGlossaryApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  /** Returns the glossary as a single group. */
  getCalculationGlossary(): Observable<InformationGroups> {
    return this.api.getCalculationGlossary().pipe(
      map(({ calculationGlossary }) => {
        // The explanation is wrapped in an array because a body is a list of paragraphs.
        const items = calculationGlossary.map(({ term, explanation }) => ({ title: term, body: [explanation] }));
        // Without a titleId the view draws no heading above the terms.
        return { groups: [{ items }] };
      }),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }
}

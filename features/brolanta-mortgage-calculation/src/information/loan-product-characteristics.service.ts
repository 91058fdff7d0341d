/*
 * Fetches the characteristics of a loan product and keeps the messages of its main section as a
 * flat list of texts. Failures go to the shared error handler.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { LoanProductCharacteristicsApi } from '../gateway/apis';

export interface LoanProductCharacteristics {
  readonly productCharacteristicsSections: readonly { readonly displayText: string }[];
}

/**
 * Must equal the section id in the answer exactly; otherwise the list comes out empty and no error
 * is raised.
 */
const MAIN_SECTION = 'main-loan-product-characteristics';

@Injectable({ providedIn: 'root' })
export class LoanProductCharacteristicsService {
  private readonly api = inject(LoanProductCharacteristicsApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  getLoanProductCharacteristics(loanProductId: string | undefined): Observable<LoanProductCharacteristics> {
    return this.api.getLoanProductCharacteristics(loanProductId).pipe(
      map(({ informationMessageSections }) => {
        const section = informationMessageSections.find(({ id }) => id === MAIN_SECTION);
        // A missing main section counts as no texts, so the modal then shows its heading alone.
        const messages = section ? section.informationMessages : [];
        return { productCharacteristicsSections: messages.map(({ displayText }) => ({ displayText })) };
      }),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }
}

/*
 * Fetches the terms for sharing a calculation, and passes failures to the common error handler.
 * Nothing is cached here, so a retry calls the API again.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { ShareCalculationTermsAndConditionsApi } from '../gateway/apis';

interface ShareCalculationTermsAndConditions {
  readonly title: string;
  /** HTML. */
  readonly text: string;
}

@Injectable({ providedIn: 'root' })
export class ShareCalculationConditionsAndTermsService {
  private readonly api = inject(ShareCalculationTermsAndConditionsApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  getShareCalculationTermsAndConditions(): Observable<ShareCalculationTermsAndConditions> {
    // Picks title and text by name, so other fields of the answer don't reach the modal.
    return this.api.getShareCalculationTermsAndConditionsV1().pipe(
      map(({ title, text }) => ({ title, text })),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }
}

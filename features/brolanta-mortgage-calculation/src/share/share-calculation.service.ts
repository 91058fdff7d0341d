/*
 * Places the sharing of a calculation as an order, and turns the order's outcome into a result or
 * an error for the customer. The request is built first, but it is handed to the order's send
 * function instead of being subscribed to here. Outcomes other than success become a warning, with
 * a text that depends on whether the calculation was certainly not shared.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Order, Orders } from '@tx-q7700/corvelle-sdk';
import { defer, type Observable, of, switchMap } from 'rxjs';
import { ErrorType } from '../errors/display-error';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { ShareCalculationApi } from '../gateway/apis';

/** The calculation to share, and the text of the mail to the adviser. */
export interface ShareCalculationInput {
  readonly loanCalculationScenarioId: string;
  readonly loanCalculationId: string;
  readonly subject: string;
  readonly content: string;
}

@Injectable({ providedIn: 'root' })
export class ShareCalculationService {
  private readonly api = inject(ShareCalculationApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);
  private readonly orders = inject(Orders);
  private readonly translate = inject(TranslateService);

  /**
   * Sends the calculation to the customer's adviser. With `wasShownElsewhere`, the customer had left the page and was
   * told the outcome there.
   */
  shareCalculation(input: ShareCalculationInput): Observable<{ readonly wasShownElsewhere: boolean }> {
    const { loanCalculationScenarioId, loanCalculationId, subject, content } = input;
    const sharing$ = this.api.postShareCalculationV1({
      selfServiceLoanCalculationScenarioId: loanCalculationScenarioId,
      selfServiceLoanCalculationId: loanCalculationId,
      mailInput: { subject, content },
    });
    const name = this.translate.instant('brolanta-mortgage-calculation.share-calculation.order') as string;
    // The order is tied to the loan calculation, not to the scenario: two loans of one scenario
    // give different values of about.
    const order: Order = { name, about: `calculation ${loanCalculationId}`, change: 'share' };
    // Because of defer, the order is placed on subscription, and once more for each further
    // subscription.
    return defer(() => this.orders.place(order, ({ send }) => send(sharing$))).pipe(
      switchMap(({ outcome, error, wasShownElsewhere }) => {
        // A failure that was shown elsewhere also ends here as a normal value, so that the
        // customer isn't told twice. Callers must look at the flag before they report success.
        if (outcome === 'done' || wasShownElsewhere) return of({ wasShownElsewhere });
        // Only 'refused' means that nothing was shared. For other outcomes the text must leave
        // that open, as the mail may have been sent.
        const isNotShared = outcome === 'refused';
        return this.errors.handleErrorResponse(
          error,
          isNotShared
            ? 'brolanta-mortgage-calculation.share-calculation.refused.title'
            : 'brolanta-mortgage-calculation.share-calculation.unknown.title',
          isNotShared
            ? 'brolanta-mortgage-calculation.share-calculation.refused.message'
            : 'brolanta-mortgage-calculation.share-calculation.unknown.message',
          ErrorType.WARNING,
          isNotShared,
        );
      }),
    );
  }
}

/*
 * Starts the signature with the host's sign service and translates its answer into the three
 * results that the flow knows. `signPayment` passes the first answer through `toResult`, so
 * callers get one result and then the completion.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isSignOutcomeUnknown, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { map, type Observable, take } from 'rxjs';
import { SIGN_SERVICE } from '../contract';

export type SignPaymentResult =
  | { type: 'SUCCESS' }
  | { type: 'CANCELLED' }
  /** If `isOutcomeUnknown` is true, the signature may be valid despite the error. */
  | { type: 'ERROR'; message: string; isOutcomeUnknown: boolean };

function toResult(result: SignResult): SignPaymentResult {
  if (result.type === 'completed') return { type: 'SUCCESS' };
  if (result.type === 'canceled') return { type: 'CANCELLED' };
  // Whatever is neither completed nor canceled counts as an error, and the SDK decides whether its
  // outcome is unknown.
  return { type: 'ERROR', message: result.errorMessage, isOutcomeUnknown: isSignOutcomeUnknown(result) };
}

/** Asks the customer to sign a payment. */
@Injectable({ providedIn: 'root' })
export class SignPaymentService {
  private readonly signing = inject(SIGN_SERVICE);
  private readonly translate = inject(TranslateService);

  signPayment(signId: string): Observable<SignPaymentResult> {
    const title = this.translate.instant('create-payment.sign.title') as string;
    // `take(1)` ends the stream after the first answer, even if the sign service keeps its own
    // stream open.
    return this.signing.startSign({ title, signId }).pipe(take(1), map(toResult));
  }
}

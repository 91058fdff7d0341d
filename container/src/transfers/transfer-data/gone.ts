import { HttpErrorResponse } from '@angular/common/http';
import { catchError, of, type OperatorFunction, throwError } from 'rxjs';

/**
 * What the bank no longer knows has ended: when a connection breaks, browsers send their request again, and the first one may
 * have done it.
 */
export const endedIfGone = <Answer>(): OperatorFunction<Answer, Answer | null> =>
  catchError((error: unknown) =>
    error instanceof HttpErrorResponse && error.status === 404 ? of(null) : throwError(() => error),
  );

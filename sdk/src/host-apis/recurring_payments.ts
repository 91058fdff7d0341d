import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface RecurringPaymentsApi {
  /** Asks the container to load its recurring payments again. */
  recurringPaymentsChanged(): void;
  /** Emits at each change from now on, whichever application made it. */
  recurringPaymentsHasChanged(): Observable<unknown>;
}

export const RECURRING_PAYMENTS_API = new ApiIdentifier<RecurringPaymentsApi>('recurring_payments');

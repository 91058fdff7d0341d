import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface RecurringPaymentsApi {
  /** Makes the container load its recurring payments again. */
  recurringPaymentsChanged(): void;
  /** One value for each change from now on, whoever made it. */
  recurringPaymentsHasChanged(): Observable<unknown>;
}

export const RECURRING_PAYMENTS_API = new ApiIdentifier<RecurringPaymentsApi>('recurring_payments');

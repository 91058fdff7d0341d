import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface PrivateBankingApi {
  /** Whether the customer is a private banking customer. */
  isPrivateBanking(): Observable<boolean>;
}

export const PRIVATE_BANKING_API = new ApiIdentifier<PrivateBankingApi>('private-banking');

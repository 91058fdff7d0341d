import { ApiIdentifier } from './api-identifier';

export interface BancassuranceApi {
  /** Lets the customer ask the insurance partner for a call. Returns at once. */
  startLeadFlow(): void;
}

export const BANCASSURANCE_API = new ApiIdentifier<BancassuranceApi>('bancassurance');

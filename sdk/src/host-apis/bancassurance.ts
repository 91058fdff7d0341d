import { ApiIdentifier } from './api-identifier';

export interface BancassuranceApi {
  /** Lets the customer ask the insurance partner to call; returns at once. */
  startLeadFlow(): void;
}

export const BANCASSURANCE_API = new ApiIdentifier<BancassuranceApi>('bancassurance');

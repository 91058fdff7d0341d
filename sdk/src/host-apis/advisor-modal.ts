import { ApiIdentifier } from './api-identifier';

export interface AdvisorModalApi {
  /** Shows the ways to reach the customer's adviser, or closes them. */
  showAdvisorModal(show: boolean): void;
}

export const ADVISOR_MODAL_API = new ApiIdentifier<AdvisorModalApi>('advisor-modal');

import { ApiIdentifier } from './api-identifier';

export interface AdvisorModalApi {
  /** Opens or closes the drawer with the ways to reach the customer's adviser. */
  showAdvisorModal(show: boolean): void;
}

export const ADVISOR_MODAL_API = new ApiIdentifier<AdvisorModalApi>('advisor-modal');

import { ApiIdentifier } from './api-identifier';

export interface InsuranceMeetingApi {
  /** Lets the customer book a meeting about insurance. Resolves when he has closed the form. */
  openModal(): Promise<unknown>;
}

export const INSURANCE_MEETING_API = new ApiIdentifier<InsuranceMeetingApi>('insurance-meeting');

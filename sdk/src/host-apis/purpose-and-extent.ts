import { ApiIdentifier } from './api-identifier';

/** "completed" once the answers are with the bank; "close" when the customer left before. */
export type PurposeAndExtentResult = 'completed' | 'close';

export interface PurposeAndExtentApi {
  /** Asks the customer how he uses the bank; settles when he has closed the questionnaire. */
  openModal(customerId?: string, skipIntroduction?: boolean): Promise<PurposeAndExtentResult>;
}

export const PURPOSE_AND_EXTENT_API = new ApiIdentifier<PurposeAndExtentApi>('purpose-and-extent');

import { ApiIdentifier } from './api-identifier';

/** "completed" if the answers were sent to the bank, "close" if the customer left before. */
export type PurposeAndExtentResult = 'completed' | 'close';

export interface PurposeAndExtentApi {
  /** Asks the customer how he uses the bank. Resolves when he has closed the questions. */
  openModal(customerId?: string, skipIntroduction?: boolean): Promise<PurposeAndExtentResult>;
}

export const PURPOSE_AND_EXTENT_API = new ApiIdentifier<PurposeAndExtentApi>('purpose-and-extent');

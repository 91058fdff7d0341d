import { ApiIdentifier } from './api-identifier';

/** For the questions that some customers have to answer before they can use the app. */
export interface PurposeAndExtentHostApi {
  /** The id of the customer who gets the questions. */
  getCustomerId(): Promise<string>;
  /** Lets the customer into the app. After "completed" the bank no longer asks for his answers. */
  finish(result: 'completed' | 'postponed'): Promise<void>;
}

export const PURPOSE_AND_EXTENT_HOST_API = new ApiIdentifier<PurposeAndExtentHostApi>('purpose-and-extent-host');

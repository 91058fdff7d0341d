import { ApiIdentifier } from './api-identifier';

/** What the container does for the reminder that it shows before the app is used. */
export interface PurposeAndExtentHostApi {
  /** The customer who is to be asked. */
  getCustomerId(): Promise<string>;
  /** Lets the customer into the app; "completed" also tells the bank that nothing is owed any more. */
  finish(result: 'completed' | 'postponed'): Promise<void>;
}

export const PURPOSE_AND_EXTENT_HOST_API = new ApiIdentifier<PurposeAndExtentHostApi>('purpose-and-extent-host');

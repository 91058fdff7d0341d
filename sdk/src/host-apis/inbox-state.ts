import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface InboxState {
  /** Both names are empty while the customer's profile is not known. */
  firstName: string;
  lastName: string;
  /** Whether the hint on marking all documents as read is still to be shown. */
  showFeatureHint: boolean;
}

export interface InboxStateApi {
  /** What the inbox needs to know of the customer, now and after every change. */
  getInboxState(): Observable<InboxState>;
}

export const INBOX_STATE_API = new ApiIdentifier<InboxStateApi>('inbox-state');

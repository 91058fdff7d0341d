import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface InboxState {
  /** Both names are empty until the customer's profile is loaded. */
  firstName: string;
  lastName: string;
  /** Whether the inbox should still show its hint about marking all documents as read. */
  showFeatureHint: boolean;
}

export interface InboxStateApi {
  /** Emits what the inbox needs to know about the customer, now and after each change. */
  getInboxState(): Observable<InboxState>;
}

export const INBOX_STATE_API = new ApiIdentifier<InboxStateApi>('inbox-state');

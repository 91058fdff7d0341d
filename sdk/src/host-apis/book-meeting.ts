import { ApiIdentifier } from './api-identifier';

export interface BookMeetingApi {
  /** Lets the customer ask his adviser for a meeting. Resolves when he has closed the form. `options` has no effect. */
  openModal(options: object): Promise<unknown>;
}

export const BOOK_MEETING_API = new ApiIdentifier<BookMeetingApi>('book-meeting');

import { ApiIdentifier } from './api-identifier';

export interface BookMeetingApi {
  /** Lets the customer ask his adviser for a meeting; settles when he has closed the questions, which read no options. */
  openModal(options: object): Promise<unknown>;
}

export const BOOK_MEETING_API = new ApiIdentifier<BookMeetingApi>('book-meeting');

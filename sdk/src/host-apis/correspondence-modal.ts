import { ApiIdentifier } from './api-identifier';

/** Texts for the form in which the customer writes a new message. */
export interface CorrespondenceModalOptions {
  title?: string;
  subject?: string;
  message?: string;
  /**
   * Shown above the sent message, to say how the bank will answer. Without it the customer only reads that the message
   * was sent.
   */
  receipt?: { title: string; subtitle: string };
}

export type CorrespondenceTopic =
  | 'HOUSING'
  | 'INBOX'
  | 'INVESTMENT'
  | 'CONTACT'
  | 'LOGIN'
  | 'MENUNAVIGATION'
  | 'OVERVIEW'
  | 'TRANSFERPAY'
  | 'PENSION'
  | 'BUDGET'
  | 'OTHER';

export interface ContactFormOptions {
  type: 'FEEDBACK' | 'SUPPORT';
  topic?: CorrespondenceTopic;
}

/** Lets customers write to the bank from anywhere. */
export interface CorrespondenceModalApi {
  /**
   * Opens the form for a message to the customer's adviser. Resolves to true when it is open. Rejects if the adviser
   * can't be loaded.
   */
  openCorrespondenceModal(options?: CorrespondenceModalOptions): Promise<unknown>;
  /** Returns the translation key of a topic in the contact forms. */
  getTopic(topic: string): string;
  /** Doesn't check operational notices: the caller does that. */
  openContactFormModal(options: ContactFormOptions): Promise<unknown>;
}

export const CORRESPONDENCE_MODAL_API = new ApiIdentifier<CorrespondenceModalApi>('correspondence-modal');

import { ApiIdentifier } from './api-identifier';

/** What the new message starts with. */
export interface CorrespondenceModalOptions {
  title?: string;
  subject?: string;
  message?: string;
  /** Stands above the message once it is sent, and says how the customer hears more; else he reads only that it is sent. */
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
  /** A message to the customer's adviser. Gives true once its form stands; fails when the adviser cannot be read. */
  openCorrespondenceModal(options?: CorrespondenceModalOptions): Promise<unknown>;
  /** The translation key of the topic in the contact forms. */
  getTopic(topic: string): string;
  /** Checks no operational notice: callers do. */
  openContactFormModal(options: ContactFormOptions): Promise<unknown>;
}

export const CORRESPONDENCE_MODAL_API = new ApiIdentifier<CorrespondenceModalApi>('correspondence-modal');

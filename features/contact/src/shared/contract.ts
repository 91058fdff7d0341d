import type { Given } from '@tx-q7700/corvelle-sdk';

/** Somebody who takes part in a correspondence, or to whom a new message goes. */
export interface MessageRecipient {
  readonly id?: Given;
  readonly name?: string;
  readonly imageUrl?: string;
  /** An organisation of the bank rather than a person. */
  readonly org?: boolean;
  readonly customer?: boolean;
  readonly employee?: boolean;
}

export enum InboxItemTypes {
  Correspondence = 'CORRESPONDENCE',
  Document = 'DOCUMENT',
}

export interface MessageAttachment {
  /** Unique within the message. */
  readonly key: string;
  readonly name: string;
}

export interface CorrespondenceMessage {
  readonly id: string;
  /** Plain text with line breaks, or markup. */
  readonly content: string;
  readonly dateTime?: { readonly utc?: string; readonly epochMilli: number };
  readonly poster?: MessageRecipient;
  readonly attachments?: readonly MessageAttachment[];
}

/** A thread of messages between the customer and the bank. */
export interface Correspondence {
  readonly type: InboxItemTypes.Correspondence;
  readonly id: string;
  readonly subject: string;
  readonly read: boolean;
  /** Oldest first. */
  readonly messages: readonly CorrespondenceMessage[];
  readonly participants?: readonly MessageRecipient[];
}

/** What else may stand among the correspondences. */
export interface DocumentRecord {
  readonly type: InboxItemTypes.Document;
  readonly documentId: string;
  readonly documentType: string;
  readonly recipientName?: string;
  readonly dateTime?: string | number;
  readonly read: boolean;
  readonly url: string;
}

/** What a row of the messages shows. */
export interface InboxItem {
  readonly type: InboxItemTypes;
  readonly subject: string;
  readonly body: string;
  readonly date?: string | number;
  readonly isRead: boolean;
  /** Leads to the page of a correspondence. */
  readonly link?: string;
  readonly isOrganization?: boolean;
  readonly isCustomer?: boolean;
  readonly imageUrl?: string;
  readonly name?: string;
  /** Only documents have what follows. */
  readonly icon?: string;
  readonly documentId?: string;
  readonly url?: string;
}

/** What the customer has written. */
export interface MessageInputValue {
  readonly message: string;
  /** The name and the Base64 content of each attached file; empty while the file is being read. */
  readonly files?: readonly (readonly [name: string, content: string])[];
}

/** The customer, as his own messages name him. */
export interface MessageUser {
  readonly firstName: string;
  readonly lastName: string;
}

import type { Given } from '@tx-q7700/corvelle-sdk';

/** A person or organisation that takes part in a correspondence, or receives a new message. */
export interface MessageRecipient {
  readonly id?: Given;
  readonly name?: string;
  readonly imageUrl?: string;
  /** True for an organisation of the bank, false for a person. */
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
  /** Plain text with line breaks, or HTML. */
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

/** A document in the list of correspondences. */
export interface DocumentRecord {
  readonly type: InboxItemTypes.Document;
  readonly documentId: string;
  readonly documentType: string;
  readonly recipientName?: string;
  readonly dateTime?: string | number;
  readonly read: boolean;
  readonly url: string;
}

/** The content of a row in the message list. */
export interface InboxItem {
  readonly type: InboxItemTypes;
  readonly subject: string;
  readonly body: string;
  readonly date?: string | number;
  readonly isRead: boolean;
  /** The id of a correspondence, which is also the path of its page. */
  readonly link?: string;
  readonly isOrganization?: boolean;
  readonly isCustomer?: boolean;
  readonly imageUrl?: string;
  readonly name?: string;
  /** This and the next two fields are set only for documents. */
  readonly icon?: string;
  readonly documentId?: string;
  readonly url?: string;
}

/** A message that the customer is writing. */
export interface MessageInputValue {
  readonly message: string;
  /** The name and the Base64 content of each attached file. The content is empty while the file is being read. */
  readonly files?: readonly (readonly [name: string, content: string])[];
}

/** The customer's name, as it is shown with his own messages. */
export interface MessageUser {
  readonly firstName: string;
  readonly lastName: string;
}

/** A letter of the bank to the customer. */
export interface InboxDocument {
  readonly documentId: string;
  readonly documentType: string;
  readonly concerning: string;
  readonly recipientName?: string;
  readonly dateTime?: string | number;
  readonly read: boolean;
  /** The first one is shown. */
  readonly icons?: readonly string[];
  /** Leads to its content, below the inbox's address. */
  readonly url: string;
}

export interface DocumentsPage {
  readonly documentList: readonly InboxDocument[];
  /** Leads to the next page, below the inbox's address; the last page has none. */
  readonly next?: string;
}

/** A letter of the bank to the customer. */
export interface InboxDocument {
  readonly documentId: string;
  readonly documentType: string;
  readonly concerning: string;
  readonly recipientName?: string;
  readonly dateTime?: string | number;
  readonly read: boolean;
  /** Only the first icon is shown. */
  readonly icons?: readonly string[];
  /** The path of the content, relative to the inbox's address. */
  readonly url: string;
}

export interface DocumentsPage {
  readonly documentList: readonly InboxDocument[];
  /** The path of the next page, relative to the inbox's address; undefined on the last page. */
  readonly next?: string;
}

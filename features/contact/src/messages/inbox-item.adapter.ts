/*
 * Maps two kinds of bank record onto one row shape, choosing by the record's type. A
 * correspondence takes its text and date from its last message and its name and picture from one
 * participant, while a document is copied field by field. Nothing is kept between calls.
 */
import { Injectable } from '@angular/core';
import {
  type Correspondence,
  type DocumentRecord,
  type InboxItem,
  InboxItemTypes,
  type MessageRecipient,
} from '../shared/contract';

/** Converts a record of the bank into a row of the message list. */
@Injectable({ providedIn: 'root' })
export class InboxItemAdapter {
  /** `youLabel` is written before a text of the customer himself. */
  adapt(record: Correspondence | DocumentRecord, youLabel: string): InboxItem {
    return record.type === InboxItemTypes.Correspondence
      ? this.adaptCorrespondence(record, youLabel)
      : adaptDocument(record);
  }

  /** Finds the participant whose picture the row shows. */
  findCorrespondenceOwner(participants?: readonly MessageRecipient[] | null): MessageRecipient | undefined {
    // An employee wins over an organisation, and that over the first participant, wherever they
    // stand in the array. Null or an empty array gives undefined.
    return (
      participants?.find(({ employee }) => employee) ?? participants?.find(({ org }) => org) ?? participants?.at(0)
    );
  }

  private adaptCorrespondence(correspondence: Correspondence, youLabel: string): InboxItem {
    const { type, id, subject, read, messages, participants } = correspondence;
    // Taken by position, not by date. With no messages it is undefined, and the row gets an empty
    // body and no date.
    const last = messages.at(-1);
    const owner = this.findCorrespondenceOwner(participants);
    const body = last?.content ?? '';
    // With the label "You", a last message "Yes" from the customer becomes "You: Yes". A message
    // without a poster gets no label.
    return {
      type,
      link: id,
      subject,
      body: last?.poster?.customer ? `${youLabel}: ${body}` : body,
      date: last?.dateTime?.epochMilli,
      isRead: read,
      isOrganization: owner?.org ?? false,
      isCustomer: owner?.customer ?? false,
      imageUrl: owner?.imageUrl ?? '',
      name: owner?.name ?? '',
    };
  }
}

function adaptDocument({
  type,
  documentType,
  recipientName,
  dateTime,
  read,
  documentId,
  url,
}: DocumentRecord): InboxItem {
  return {
    type,
    subject: documentType,
    body: recipientName ?? '',
    date: dateTime,
    isRead: read,
    icon: 'logo',
    documentId,
    url,
  };
}

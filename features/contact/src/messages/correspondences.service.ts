import { inject, Injectable } from '@angular/core';
import {
  type Given,
  HttpHeaderService,
  id,
  instant,
  list,
  maybe,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  toBase64,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { type Observable, switchMap } from 'rxjs';
import {
  type Correspondence,
  type CorrespondenceMessage,
  type DocumentRecord,
  InboxItemTypes,
  type MessageAttachment,
  type MessageInputValue,
  type MessageRecipient,
} from '../shared/contract';

const PATH = 'cvx/general/inbox/correspondences';

const messages = list(
  record<CorrespondenceMessage>({
    id,
    content: (value, place) => maybe(text)(value, place) ?? '',
    dateTime: maybe((value, place) => ({ epochMilli: instant(value, place) })),
    attachments: maybe(list(record<MessageAttachment>({ key: id }))),
  }),
);
const correspondenceWith = (messages: Read<readonly CorrespondenceMessage[]>) =>
  record<Correspondence>({
    type: () => InboxItemTypes.Correspondence,
    id,
    messages,
    participants: maybe(list(record<MessageRecipient>({}))),
  });
const correspondence = correspondenceWith(messages);
/** The list also shows a correspondence whose messages can't be read. Its own page shows the error. */
const listedCorrespondence = correspondenceWith((value, place) => maybe(messages)(value, place) ?? []);
const document = record<DocumentRecord>({
  type: () => InboxItemTypes.Document,
  documentId: id,
  dateTime: maybe(instant),
});
/**
 * The list can also contain documents. Only they have a `documentId`; their type is not reliable, because its spelling
 * is unknown.
 */
const item: Read<Correspondence | DocumentRecord> = (value, place) => {
  const { documentId } = record<Partial<DocumentRecord>>({})(value, place);
  return (documentId ?? undefined) === undefined ? listedCorrespondence(value, place) : document(value, place);
};

interface NewCorrespondence {
  readonly subject: string;
  readonly message: string;
  readonly recipientId?: Given;
  /** The contents in Base64, by file name. */
  readonly files: ReadonlyMap<string, string>;
}

/** Requests for the messages between the customer and the bank. */
@Injectable({ providedIn: 'root' })
export class CorrespondencesService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  getCorrespondences(): Observable<readonly (Correspondence | DocumentRecord)[]> {
    return this.gateway.get(PATH, this.options()).pipe(understand(list(item)));
  }

  /** Returns null if the bank has no correspondence with this id. */
  getCorrespondence(id: string): Observable<Correspondence | null> {
    return this.gateway
      .get(`${PATH}/{id}`, this.options({ id }))
      .pipe(understand((value, place) => (value ? correspondence(value, place) : null)));
  }

  markAsRead(id: string): Observable<unknown> {
    return this.gateway.put(`${PATH}/{id}`, {}, this.options({ id }));
  }

  /** Returns the whole correspondence, if the bank sends it back. */
  addMessage(id: string, { message, files = [] }: MessageInputValue): Observable<Correspondence | undefined> {
    return this.gateway
      .post(`${PATH}/{id}`, written(message, files), this.options({ id }))
      .pipe(understand(maybe(correspondence)));
  }

  createCorrespondence({ subject, message, recipientId, files }: NewCorrespondence): Observable<unknown> {
    return this.gateway.post(PATH, { subject, recipientId, ...written(message, files) }, this.options());
  }

  /** Returns the content in Base64. */
  getAttachment(correspondenceId: string, messageId: string, key: string): Observable<string> {
    return this.gateway
      .get<ArrayBuffer>('cvx/general/inbox/documents/attachment', {
        headers: this.headers.getVersionHeader('5.0', 'json', { 'Content-Type': 'application/octet-stream' }),
        params: { correspondenceId, messageId, key },
        responseType: 'arraybuffer',
      })
      .pipe(switchMap((bytes) => toBase64(new Blob([bytes]))));
  }

  private options(pathParams?: Record<string, string>) {
    return { headers: this.headers.getVersionHeader('1.0'), ...(pathParams && { pathParams }) };
  }
}

const written = (message: string, files: Iterable<readonly [string, string]>) => ({
  message,
  files: [...files].map(([name, content]) => ({ name, content })),
});

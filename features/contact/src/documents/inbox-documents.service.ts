import { inject, Injectable } from '@angular/core';
import {
  HttpHeaderService,
  id,
  instant,
  list,
  maybe,
  needed,
  ParameterizedBffClient,
  type Read,
  record,
  TelemetryService,
  text,
  toBase64,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { defer, type Observable, switchMap } from 'rxjs';
import type { DocumentsPage, InboxDocument } from './records';

const INBOX_PATH = 'cvx/general/inbox';

const documents = record<DocumentsPage>({
  documentList: needed(
    list(record<InboxDocument>({ documentId: id, dateTime: maybe(instant), icons: maybe(list(text)) })),
  ),
});
/** The exact name of the field for the next page is unknown, such as "next" or "nextPage". */
const page: Read<DocumentsPage> = (value, place) => {
  const answer = documents(value, place);
  const next = Object.entries(answer).find(([name, path]) => /next/i.test(name) && typeof path === 'string');
  return { ...answer, next: next?.[1] as string | undefined };
};

/** Requests for the bank's letters to the customer. */
@Injectable({ providedIn: 'root' })
export class InboxDocumentsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly telemetry = inject(TelemetryService);

  /** Loads the first page, or the page with the path that an earlier page contained. */
  getDocuments(next = '/documents'): Observable<DocumentsPage> {
    return this.gateway
      .get(encodeURI(INBOX_PATH + next), { headers: this.headers.getVersionHeader('1.0') })
      .pipe(understand(page));
  }

  markDocumentsAsRead(): Observable<unknown> {
    return this.gateway.patch(
      `${INBOX_PATH}/documents/attachment/read`,
      {},
      { headers: this.headers.getVersionHeader('5.0') },
    );
  }

  /** Returns the content of a document in Base64. */
  getDocument(url: string): Observable<string> {
    const path = INBOX_PATH + url;
    return defer(() => {
      this.telemetry.trackUserAction({ type: 'cx1_contact_get_document', url: path });
      return this.gateway.get<ArrayBuffer>(encodeURI(path), {
        headers: this.headers.getVersionHeader('5.0', 'json', { 'Content-Type': 'application/octet-stream' }),
        responseType: 'arraybuffer',
      });
    }).pipe(switchMap((bytes) => toBase64(new Blob([bytes]))));
  }
}

import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, TelemetryService, toBase64 } from '@tx-q7700/corvelle-sdk';
import { defer, type Observable, switchMap } from 'rxjs';
import type { DocumentsPage } from './records';

const INBOX_PATH = 'cvx/general/inbox';

/** The bank's letters to the customer. */
@Injectable({ providedIn: 'root' })
export class InboxDocumentsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly telemetry = inject(TelemetryService);

  /** The first page, or the one that an earlier page has named. */
  getDocuments(next = '/documents'): Observable<DocumentsPage> {
    return this.gateway.get(encodeURI(INBOX_PATH + next), { headers: this.headers.getVersionHeader('1.0') });
  }

  markDocumentsAsRead(): Observable<unknown> {
    return this.gateway.patch(
      `${INBOX_PATH}/documents/attachment/read`,
      {},
      { headers: this.headers.getVersionHeader('5.0') },
    );
  }

  /** A document's content in Base64. */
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

import { Injectable } from '@angular/core';
import { record, text, understand } from '@tx-q7700/corvelle-sdk';
import { PartnerApi } from '@tx-q7700/mortgage';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class MitHjemApi extends PartnerApi {
  /** `url` is a personal link that logs the customer in to the portal. */
  mitHjemRedirectUrl(): Observable<{ readonly url: string }> {
    return this.client
      .post(this.address('mit-hjem/redirect-url'), null)
      .pipe(understand(record<{ url: string }>({ url: text })));
  }
}

import { Injectable } from '@angular/core';
import { record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { scalingRetry } from '../../../../core/contract';
import { CardRequests } from '../../../data/card-services';

/** How the provider's page draws a card with its number, which the app itself never sees. */
export interface CardImage {
  readonly cardImageId: string;
  /** Address of the provider's page. */
  readonly javascriptUri: string;
  readonly appSessionId: string;
}

@Injectable({ providedIn: 'root' })
export class NetsCardImageService extends CardRequests {
  getCardImageId(request: { readonly panId: string }): Observable<CardImage> {
    return this.gateway
      .post(`${this.base}/nets/cardimageid`, request, this.version)
      .pipe(scalingRetry(), understand(record<CardImage>({ javascriptUri: text })));
  }
}

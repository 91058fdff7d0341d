import { Injectable } from '@angular/core';
import { record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { scalingRetry } from '../../../../core/contract';
import { CardRequests } from '../../../data/card-services';

/** What the provider's page needs to draw a card with its number. The app itself never receives the number. */
export interface CardImage {
  readonly cardImageId: string;
  /** The address of the provider's page. */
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

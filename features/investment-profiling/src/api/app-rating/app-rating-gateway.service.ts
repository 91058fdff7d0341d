import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { urls } from '../urls';
import type { AppRatingConfiguration } from './app-rating-config';

@Injectable({ providedIn: 'root' })
export class AppRatingGatewayService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1');

  /** Emits null if the bank doesn't want a rating now. */
  getConfiguration(): Observable<AppRatingConfiguration | null> {
    return this.gateway.get(urls.appRatingUrl.configuration, { headers: this.headers });
  }

  /** Sends the rating without waiting for the answer. Failures are ignored. */
  submitRating(
    starRating?: number,
    shareWithBank?: boolean,
    generalFeedback?: string,
    pageUserLeftOn?: string,
    flowId?: string,
  ): void {
    const rating = { starRating, shareWithBank, generalFeedback, pageUserLeftOn, flowId };
    this.gateway.post(urls.appRatingUrl.submit, rating, { headers: this.headers }).subscribe({ error: () => {} });
  }
}

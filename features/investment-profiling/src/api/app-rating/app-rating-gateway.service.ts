import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { urls } from '../urls';
import type { AppRatingConfiguration } from './app-rating-config';

@Injectable({ providedIn: 'root' })
export class AppRatingGatewayService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1');

  /** Nothing when the bank does not ask for a rating now. */
  getConfiguration(): Observable<AppRatingConfiguration | null> {
    return this.gateway.get(urls.appRatingUrl.configuration, { headers: this.headers });
  }

  /** Nobody waits for the answer, and a failure is of no interest. */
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

/*
 * Talks to the gateway's feature hint endpoints and keeps no state of its own. Both reads send
 * their answer through the same list reader, while the four reporting methods share one PUT helper
 * and differ only in the last part of the path. The store's effects and the testers' modal
 * subscribe to the results, and errors are left to them.
 */
import { inject, Injectable } from '@angular/core';
import { list, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { FeatureHintRecord } from '../contract';

const PATH = 'cvx/general/featurehints';
const hints = list(record<FeatureHintRecord>({ featureHint: text }));

/** Loads which hints the customer hasn't seen yet, and saves what he has seen. */
@Injectable({ providedIn: 'root' })
export class FeatureHintService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  get(): Observable<readonly FeatureHintRecord[]> {
    return this.gateway.get(PATH, { headers: this.headers }).pipe(understand(hints));
  }

  /** For testers: returns all hints that the gateway knows. */
  status(): Observable<readonly FeatureHintRecord[]> {
    return this.gateway.get(`${PATH}/status`, { headers: this.headers }).pipe(understand(hints));
  }

  shown(id: string): Observable<FeatureHintRecord> {
    return this.report(id, 'shown');
  }

  actionPerformed(id: string): Observable<FeatureHintRecord> {
    return this.report(id, 'actionperformed');
  }

  completed(id: string): Observable<FeatureHintRecord> {
    return this.report(id, 'completed');
  }

  featurePageShown(id: string): Observable<FeatureHintRecord> {
    return this.report(id, 'pageshown');
  }

  /** Marks one hint as not seen, or all of them. */
  clear(id?: string): Observable<unknown> {
    // An empty id counts as no id, so clear('') takes the second branch and resets the whole list.
    return id
      ? this.gateway.delete(`${PATH}/{id}`, { headers: this.headers, pathParams: { id } })
      : this.gateway.delete(PATH, { headers: this.headers });
  }

  private report(id: string, event: string): Observable<FeatureHintRecord> {
    // Only the event is filled in here: for 'shown' the path ends in /{id}/shown, and the literal
    // {id} is left for pathParams.
    return this.gateway.put(`${PATH}/{id}/${event}`, {}, { headers: this.headers, pathParams: { id } });
  }
}

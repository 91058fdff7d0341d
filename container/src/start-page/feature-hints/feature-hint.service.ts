import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { FeatureHintRecord } from '../contract';

const PATH = 'cvx/general/featurehints';

/** Keeps for each customer which hints are still due. */
@Injectable({ providedIn: 'root' })
export class FeatureHintService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  /** Null for a customer who has none. */
  get(): Observable<readonly FeatureHintRecord[] | null> {
    return this.gateway.get(PATH, { headers: this.headers });
  }

  /** Gives testers the list with all that the gateway knows. */
  status(): Observable<readonly FeatureHintRecord[] | null> {
    return this.gateway.get(`${PATH}/status`, { headers: this.headers });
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

  /** Makes one hint due again, or all of them. */
  clear(id?: string): Observable<unknown> {
    return id
      ? this.gateway.delete(`${PATH}/{id}`, { headers: this.headers, pathParams: { id } })
      : this.gateway.delete(PATH, { headers: this.headers });
  }

  private report(id: string, event: string): Observable<FeatureHintRecord> {
    return this.gateway.put(`${PATH}/{id}/${event}`, {}, { headers: this.headers, pathParams: { id } });
  }
}

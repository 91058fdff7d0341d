import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { HttpHeaderService, ParameterizedBffClient, type RequestOptions, understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import type { BffResponse, CarValuation, HistoricalWealth, UnsavedWealthItem, WealthItem } from '../contract';
import { car, createdDraft, history, overview, sharingCheck, wealthItem } from './answers';

const BASE = 'wea/my-finances/v1/';

/** All that My finances asks the gateway. Numbers of persons travel in bodies, never in addresses. */
@Injectable({ providedIn: 'root' })
export class WealthBffService {
  private readonly client = inject(ParameterizedBffClient);
  private readonly translate = inject(TranslateService);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  /** Without an id the customer's default view. */
  getWealthItemResponse(viewId?: string): Observable<BffResponse> {
    const unreadName = this.translate.instant('wealth.my-finances.unread-item') as string;
    return this.client
      .get(`${BASE}overview`, this.options({ params: inView(viewId) }))
      .pipe(understand(overview(unreadName)));
  }

  getHistoricalData(): Observable<HistoricalWealth> {
    return this.client.get(`${BASE}history`, this.options()).pipe(understand(history));
  }

  getWealthItem(id: string): Observable<WealthItem> {
    return this.client.get(`${BASE}items/{id}`, this.options({ pathParams: { id } })).pipe(understand(wealthItem));
  }

  /** Answers with the item as it was stored. */
  postWealthItem(item: UnsavedWealthItem, viewId?: string): Observable<WealthItem> {
    return this.client
      .post(`${BASE}items`, { item }, this.options({ params: inView(viewId) }))
      .pipe(understand(wealthItem));
  }

  /** `delta` names the changed properties; answers with the item as it was stored. */
  updateWealthItem(item: WealthItem, delta: readonly string[], viewId?: string): Observable<WealthItem> {
    const options = this.options({ pathParams: { id: item.id }, params: inView(viewId) });
    return this.client.put(`${BASE}items/{id}`, { item, delta }, options).pipe(understand(wealthItem));
  }

  /** Category and exclusions alone, which customers may also change on items of the bank. */
  patchWealthItem(item: WealthItem, viewId?: string): Observable<WealthItem> {
    const { id, category, excludeValueFromTotal, excludeFromSharedView } = item;
    const options = this.options({ pathParams: { id }, params: inView(viewId) });
    const changes = { category, excludeValueFromTotal, excludeFromSharedView };
    return this.client.patch(`${BASE}items/{id}`, { item: changes }, options).pipe(understand(wealthItem));
  }

  deleteWealthItem(id: string, viewId?: string): Observable<unknown> {
    return this.client.delete(`${BASE}items/{id}`, this.options({ pathParams: { id }, params: inView(viewId) }));
  }

  withdrawOrUpdateBankConsent(): Observable<unknown> {
    return this.client.delete(`${BASE}bank-consent`, this.options());
  }

  /** Ends a sharing, or takes an invitation back. */
  withdrawCustomerCustomerConsent(): Observable<unknown> {
    return this.client.delete(`${BASE}sharing`, this.options());
  }

  /** Invites the other customer to share. */
  createSharing(cprNumber: string): Observable<unknown> {
    return this.client.post(`${BASE}sharing`, { cprNumber }, this.options());
  }

  rejectSharing(): Observable<unknown> {
    return this.client.post(`${BASE}sharing/reject`, {}, this.options());
  }

  /** Whether the number is that of a customer who can be asked. */
  canShareWith(cprNumber: string): Observable<boolean> {
    return this.client.post(`${BASE}sharing/check`, { cprNumber }, this.options()).pipe(
      understand(sharingCheck),
      map(({ canShare }) => canShare),
    );
  }

  /** Makes a draft for the customer alone, or with another one's number for both. */
  createDraft(cprNumber?: string) {
    return this.client.post(`${BASE}drafts`, { cprNumber }, this.options()).pipe(understand(createdDraft));
  }

  copyCurrentCustomerView() {
    return this.client.post(`${BASE}drafts/copy`, {}, this.options()).pipe(understand(createdDraft));
  }

  rejectDraft(id: string): Observable<unknown> {
    return this.client.post(`${BASE}drafts/{id}/reject`, {}, this.options({ pathParams: { id } }));
  }

  /** Offers the draft to the customer as his current view. */
  makeToCurrentView(id: string): Observable<unknown> {
    return this.client.post(`${BASE}drafts/{id}/current`, {}, this.options({ pathParams: { id } }));
  }

  cancelDraftToCurrentView(id: string): Observable<unknown> {
    return this.client.delete(`${BASE}drafts/{id}/current`, this.options({ pathParams: { id } }));
  }

  deleteView(id: string): Observable<unknown> {
    return this.client.delete(`${BASE}views/{id}`, this.options({ pathParams: { id } }));
  }

  getCarValuation(registrationNumber: string): Observable<CarValuation> {
    return this.client
      .get(`${BASE}cars/{registrationNumber}`, this.options({ pathParams: { registrationNumber } }))
      .pipe(understand(car));
  }

  private options(options: RequestOptions = {}): RequestOptions {
    return { ...options, headers: this.headers };
  }
}

const inView = (viewId?: string) => (viewId ? { viewId } : undefined);

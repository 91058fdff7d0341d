import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { HttpHeaderService, ParameterizedBffClient, type RequestOptions, understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import type { BffResponse, CarValuation, HistoricalWealth, UnsavedWealthItem, WealthItem } from '../contract';
import { car, createdDraft, history, overview, sharingCheck, wealthItem } from './answers';

const BASE = 'wea/my-finances/v1/';

/** All requests to the gateway. Identity numbers are sent in the body, never in the address. */
@Injectable({ providedIn: 'root' })
export class WealthBffService {
  private readonly client = inject(ParameterizedBffClient);
  private readonly translate = inject(TranslateService);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  /** Without a `viewId`, returns the customer's default view. */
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

  /** Returns the item as it was saved. */
  postWealthItem(item: UnsavedWealthItem, viewId?: string): Observable<WealthItem> {
    return this.client
      .post(`${BASE}items`, { item }, this.options({ params: inView(viewId) }))
      .pipe(understand(wealthItem));
  }

  /** `delta` contains the names of the changed properties. Returns the item as it was saved. */
  updateWealthItem(item: WealthItem, delta: readonly string[], viewId?: string): Observable<WealthItem> {
    const options = this.options({ pathParams: { id: item.id }, params: inView(viewId) });
    return this.client.put(`${BASE}items/{id}`, { item, delta }, options).pipe(understand(wealthItem));
  }

  /** Changes only the category and the exclusions. Customers may do this for items of the bank, too. */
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

  /** Ends the sharing with another customer, or withdraws an invitation. */
  withdrawCustomerCustomerConsent(): Observable<unknown> {
    return this.client.delete(`${BASE}sharing`, this.options());
  }

  /** Invites another customer to share the overview. */
  createSharing(cprNumber: string): Observable<unknown> {
    return this.client.post(`${BASE}sharing`, { cprNumber }, this.options());
  }

  rejectSharing(): Observable<unknown> {
    return this.client.post(`${BASE}sharing/reject`, {}, this.options());
  }

  /** Whether the number belongs to a customer who can be invited. */
  canShareWith(cprNumber: string): Observable<boolean> {
    return this.client.post(`${BASE}sharing/check`, { cprNumber }, this.options()).pipe(
      understand(sharingCheck),
      map(({ canShare }) => canShare),
    );
  }

  /** Creates a draft for the customer alone or, with the number of a second customer, for both. */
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

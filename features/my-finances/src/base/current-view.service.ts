import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectWealthState, type ViewInfo } from '../contract';

/** The current view and its customer, for code that does not subscribe to the store. Keeps the last complete values. */
@Injectable({ providedIn: 'root' })
export class CurrentViewService {
  currentCustomerId?: string;
  currentViewId?: string;
  currentRefNo?: number;
  currentView?: ViewInfo;

  constructor() {
    inject(Store)
      .select(selectWealthState)
      .subscribe(({ currentView, customerId, refNo }) => {
        if (!currentView || !customerId || refNo === undefined) return;
        this.currentCustomerId = customerId;
        this.currentViewId = currentView.id;
        this.currentRefNo = refNo;
        this.currentView = currentView;
      });
  }

  /** False only for an adviser's draft. True while no view is loaded yet. */
  get isCustomerView(): boolean {
    return this.currentView?.type !== 'ADVISOR';
  }
}

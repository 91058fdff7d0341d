import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectWealthState, type ViewInfo } from '../contract';

/** Whose view is open, for code that does not follow the store; keeps the last complete answer. */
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

  /** False only for an adviser's draft, so true before the first answer. */
  get isCustomerView(): boolean {
    return this.currentView?.type !== 'ADVISOR';
  }
}

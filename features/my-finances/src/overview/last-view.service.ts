import { inject, Injectable } from '@angular/core';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { ViewFilter, WealthState } from '../contract';

const KEY = 'wea.my-finances.last-view';

export interface LastView {
  id: string;
  filter: ViewFilter;
  /** The customer whom the view belongs to. Another customer has other views. */
  customerId?: string;
  /** In mock mode, several users have the same customer id. */
  mockUser?: string;
}

/** Remembers the view that an adviser used last. Customers always start with their own view, except in mock mode. */
@Injectable({ providedIn: 'root' })
export class LastViewService {
  private readonly props = inject(STATIC_MODULE_PROPS);
  private readonly isKept = this.props.role === 'advisor' || this.props.mockEnabled;
  private readonly mockUser = this.props.mockEnabled ? currentMockUser() : undefined;

  read(): LastView | undefined {
    if (!this.isKept) return undefined;
    try {
      const view = JSON.parse(deviceStorage.getItem(KEY) ?? 'null') as LastView | null;
      return typeof view?.id === 'string' && view.mockUser === this.mockUser ? view : undefined;
    } catch {
      return undefined;
    }
  }

  keep({ viewId, viewFilter, customerId }: WealthState): void {
    if (!this.isKept || !viewId) return;
    const view: LastView = { id: viewId, filter: viewFilter, customerId, mockUser: this.mockUser };
    deviceStorage.setItem(KEY, JSON.stringify(view));
  }

  forget(): void {
    deviceStorage.removeItem(KEY);
  }
}

import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { NEW_WEALTH_ITEM, type WealthCategory } from '../contract';

export type AdditionType = 'value' | 'debt';

const ROUTES: Readonly<Record<WealthCategory, string>> = {
  ACCOUNT: '/add-account-item',
  BUSINESS: '/add-business-item',
  INVESTMENT: '/add-investment-item',
  OTHER: '/add-other-item',
  PENSION: '/add-pension-item',
  REAL_ESTATE: '/add-real-estate-item',
  VEHICLE: '/add-vehicle-item',
};

/** Opens the screens that add an item. */
@Injectable({ providedIn: 'root' })
export class AddItemService {
  private readonly overlays = inject(Overlays);
  private readonly newItem = inject(NEW_WEALTH_ITEM);

  /** Lets the customer choose what to add. */
  openMenu(isDebt = false): Promise<boolean> {
    return this.overlays.navigateToModal('/add-wealth-item', { queryParams: { isDebt } });
  }

  open(category: WealthCategory, type: AdditionType): Promise<boolean> {
    this.newItem.reset();
    this.newItem.category = category;
    if (type === 'debt') return this.overlays.navigateToModal(ROUTES[category], { queryParams: { isDebt: 'true' } });
    // The value of most cars can be found by their registration number.
    return this.overlays.navigateToModal(category === 'VEHICLE' ? '/add-remote-vehicle-intro' : ROUTES[category]);
  }
}

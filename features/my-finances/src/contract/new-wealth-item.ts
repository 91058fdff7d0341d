import { InjectionToken } from '@angular/core';
import type { CarValuation, WealthCategory } from './wealth-items';

/** What the screens of an addition hand on to each other. */
export class NewWealthItem {
  category?: WealthCategory;
  /** What the search by registration number found, or what was typed there. */
  carInfo?: Partial<CarValuation>;

  reset(): void {
    this.category = undefined;
    this.carInfo = undefined;
  }
}

/** One record for the whole application; every way into the addition sets `category` and clears `carInfo`. */
export const NEW_WEALTH_ITEM = new InjectionToken('NewWealthItem', {
  providedIn: 'root',
  factory: () => new NewWealthItem(),
});

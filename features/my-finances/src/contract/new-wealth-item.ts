import { InjectionToken } from '@angular/core';
import type { CarValuation, WealthCategory } from './wealth-items';

/** Data that the screens for adding an item pass on to each other. */
export class NewWealthItem {
  category?: WealthCategory;
  /** The car found by its registration number, or what the customer typed there. */
  carInfo?: Partial<CarValuation>;

  reset(): void {
    this.category = undefined;
    this.carInfo = undefined;
  }
}

/** One record for the whole application. Before the customer starts to add an item, call `reset` and set `category`. */
export const NEW_WEALTH_ITEM = new InjectionToken('NewWealthItem', {
  providedIn: 'root',
  factory: () => new NewWealthItem(),
});

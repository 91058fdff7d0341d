import { Injectable, type Signal, signal } from '@angular/core';
import { WealthCategory } from '../contract';

/** Which categories are open; they stay so while the customer is elsewhere in the app. */
@Injectable({ providedIn: 'root' })
export class ToggleDetailsService {
  private readonly open = new Map(Object.values(WealthCategory).map((category) => [category, signal(false)]));

  isExpanded(category: WealthCategory): Signal<boolean> {
    return this.open.get(category)!;
  }

  expand(category: WealthCategory): void {
    this.open.get(category)!.set(true);
  }

  collapse(category: WealthCategory): void {
    this.open.get(category)!.set(false);
  }
}

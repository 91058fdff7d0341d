import { Injectable, type Signal, signal } from '@angular/core';
import { WealthCategory } from '../contract';

/** Remembers which categories are open, even while the customer is on other pages. */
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

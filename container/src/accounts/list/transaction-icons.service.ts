import { inject, Injectable } from '@angular/core';
import { categoryIcons, IconRegistryService } from '@tx-q7700/kit';
import type { TransactionEntity } from '../contract';

/** Whoever shows a transaction asks for it, so that the app's start does not carry the drawings. */
@Injectable({ providedIn: 'root' })
export class TransactionIconsService {
  private readonly registry = inject(IconRegistryService);

  constructor() {
    this.registry.addIcons(categoryIcons);
  }

  /** The bank names no icon for some transactions, and may one day name one that is not here. */
  nameOf({ amount, category, iconName }: TransactionEntity): string {
    const known = [iconName, category?.icon].find((name) => name && this.registry.getIcon(name));
    return known ?? (amount.amount > 0 ? 'income' : 'expense');
  }
}

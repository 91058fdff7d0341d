import { inject, Injectable } from '@angular/core';
import { categoryIcons, IconRegistryService } from '@tx-q7700/kit';
import type { TransactionEntity } from '../contract';

/**
 * Registers the categories' icons. Inject it where transactions are shown, so that the app starts without the icons.
 */
@Injectable({ providedIn: 'root' })
export class TransactionIconsService {
  private readonly registry = inject(IconRegistryService);

  constructor() {
    this.registry.addIcons(categoryIcons);
  }

  /** Returns the transaction's icon, or a general one if the bank sends no icon or an unknown one. */
  nameOf({ amount, category, iconName }: TransactionEntity): string {
    const known = [iconName, category?.icon].find((name) => name && this.registry.getIcon(name));
    return known ?? (amount.amount > 0 ? 'income' : 'expense');
  }
}

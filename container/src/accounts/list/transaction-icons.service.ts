import { inject, Injectable } from '@angular/core';
import { IconRegistryService } from '@tx-q7700/kit';
import type { TransactionEntity } from '../contract';

/** Lines on a grid of 24, by the names that the bank gives to transactions and categories. */
const paths: Readonly<Record<string, string>> = {
  bill: 'M6 3.5h12v17l-2-1.5-2 1.5-2-1.5-2 1.5-2-1.5-2 1.5zM9.5 8.5h5M9.5 12.5h5',
  budget: 'M10.5 5.5A7.5 7.5 0 1 0 18.5 13.5H10.5zM14 3.5a7 7 0 0 1 6.5 6.5H14z',
  car: 'M3.5 12.5h17v3.75a1.75 1.75 0 0 1-1.75 1.75H5.25a1.75 1.75 0 0 1-1.75-1.75zM5 12.5l1.5-5A2 2 0 0 1 8.4 6h7.2a2 2 0 0 1 1.9 1.5l1.5 5M6.5 18v2M17.5 18v2M7 15.25h.01M17 15.25h.01',
  card: 'M5.5 5.5h13A2.5 2.5 0 0 1 21 8v8a2.5 2.5 0 0 1-2.5 2.5h-13A2.5 2.5 0 0 1 3 16V8a2.5 2.5 0 0 1 2.5-2.5zM3 10h18M6.5 14.5h3',
  'checkmark-buttons': 'M5 12.500l4.500 4.500L19 7.500',
  children:
    'M12 15c-3.25 0-5.5-3-5.5-6a5.5 5.5 0 0 1 11 0c0 3-2.25 6-5.5 6zM12 15v2c0 1.5 2 1.5 2 3.5M14.5 9A2.5 2.5 0 0 0 12 6.5',
  clothes:
    'M9 4 3.5 6.75 5 11.25l2.75-.75V18.5A1.5 1.5 0 0 0 9.25 20h5.5a1.5 1.5 0 0 0 1.5-1.5v-8l2.75.75 1.5-4.5L15 4a3 3 0 0 1-6 0z',
  dining: 'M4.5 4.5h12V12a5 5 0 0 1-5 5h-2a5 5 0 0 1-5-5zM16.5 6.5H18a2.75 2.75 0 0 1 0 5.5h-1.5M5.5 20.25h10',
  energy: 'M13.25 3.5 5.5 13.5H12l-1.25 7L18.5 10.5H12z',
  expense: 'M12 19.500v-15M6 10.500l6-6 6 6',
  fees: 'M5.5 3.5h13v17l-2.2-1.6-2.1 1.6-2.2-1.6-2.1 1.6-2.2-1.6-2.2 1.6zM9 8h6M9 12h6',
  gift: 'M5 11.5h14V18a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2zM3.5 8h17v3.5h-17zM12 8v12M12 8C11 4.5 7 3 7 5.75 7 7.25 8.5 8 12 8zM12 8c1-3.5 5-5 5-2.25C17 7.25 15.5 8 12 8z',
  groceries:
    'M3.5 9.5h17l-1.6 8.6a2.3 2.3 0 0 1-2.3 1.9H7.4a2.3 2.3 0 0 1-2.3-1.9zM7.5 9.5l3-5.5M16.5 9.5l-3-5.5M9.5 13.25v3M14.5 13.25v3',
  health:
    'M12 20S3.5 15.5 3.5 9.4A4.6 4.6 0 0 1 12 7a4.6 4.6 0 0 1 8.5 2.4C20.5 15.5 12 20 12 20zM12 10v4.5M9.75 12.25h4.5',
  home: 'M3.5 10 12 3.25 20.5 10v8.25a2.25 2.25 0 0 1-2.25 2.25H5.75a2.25 2.25 0 0 1-2.25-2.25zM9.25 20.5v-6h5.5v6',
  income: 'M12 4.500v15M6 13.500l6 6 6-6',
  insurance: 'M3.5 12.5a8.5 8.5 0 0 1 17 0zM12 4V3M12 12.5v5.75a2.25 2.25 0 0 0 4.5 0',
  leisure:
    'M3.5 8.5a2 2 0 0 1 2-2h13a2 2 0 0 1 2 2V10a2 2 0 0 0 0 4v1.5a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2V14a2 2 0 0 0 0-4zM14.5 9.5V11M14.5 13v1.5',
  other:
    'M4 6a2 2 0 0 1 2-2h5.7a2 2 0 0 1 1.4.6l6.3 6.3a2 2 0 0 1 0 2.8l-5.7 5.7a2 2 0 0 1-2.8 0l-6.3-6.3a2 2 0 0 1-.6-1.4zM8.25 8.25h.01',
  phone:
    'M9 3h6a2.5 2.5 0 0 1 2.5 2.5v13A2.5 2.5 0 0 1 15 21H9a2.5 2.5 0 0 1-2.5-2.5v-13A2.5 2.5 0 0 1 9 3zM10.75 17.75h2.5',
  receive: 'M12 4v10.5M8 10.5l4 4 4-4M4 15v3a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-3',
  recurring: 'M4 11.5v-1a3 3 0 0 1 3-3h13M16.5 4 20 7.5 16.5 11M20 12.5v1a3 3 0 0 1-3 3H4M7.5 20 4 16.5 7.5 13',
  reserved: 'M12 4a8 8 0 1 1 0 16 8 8 0 0 1 0-16zM12 8v4.250l2.750 1.750',
  salary:
    'M5 6.5h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2zM12 9.5a2.5 2.5 0 0 1 0 5 2.5 2.5 0 0 1 0-5zM6.5 12h.01M17.5 12h.01',
  savings:
    'M12 20.25V11M12 15c0-4.25-2.75-7-7.75-7C4.25 12.25 7 15 12 15zM12 11c0-4.25 2.75-7 7.75-7C19.75 8.25 17 11 12 11zM8 20.25h8',
  scan: 'M4 8V6a2 2 0 0 1 2-2h2M16 4h2a2 2 0 0 1 2 2v2M20 16v2a2 2 0 0 1-2 2h-2M8 20H6a2 2 0 0 1-2-2v-2M4 12h16',
  split: 'M12 20v-7M12 13 6 7V4M12 13l6-6V4M3.500 6.500 6 4l2.500 2.500M15.500 6.500 18 4l2.500 2.500',
  tax: 'M3.500 9.500 12 4.500l8.500 5v1h-17zM5.500 13v4.500M10 13v4.500M14 13v4.500M18.500 13v4.500M3.500 20.250h17',
  transfer: 'M4 8h16M16 4l4 4-4 4M20 16H4M8 12l-4 4 4 4',
  transport:
    'M8.5 3.5h7A2.5 2.5 0 0 1 18 6v8a2.5 2.5 0 0 1-2.5 2.5h-7A2.5 2.5 0 0 1 6 14V6a2.5 2.5 0 0 1 2.5-2.5zM6 10h12M9.25 13.25h.01M14.75 13.25h.01M8.5 16.5l-2 4M15.5 16.5l2 4',
  travel:
    'M6 7.5h12a2 2 0 0 1 2 2V18a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V9.5a2 2 0 0 1 2-2zM9 7.5v-2A1.5 1.5 0 0 1 10.5 4h3A1.5 1.5 0 0 1 15 5.5v2M8.25 11v5.5M15.75 11v5.5',
  upcoming:
    'M6 5h12a2.500 2.500 0 0 1 2.500 2.500v10A2.500 2.500 0 0 1 18 20H6a2.500 2.500 0 0 1-2.500-2.500v-10A2.500 2.500 0 0 1 6 5zM3.500 9.500h17M8 3v3.500M16 3v3.500',
};

/** Whoever shows a transaction asks for it, so that the app's start does not carry the drawings. */
@Injectable({ providedIn: 'root' })
export class TransactionIconsService {
  private readonly registry = inject(IconRegistryService);

  constructor() {
    const start = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" ';
    const svg = (path: string) => `${start}stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`;
    this.registry.addIcons(Object.entries(paths).map(([name, path]) => ({ name, svg: svg(path) })));
  }

  /** The bank names no icon for some transactions, and may one day name one that is not here. */
  nameOf({ amount, category, iconName }: TransactionEntity): string {
    const known = [iconName, category?.icon].find((name) => name && this.registry.getIcon(name));
    return known ?? (amount.amount > 0 ? 'income' : 'expense');
  }
}

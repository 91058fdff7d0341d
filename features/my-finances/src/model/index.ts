export * from './chart-amount.util';
export * from './lacking.component';
export * from './name-filter.pipe';
export * from './value-debt.util';
export * from './wealth-item-sorter';

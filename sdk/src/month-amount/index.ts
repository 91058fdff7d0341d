export * from './month-amount.component';

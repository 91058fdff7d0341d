export * from './accounts-grouping.component';
export * from './return-percentage-and-amount.component';
export * from './securities-in-holding-grouping.component';

export * from './accounts-grouping.component';
export * from './securities-in-holding-grouping.component';

// What accounts and transactions offer before their pages load: one line for each subject, which keeps its own part.
export * from './consent/contract';
export * from './details/category/contract';
export * from './details/hints/contract';
export * from './items/contract';
export * from './list/contract';
export * from './list/periods.contract';
export * from './requests/contract';
export * from './store/contract';

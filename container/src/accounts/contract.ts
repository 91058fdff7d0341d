// Everything that other folders may import before the pages of accounts are loaded.
export * from './consent/contract';
export * from './details/category/contract';
export * from './details/hints/contract';
export * from './items/contract';
export * from './list/contract';
export * from './list/periods.contract';
export * from './requests/contract';
export * from './store/contract';

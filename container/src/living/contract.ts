export * from './additional-loan/contract';
export * from './base/contract';
export * from './homes/contract';
export * from './loan-options/contract';
export * from './refinancing/contract';
export * from './site/contract';

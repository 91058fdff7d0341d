export * from './bill-data/contract';
export * from './direct-debit/contract';
export * from './outcome/contract';
export * from './recurring/contract';
export * from './transfer-data/contract';

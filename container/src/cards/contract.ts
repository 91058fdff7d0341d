export * from './data/contract';
export * from './security/contract';
export * from './wallet/contract';

export * from './data/contract';
export * from './pages/contract';
export * from './security/contract';
export * from './wallet/contract';

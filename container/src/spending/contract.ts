export * from './budget-data/contract';
export * from './data/contract';
export * from './overview-data/contract';

export * from './budget/contract';
export * from './budget-data/contract';
export * from './data/contract';
export * from './feed/contract';
export * from './overview/contract';
export * from './overview-data/contract';

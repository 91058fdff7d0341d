export * from './commands/contract';
export * from './core/contract';
export * from './details/contract';
export * from './overview/contract';

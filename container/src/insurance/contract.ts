export * from './core/contract';

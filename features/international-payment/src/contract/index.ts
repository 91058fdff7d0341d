export * from '../flow/contract';
export * from './operations';
export * from './services';
export * from './states';

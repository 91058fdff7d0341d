export * from './budget';
export * from './budget-telemetry';
export * from './feature';
export * from './routes';

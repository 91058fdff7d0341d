export * from './income';
export * from './local-storage.service';
export * from './risk-insurance-data-checks';
export * from './risk-insurance-telemetry.service';
export * from './risk-insurance.service';

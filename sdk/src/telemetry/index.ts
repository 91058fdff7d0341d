export * from './telemetry-interceptor';
export * from './telemetry.service';
export * from './timing';

export { normalizeUrl } from './normalize-url';
export * from './telemetry-interceptor';
export * from './telemetry.service';
export * from './timing';

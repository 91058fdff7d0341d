import type { Feature } from '../feature';

export const telemetry: Feature = {};

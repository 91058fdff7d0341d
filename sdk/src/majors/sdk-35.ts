export * from './sdk-38';

/**
 * A local export wins over `export *`, so major 35 gets undefined here.
 */
export const DeviceInfoService = undefined;

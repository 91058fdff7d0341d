export * from './sdk-38';

export const DeviceInfoService = undefined;
export const SDK_MAJOR = 35;

export { ApiIdentifier } from '../host-apis/api-identifier';
export * from './api-acquisition.service';
export * from './api-registration.service';
export * from './api-strategies';
export * from './not-loaded';
export * from './press.service';
export * from './sdk-apis';
export * from './zones';

export { mockHandlers } from './base/mock';

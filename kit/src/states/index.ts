export { KitFailed } from './failed';
export { KitLoading } from './loading';
export { KitPlaceholder, type PlaceholderShape } from './placeholder';

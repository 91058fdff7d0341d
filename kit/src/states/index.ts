export { KitFailed } from './failed';
export { KitLacking } from './lacking';
export { KitLoading } from './loading';
export { KitOutcome, type Outcome } from './outcome';
export { KitPlaceholder, type PlaceholderShape } from './placeholder';
export { KitStatus } from './status';

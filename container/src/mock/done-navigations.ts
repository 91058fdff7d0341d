import type { NavigationType } from '../core/contract';
import { mockState } from './contract';

/** The tasks that the customer has done before using the app. The answers of any folder can add to it. */
export const doneNavigations = mockState(() => new Set<`${NavigationType}`>());

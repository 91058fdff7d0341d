import type { NavigationType } from '../core/contract';
import { mockState } from './contract';

/** What the bank wanted a customer to do before using the app, and has got; each folder's answers may add to it. */
export const doneNavigations = mockState(() => new Set<`${NavigationType}`>());

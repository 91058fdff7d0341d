import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as base } from './base/mock';
import { mockHandlers as categories } from './categories/mock';
import { mockHandlers as group } from './group/mock';
import { mockHandlers as picker } from './picker/mock';
import { mockHandlers as rule } from './rule/mock';

const folders = [categories, group, picker, rule, base];

/**
 * What the application answers in mock mode; of two answers for one address the first counts. Called once for each
 * session: what a customer has changed is kept inside the call.
 */
export const mockHandlers: MockHandlers = (props) => folders.flatMap((handlers) => handlers(props));

import { base } from './base/feature';
import { categories } from './categories/feature';
import { create } from './create/feature';
import { group } from './group/feature';
import { list } from './list/feature';
import { onboarding } from './onboarding/feature';
import { picker } from './picker/feature';
import { rule } from './rule/feature';
import { transactions } from './transactions/feature';
import { joinParts } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The parts of the new budget planner, which the menu opens. The old one is in `container/src/spending/budget`. */
export const features = joinParts([base, categories, create, group, list, onboarding, picker, rule, transactions]);

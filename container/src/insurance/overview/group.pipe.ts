/*
 * Sorts policies and splits them into groups, one for each category that occurs. The order of the
 * enum's values is the order of the categories, and whatever has no known category falls under
 * `OTHER`.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { BancassuranceProductCategory, type InsurancePolicy } from '../core/contract';

interface PolicyGroup {
  readonly items: readonly InsurancePolicy[];
}
/** Compares two policies for `Array.sort`. */
type PolicySorting = (one: InsurancePolicy, other: InsurancePolicy) => number;

/**
 * The position in this list is the sort key, so reordering the enum reorders the groups on the
 * screen.
 */
const CATEGORIES: readonly string[] = Object.values(BancassuranceProductCategory);

export function categoryOf({ productGroup }: InsurancePolicy): string {
  return productGroup && CATEGORIES.includes(productGroup) ? productGroup : BancassuranceProductCategory.OTHER;
}

/** Sorts by category. Within a category the partner's order is kept. */
export const byCategory: PolicySorting = (one, other) =>
  CATEGORIES.indexOf(categoryOf(one)) - CATEGORIES.indexOf(categoryOf(other));

/** Groups policies by category. */
@Pipe({ name: 'group' })
export class GroupPipe implements PipeTransform {
  transform(policies: readonly InsurancePolicy[] | null | undefined, sorting: PolicySorting): PolicyGroup[] {
    if (!Array.isArray(policies)) return [];
    // A `Map` keeps the order of insertion, so the groups come in the order that `sorting` gave
    // their first policies.
    const groups = new Map<string, InsurancePolicy[]>();
    // Sorts a copy, because `sort` works in place and the caller's array must not change.
    for (const policy of [...(policies as readonly InsurancePolicy[])].sort(sorting)) {
      const category = categoryOf(policy);
      const isOther = category === BancassuranceProductCategory.OTHER && policy.productType;
      // A copy again, so that the caller's policy keeps its own group.
      const item = isOther ? { ...policy, productGroup: BancassuranceProductCategory.OTHER } : policy;
      groups.set(category, [...(groups.get(category) ?? []), item]);
    }
    return [...groups.values()].map((items) => ({ items }));
  }
}

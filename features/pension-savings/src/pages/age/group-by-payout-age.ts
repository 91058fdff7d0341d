import type { SavingsItem } from '../../data';

/**
 * Groups the schemes by the earliest age at which they can be paid out, lowest age first. Leaves out schemes that don't
 * count as savings.
 */
export function sortAndGroupByEarliestPossiblePayoutAge(
  savings: readonly SavingsItem[] | undefined,
): Map<number, SavingsItem[]> {
  const groups = new Map<number, SavingsItem[]>();
  const counted = (savings ?? []).flatMap((item) => {
    const { earliestPossiblePayoutAge: age, excludedSaving } = item;
    return age === undefined || age === null || excludedSaving ? [] : [{ age, item }];
  });
  for (const { age, item } of counted.sort((one, other) => one.age - other.age))
    groups.set(age, [...(groups.get(age) ?? []), item]);
  return groups;
}

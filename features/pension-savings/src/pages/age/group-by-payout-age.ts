import type { SavingsItem } from '../../data';

/** Schemes that count as savings by the age from which each can be paid out, the youngest age first. */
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

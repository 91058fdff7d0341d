import { WealthSumUtil } from '../base/wealth-sum.util';
import type { HistoricalDataPoint, HistoricalWealth } from '../contract/views';
import type { WealthCategory, WealthItem } from '../contract/wealth-items';

type Entry = HistoricalDataPoint['values'][number];

const WEEK = 7 * 86_400_000;
/** For each week back, an amount is multiplied by a random factor from this range. The upper bound is exclusive. */
const GROWTH: Partial<Record<WealthCategory, { value: [number, number]; debt?: [number, number] }>> = {
  REAL_ESTATE: { value: [0.9, 1.1], debt: [0.9, 1] },
  INVESTMENT: { value: [0.8, 1.1] },
  VEHICLE: { value: [0.9, 1.1], debt: [0.9, 1] },
  PENSION: { value: [0.9, 1.1] },
};

/** Invents a history that leads to the items of today. It is different each time. */
export function inventHistory(
  items: readonly WealthItem[],
  owners: string[],
  { weeksBack, weeksWithoutGap }: { weeksBack: number; weeksWithoutGap: number },
): HistoricalWealth['historicalWealth'][number] {
  const now = Date.now();
  let values = valuesOf(items, owners);
  const dataPoints = Array.from({ length: weeksBack }, (_, index): HistoricalDataPoint => {
    const week = index + 1;
    values = values.map(oneWeekBack);
    if (week > weeksWithoutGap) values = values.filter(({ wealthCategory }) => wealthCategory !== 'OTHER');
    return { groupId: crypto.randomUUID(), date: new Date(now - week * WEEK).toDateString(), values };
  });
  return { owners, dataPoints };
}

/** Adds up the items of the owners. An item counts in full, even if they own only a part of it. */
function valuesOf(items: readonly WealthItem[], owners: readonly string[]): Entry[] {
  const entries = new Map<WealthCategory, Entry>();
  for (const item of items) {
    const { category: wealthCategory, excludeFromSharedView, ownership } = item;
    if (excludeFromSharedView && owners.length > 1) continue;
    if (!ownership.shares.some(({ customerId }) => customerId && owners.includes(customerId))) continue;
    const entry = entries.get(wealthCategory) ?? { wealthCategory, value: 0, debt: 0 };
    entry[WealthSumUtil.getIsDebt(item) ? 'debt' : 'value'] += WealthSumUtil.getValue(item).amount;
    entries.set(wealthCategory, entry);
  }
  return [...entries.values()];
}

function oneWeekBack({ wealthCategory, value, debt }: Entry): Entry {
  const growth = GROWTH[wealthCategory];
  return { wealthCategory, value: value * factor(growth?.value), debt: debt * factor(growth?.debt) };
}

const factor = ([from, to]: [number, number] = [1, 1]) => from + Math.random() * (to - from);

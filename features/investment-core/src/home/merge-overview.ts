import type { InvestmentClassification } from '../contract';
import type { ClassificationSummary, Overview } from '../gateway';

type Grouped<T> = Partial<Record<InvestmentClassification, T>>;

/**
 * Merges the answer into the cached data, because the bank may send only one classification. The old data of the
 * classification `asked` is removed first. Otherwise sold securities would stay.
 */
function mergeGroupedByClassification<T>(
  held: Grouped<T>,
  answer: Grouped<T>,
  asked: InvestmentClassification | null,
): Grouped<T> {
  const merged = { ...held };
  if (asked) delete merged[asked];
  return { ...merged, ...answer };
}

export function mergeSummaryData(
  held: ClassificationSummary | null,
  answer: ClassificationSummary,
  asked: InvestmentClassification | null,
): ClassificationSummary {
  if (!held) return answer;
  return { ...answer, totals: mergeGroupedByClassification(held.totals, answer.totals, asked) };
}

export function mergeOverviewData(
  held: Overview | null,
  answer: Overview,
  asked: InvestmentClassification | null,
): Overview {
  if (!held) return answer;
  const merge = <T>(before: Grouped<T>, now: Grouped<T>) => mergeGroupedByClassification(before, now, asked);
  return {
    ...answer,
    totals: merge(held.totals, answer.totals),
    holdings: {
      securities: merge(held.holdings.securities, answer.holdings.securities),
      custodyAccounts: merge(held.holdings.custodyAccounts, answer.holdings.custodyAccounts),
      poolAccounts: merge(held.holdings.poolAccounts, answer.holdings.poolAccounts),
    },
  };
}

import type { TransactionEntity, TransactionsState } from '../contract';

/**
 * Keeps the marks, comments and categories that the customer has changed since the request was sent, or that were being
 * saved at that time: the answer has older values.
 */
export function withChangesSince<T extends TransactionEntity>(
  answer: readonly T[],
  before: TransactionsState | undefined,
  now: TransactionsState | undefined,
): T[] {
  return answer.map((each) => {
    const [previous, current] = [before?.entities[each.id], now?.entities[each.id]];
    if (!previous || !current) return each;
    const { balanced, category, comment } = current;
    const isSameCategory =
      category?.id === previous.category?.id && category?.isUncertain === previous.category?.isUncertain;
    return {
      ...each,
      ...((balanced !== previous.balanced || before?.balancingPostingIds.includes(each.postingId)) && { balanced }),
      ...(!isSameCategory && { category }),
      ...(comment !== previous.comment && { comment }),
    };
  });
}

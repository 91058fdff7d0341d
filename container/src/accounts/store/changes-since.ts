import type { TransactionEntity, TransactionsState } from '../contract';

/**
 * An answer is as old as its question: marks, comments and categories that the customer has changed since, or that were on
 * their way to the bank, stay as they are now.
 */
export function withChangesSince<T extends TransactionEntity>(
  answer: readonly T[],
  before: TransactionsState | undefined,
  now: TransactionsState | undefined,
): T[] {
  return answer.map((each) => {
    const [former, current] = [before?.entities[each.id], now?.entities[each.id]];
    if (!former || !current) return each;
    const { balanced, category, comment } = current;
    return {
      ...each,
      ...((balanced !== former.balanced || before?.balancingPostingIds.includes(each.postingId)) && { balanced }),
      ...(category?.id !== former.category?.id && { category }),
      ...(comment !== former.comment && { comment }),
    };
  });
}

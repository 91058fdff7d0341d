import { type Category, isBookedKind, type TransactionEntity, type TransactionsState } from '../../contract';

const MOST = 3;

/** Suggests categories: those of the customer's other transactions with the same text, the most frequent first. */
export function getDetectedCategories(
  { postingId, text, category }: TransactionEntity,
  state: TransactionsState | undefined,
): Category[] {
  if (!state) return [];
  const counts = new Map<string, number>();
  for (const other of Object.values(state.entities)) {
    const id = other.category?.id;
    if (!id || id === category?.id || other.postingId === postingId) continue;
    if (isBookedKind(other.type) && other.text === text) counts.set(id, (counts.get(id) ?? 0) + 1);
  }
  return [...counts]
    .toSorted(([, one], [, other]) => other - one)
    .flatMap(([id]) => state.categories.entities[id] ?? [])
    .slice(0, MOST);
}

/*
 * Keeps the loaded categories, and the category of each stored transaction, in the transactions
 * state. An answer becomes both a sorted tree and a flat lookup, and transactionsAdapter later
 * takes names and icons from that lookup when it writes transactions. Choosing a category needs
 * two actions in order: opening the picker stores the id of the split, and the change request then
 * finds the split by it. That change and confirmations show immediately and are taken back on
 * failure, whereas a change of several transactions waits for its response.
 */
import { createReducer, on } from '@ngrx/store';
import {
  type CategoriesState,
  type Category,
  TransactionCategoryActions as Actions,
  type TransactionCategory,
  type TransactionsState,
} from '../contract';
import { categoryIcon, categoryPosition } from './category-display';
import { initialTransactionsState } from './initial-state';
import { enrichCategories, transactionsAdapter } from './transactions-entity-adapter';

const patch = (state: TransactionsState, change: Partial<CategoriesState>): TransactionsState => ({
  ...state,
  categories: { ...state.categories, ...change },
});

function changeCategories(
  state: TransactionsState,
  ids: readonly string[],
  change: Partial<TransactionCategory>,
): TransactionsState {
  // Ids that aren't stored, or whose transaction has no category, give an empty array, which
  // flatMap drops. Without this check, a change of only isUncertain would create a category
  // without an id.
  const updates = ids.flatMap((id) => {
    const category = state.entities[id]?.category;
    return category ? [{ id, changes: { category: { ...category, ...change } } }] : [];
  });
  return transactionsAdapter.updateMany(updates, state);
}

/**
 * Subcategories get the id of their main category as a number, and its categoryType if they have
 * none of their own. The tree and the lookup share the same objects.
 */
function toCollection(answer: readonly Category[]): Pick<CategoriesState, 'ids' | 'entities' | 'mainCategories'> {
  // toSorted copies, so the array in the action stays as it is. If the subtraction gives NaN, as
  // for two infinite positions, the 0 keeps both in their given order.
  const mainCategories = answer
    .toSorted((one, other) => categoryPosition(one.id) - categoryPosition(other.id) || 0)
    .map((main) => ({
      ...main,
      icon: categoryIcon(main.id),
      subCategories: main.subCategories?.map((sub) => ({
        ...sub,
        icon: categoryIcon(sub.id, main.id),
        parentId: Number(main.id),
        categoryType: sub.categoryType ?? main.categoryType,
      })),
    }));
  // Each main category is followed by its subcategories: main 1 with 11 and 12, then main 2, gives
  // the ids 1, 11, 12, 2.
  const all = mainCategories.flatMap((main) => [main, ...(main.subCategories ?? [])]);
  return {
    ids: all.map(({ id }) => id),
    entities: Object.fromEntries(all.map((category) => [category.id, category])),
    mainCategories,
  };
}

export const transactionsCategoriesReducer = createReducer(
  initialTransactionsState,
  on(Actions.requestTransactionCategories, (state) => patch(state, { isLoading: true })),
  on(Actions.getTransactionCategoriesResponse, (state, { mainCategories }) =>
    patch(state, { ...toCollection(mainCategories), isLoading: false, error: undefined }),
  ),
  on(Actions.getTransactionCategoriesFailed, (state, { error }) => patch(state, { isLoading: false, error })),
  on(Actions.openTransactionCategoryPicker, (state, { transaction }): TransactionsState => ({
    ...state,
    currentTransactionSplitId: transaction.id,
    transactionDetailsState: { ...state.transactionDetailsState, hasOpenedCategoryPicker: true },
  })),
  on(Actions.requestChangeTransactionCategory, (state, { categoryId, previousSplits }): TransactionsState => {
    // If the picker's split isn't among previousSplits or has no category, no transaction changes,
    // but loading and error are still reset.
    const split = previousSplits.find(({ id }) => id === state.currentTransactionSplitId);
    const change = { id: categoryId, isUncertain: false };
    const changed = split?.category
      ? transactionsAdapter.upsertOne({ ...split, category: { ...split.category, ...change } }, state)
      : state;
    return patch(changed, { isLoading: false, error: undefined });
  }),
  // Restores only the category, because the customer may have changed something else meanwhile, such as the comment.
  on(Actions.changeTransactionCategoryFailed, (state, { error, previousSplits }) =>
    transactionsAdapter.updateMany(
      previousSplits.map(({ id, category }) => ({ id, changes: { category } })),
      patch(state, { error }),
    ),
  ),
  on(Actions.changeCategoryTempSplitTransaction, (state, { categoryId, subCategoriesMap }): TransactionsState => {
    const { tempSplitTransaction: split } = state.transactionDetailsState;
    if (!split?.category) return state;
    const changed = { ...split, category: { ...split.category, id: categoryId } };
    // The temporary split isn't among the entities, so the adapter doesn't enrich it. Its name and
    // icon have to be renewed here, or they would still belong to the old category.
    const [tempSplitTransaction] = enrichCategories([changed], subCategoriesMap);
    return { ...state, transactionDetailsState: { ...state.transactionDetailsState, tempSplitTransaction } };
  }),
  on(Actions.updateMultipleTransactionCategoriesRequest, (state) =>
    patch(state, { isLoading: true, error: undefined }),
  ),
  on(Actions.updateMultipleTransactionCategoriesFailed, (state, { error }) =>
    patch(state, { isLoading: false, error }),
  ),
  on(Actions.updateMultipleTransactionCategoriesResponse, (state, { categoryId, transactionIds }) =>
    patch(changeCategories(state, transactionIds, { id: categoryId, isUncertain: false }), { isLoading: false }),
  ),
  on(Actions.confirmCategory, (state, { transactionId }) =>
    changeCategories(state, [transactionId], { isUncertain: false }),
  ),
  on(Actions.confirmCategoryFailed, (state, { transactionId }) =>
    changeCategories(state, [transactionId], { isUncertain: true }),
  ),
  on(Actions.confirmCategories, (state, { transactionIds }) =>
    changeCategories(state, transactionIds, { isUncertain: false }),
  ),
  on(Actions.confirmCategoriesFailed, (state, { transactionIds }) =>
    changeCategories(state, transactionIds, { isUncertain: true }),
  ),
);

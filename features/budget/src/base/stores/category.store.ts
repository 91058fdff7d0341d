/*
 * Loads the category groups and offers them in two forms for lookup by id, with icons added.
 * `fetchCategories` puts the answer into the state, and both forms in `categoryModels` are derived
 * from there, so they emit nothing until a first load succeeds. A failure only sets the error, and
 * the effect can be called again afterwards.
 */
import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import { catchError, EMPTY, map, switchMap, tap } from 'rxjs';
import type { CategoryGroup, CategoryGroupModel, CategoryModel } from '../../contract';
import { categoryGroups } from '../gateway/answers';
import { BudgetCategoryEndpoints } from '../gateway/endpoints';
import { categoryIconMap } from './category-icons';
import { whenPresent } from './when-present';

interface CategoryState {
  categoryGroups?: CategoryGroup[];
  isLoading: boolean;
  /** Null after a success. */
  error?: unknown;
}

/** The categories into which the bank sorts transactions. */
@Injectable({ providedIn: 'root' })
export class CategoryStore extends ComponentStore<CategoryState> {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly categoryGroups$ = this.select(({ categoryGroups }) => categoryGroups).pipe(whenPresent());

  readonly isLoading$ = this.select(({ isLoading }) => isLoading);
  /**
   * Also emits null after a success, because only `undefined` is skipped.
   */
  readonly error$ = this.select(({ error }) => error).pipe(whenPresent());
  readonly categoryModels = {
    /** The array index of each group is its id. */
    categoryGroups$: this.categoryGroups$.pipe(map(toGroupModels)),
    /** The key of each category is its id. */
    categories$: this.categoryGroups$.pipe(map(toCategoryModels)),
  };

  /** Pages call this until the categories have been loaded. */
  readonly fetchCategories = this.effect<void>((fetches) =>
    fetches.pipe(
      switchMap(() => {
        // A call during a running request cancels that request and starts a new one.
        const { path, options } = BudgetCategoryEndpoints.getTransactionCategories.getEndpoint();
        this.patchState({ isLoading: true });
        return this.gateway.get(path, options).pipe(
          understand(categoryGroups),
          tap((categoryGroups) => this.patchState({ categoryGroups, isLoading: false, error: null })),
          catchError((error: unknown) => {
            // Keeps groups from an earlier load, so pages can still show them.
            this.patchState({ isLoading: false, error });
            // The error is caught inside `switchMap`, so only this request ends. Further out, it
            // would end the effect and later calls would do nothing.
            return EMPTY;
          }),
        );
      }),
    ),
  );

  constructor() {
    // Loading counts as started before the first call, so pages don't see an idle store without
    // categories.
    super({ isLoading: true });
  }
}

/**
 * The icon is undefined if the map has none for the id.
 */
const withIcon = <T extends { id: number }>(entry: T) => ({ ...entry, icon: categoryIconMap.get(String(entry.id)) });

function toGroupModels(groups: readonly CategoryGroup[]): (CategoryGroupModel | undefined)[] {
  // The array is sparse: groups 405 and 407 give a length of 408 with holes in between. Read it by
  // id, and expect undefined for an unknown one.
  const models: CategoryGroupModel[] = [];
  for (const group of groups)
    models[Number(group.id)] = { ...withIcon(group), categories: group.categories.map((each) => withIcon(each)) };
  return models;
}

const toCategoryModels = (groups: readonly CategoryGroup[]): Readonly<Record<number, CategoryModel | undefined>> =>
  Object.fromEntries(
    groups.flatMap(({ id, categories }) =>
      categories.map((category) => [Number(category.id), { ...withIcon(category), parentId: Number(id) }] as const),
    ),
  );

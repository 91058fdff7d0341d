/*
 * Keeps the category groups and the selected ids as two separate parts of one state. Groups flow
 * in from `CategoryStore`, ids come from the customer or the owner, and the view model joins them
 * for display. Because they are separate, a reload of the groups doesn't lose the selection, and
 * ids can be set before any group has been loaded.
 */
import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { map, type Observable, switchMap, tap } from 'rxjs';
import { CategoryStore } from '../base';
import type { CategoryGroupModel } from '../contract';

export interface PickerCategory {
  id: number;
  name: string;
  selected: boolean;
}

interface PickerGroup {
  name: string;
  /** The icon's name, for `customName` of `kit-icon`. */
  icon?: string;
  /** Whether the group is open at first. */
  isExpanded: boolean;
  /**
   * In the stored state `selected` is false throughout. The real value is filled in by the view
   * model.
   */
  categories: PickerCategory[];
}

interface CategoryPickerState {
  categoryGroups: PickerGroup[];
  /**
   * May hold ids that appear in none of the groups. They are kept and returned like the others.
   */
  selectedCategoryIds: ReadonlySet<number>;
}

export interface CategoryPickerViewModel {
  categoryGroups$: Observable<PickerGroup[]>;
  selectableCount$: Observable<number>;
  selectedCount$: Observable<number>;
}

/** All categories, and which of them are selected. */
@Injectable()
export class CategoryPickerController extends ComponentStore<CategoryPickerState> {
  private readonly categoryGroups$ = this.select(({ categoryGroups }) => categoryGroups);
  readonly selectedCategoryIds$ = this.select(({ selectedCategoryIds }) => selectedCategoryIds);

  /**
   * Joins both parts anew whenever one of them changes. With the groups' ids 10 and 11 and the
   * selection {10, 999}, category 10 is checked, two are selectable and two count as selected.
   */
  readonly categoryPickerViewModel: CategoryPickerViewModel = {
    categoryGroups$: this.select(this.categoryGroups$, this.selectedCategoryIds$, (groups, ids) =>
      groups.map((group) => ({
        ...group,
        categories: group.categories.map((category) => ({ ...category, selected: ids.has(category.id) })),
      })),
    ),
    selectableCount$: this.categoryGroups$.pipe(map((groups) => idsOf(groups).length)),
    selectedCount$: this.selectedCategoryIds$.pipe(map(({ size }) => size)),
  };

  readonly updateSelected = this.updater((state, { id, selected }: PickerCategory) => {
    // Works on a copy, because `select` emits only for a new reference. A change to the existing
    // set would not reach the view.
    const selectedCategoryIds = new Set(state.selectedCategoryIds);
    if (selected) selectedCategoryIds.add(id);
    else selectedCategoryIds.delete(id);
    return { ...state, selectedCategoryIds };
  });

  /**
   * Replaces the whole selection instead of adding to it. Duplicate ids collapse in the set.
   */
  readonly batchUpdateSelected = this.updater((state, ids: readonly number[]) => ({
    ...state,
    selectedCategoryIds: new Set(ids),
  }));

  /**
   * Once called, each new list of groups selects everything again and replaces what was selected
   * until then.
   */
  readonly actions = {
    /** Selects all categories, including those that are loaded later. */
    markAllCategoriesSelected: this.effect<void>((calls) =>
      calls.pipe(
        switchMap(() => this.categoryGroups$),
        tap((groups) => this.batchUpdateSelected(idsOf(groups))),
      ),
    ),
  };

  constructor() {
    super({ categoryGroups: [], selectedCategoryIds: new Set() });
    const { categoryGroups$ } = inject(CategoryStore).categoryModels;
    // Called at once, so the groups are followed from creation until the store is destroyed.
    this.effect(() =>
      categoryGroups$.pipe(tap((groups) => this.patchState({ categoryGroups: toPickerGroups(groups) }))),
    )();
  }
}

const idsOf = (groups: readonly PickerGroup[]) => groups.flatMap(({ categories }) => categories.map(({ id }) => id));

/**
 * Leaves out groups that are undefined or have no categories, so the picker shows no empty cards
 * and all groups start closed.
 */
const toPickerGroups = (groups: readonly (CategoryGroupModel | undefined)[]): PickerGroup[] =>
  groups
    .filter((group) => !!group?.categories.length)
    .map((group) => {
      // The filter above has removed undefined groups, but the type doesn't reflect that.
      const { name, icon, categories } = group!;
      return {
        name,
        icon,
        isExpanded: false,
        categories: categories.map((category) => ({ id: category.id, name: category.name, selected: false })),
      };
    });

/*
 * Reacts to search actions by opening modals, and writes what the pickers return into the shared
 * form. The search page only dispatches the clicks; the result reaches it through the form
 * service, not through the store. The effects dispatch nothing themselves.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { Overlays, toDate, toDay } from '@tx-q7700/kit';
import { exhaustMap, tap, withLatestFrom } from 'rxjs';
import { getTransactionsState, TransactionSearchActions } from '../../contract';
import { TransactionSearchCategoriesPickerComponent } from './transaction-search-categories-picker.component';
import { TransactionSearchDatePickerComponent } from './transaction-search-date-picker.component';
import { TransactionSearchFormService } from './transaction-search-form.service';
import { TransactionSearchComponent } from './transaction-search.component';

/** Opens the search page and its pickers. */
@Injectable()
export class TransactionSearchScreensEffects {
  private readonly actions$ = inject(Actions);
  private readonly forms = inject(TransactionSearchFormService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  /**
   * exhaustMap ignores further requests until the page has closed, so a double tap opens one page
   * and doesn't replace the form in use.
   */
  readonly openSearch$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TransactionSearchActions.openTransactionsSearch, TransactionSearchActions.editSearchTransactions),
        withLatestFrom(this.store.select(getTransactionsState)),
        exhaustMap(([{ type }, state]) => {
          const isEditing = type === TransactionSearchActions.editSearchTransactions.type;
          // Must come before showModal, because the page reads this form. A new search starts
          // empty, while editing starts from the input kept in the state.
          this.forms.open(isEditing ? state?.search.input : undefined);
          return this.overlays.showModal({ component: TransactionSearchComponent }).closed;
        }),
      ),
    { dispatch: false },
  );

  /**
   * tap passes the action through, so without dispatch: false NgRx would dispatch it again and the
   * effect would trigger itself endlessly.
   */
  readonly pickPeriodFrom$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TransactionSearchActions.periodFromClicked),
        tap(({ day }) => this.pickDay(day, (periodFrom) => this.forms.set({ periodFrom }))),
      ),
    { dispatch: false },
  );

  readonly pickPeriodTo$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TransactionSearchActions.periodToClicked),
        tap(({ day }) => this.pickDay(day, (periodTo) => this.forms.set({ periodTo }))),
      ),
    { dispatch: false },
  );

  readonly pickCategories$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TransactionSearchActions.categoriesClicked),
        withLatestFrom(this.store.select(getTransactionsState)),
        exhaustMap(async ([{ categoryIds }, state]) => {
          const chosen = await this.overlays.showModal<readonly string[]>({
            component: TransactionSearchCategoriesPickerComponent,
            componentProps: { mainCategories: state?.categories.mainCategories ?? [], categoryIds },
          }).closed;
          // Without a result the form keeps its categories. An empty list is truthy, so removing
          // all ticks does get through.
          if (chosen) this.forms.set({ categoryIds: chosen });
        }),
      ),
    { dispatch: false },
  );

  /**
   * Shared by both ends of the period; the callback decides which field is written. Without a day
   * the calendar opens with none selected.
   */
  private pickDay(day: string | null, set: (day: string) => void): void {
    this.overlays.showModal({
      component: TransactionSearchDatePickerComponent,
      flavor: 'drawer',
      componentProps: {
        selectedDate: day ? toDate(day, 'local') : undefined,
        maxDate: new Date(),
        // Undoes the picker's conversion to UTC: at UTC+2, "2024-03-04T22:00:00.000Z" gives
        // "2024-03-05" again. Cutting the day out of the text would give the 4th.
        setSelectedDate: (date: string) => set(toDay(new Date(date), 'local')),
      },
    });
  }
}

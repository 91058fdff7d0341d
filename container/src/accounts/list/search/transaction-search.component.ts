/*
 * Connects the search form to the store. The form comes from the form service, and clicks on the
 * period and category fields go out as actions; the pickers' results come back as changes of the
 * same form. Starting a search converts the form, dispatches the request and closes the modal,
 * without waiting for the results.
 */
import { AsyncPipe } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitFormField, KitIcon, KitInput, KitTitle, ModalRef } from '@tx-q7700/kit';
import { of, startWith, switchMap } from 'rxjs';
import { NumberInputDirective } from '../../../core';
import { getCategoryEntities, TransactionSearchActions } from '../../contract';
import { getShowsCategories } from '../../store/selectors';
import { type TransactionSearchForm, TransactionSearchFormService } from './transaction-search-form.service';

/** Lets the customer search an account's booked transactions by text, amount, period and category. */
@Component({
  selector: 'tmq-transaction-search',
  imports: [
    AsyncPipe,
    DateOnlyPipe,
    KitButton,
    KitFooter,
    KitFormField,
    KitIcon,
    KitInput,
    KitTitle,
    NumberInputDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  host: { '(document:keydown.enter)': 'onEnter($event)' },
  templateUrl: './transaction-search.component.html',
  styleUrl: './transaction-search.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSearchComponent {
  private readonly forms = inject(TransactionSearchFormService);
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly store = inject(Store);
  private readonly categories = this.store.selectSignal(getCategoryEntities);
  private readonly searchText = viewChild<ElementRef<HTMLInputElement>>('searchText');

  protected readonly form$ = this.forms.form$;
  protected readonly isOptedIn = this.store.selectSignal(getShowsCategories);
  /**
   * Even after opting in, the field stays hidden while there are no categories to choose from.
   */
  protected readonly showsCategories = computed(() => this.isOptedIn() && Object.keys(this.categories()).length > 0);
  /** Also changes when a picker changes the form. */
  protected readonly value = toSignal(
    this.form$.pipe(switchMap((form) => form?.valueChanges.pipe(startWith(form.value)) ?? of(undefined))),
  );
  /**
   * Ids without a known category are left out instead of showing as gaps. Without a form the
   * result is undefined, with no categories chosen it is an empty text.
   */
  protected readonly categoryNames = computed(() =>
    this.value()
      ?.categoryIds?.map((id) => this.categories()[id]?.name)
      .filter(Boolean)
      .join(', '),
  );

  constructor() {
    afterNextRender(async () => {
      // Waits until the modal has been presented, so the focus isn't set while it is still
      // opening. Outside a modal there is nothing to wait for.
      await this.modal?.presented;
      this.searchText()?.nativeElement.focus();
    });
  }

  /** Enter starts the search, unless a picker is open or the focus is on a button. */
  protected onEnter(event: Event): void {
    const target = event.target as Element;
    // A focused button handles Enter itself, so searching here too would do two things at once.
    // The class is set on the host of both pickers; if it is renamed there, Enter in a picker
    // would start the search behind it.
    if (target.closest('[inert], button') || document.querySelector('.picks-for-search')) return;
    event.preventDefault();
    this.onSearch();
  }

  protected onSearch(): void {
    // Read from a signal because Enter arrives from the document and brings no form with it,
    // unlike the click handlers below, which get it as an argument.
    const form = this.currentForm();
    if (!form) return;
    const searchInput = this.forms.toSearchInput(form);
    this.store.dispatch(TransactionSearchActions.searchTransactionsRequest({ searchInput, isLoadOnDemand: null }));
    void this.modal?.close();
  }

  /**
   * Sends the current day along so that the calendar can open on it. Nothing is returned here: the
   * choice arrives later through the form.
   */
  protected onPeriodFromClick(form: TransactionSearchForm): void {
    this.store.dispatch(TransactionSearchActions.periodFromClicked({ day: form.controls.periodFrom.value }));
  }

  protected onPeriodToClick(form: TransactionSearchForm): void {
    this.store.dispatch(TransactionSearchActions.periodToClicked({ day: form.controls.periodTo.value }));
  }

  protected onCategoriesClick(form: TransactionSearchForm): void {
    this.store.dispatch(TransactionSearchActions.categoriesClicked({ categoryIds: form.controls.categoryIds.value }));
  }

  /**
   * form$ replays its latest form on subscription, so the signal has its value as soon as it is
   * created.
   */
  private readonly currentForm = toSignal(this.form$);
}

/*
 * Offers the categories for the selected transactions: the one they share, suggestions from a
 * stream and the full list from the store. The list is requested on creation if the store has
 * none, and a search narrows it into groups. A choice goes to the callback and closes the drawer;
 * the component changes no transaction itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitEmptyState,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  KitSectionHeader,
  KitPlaceholder,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { type Observable, switchMap } from 'rxjs';
import { ErrorDisplayComponent } from '../../../core';
import { toGatewayError } from '../../../core/contract';
import {
  type Category,
  getTransactionsState,
  TransactionCategoryActions,
  type TransactionEntity,
} from '../../contract';
import { TransactionIconsService } from '../../list/transaction-icons.service';

/** Lets the customer choose a category for one or several transactions. */
@Component({
  selector: 'tmq-category-picker-drawer',
  imports: [
    ErrorDisplayComponent,
    KitAvatar,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitSectionHeader,
    KitPlaceholder,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './category-picker-drawer.component.html',
  styles: `
    /* The drawer shows this title in its header. */
    kit-title {
      position: absolute;
    }
    /* The search field never has a message below it, so remove the space for one. */
    kit-form-field {
      margin-bottom: -1.625rem;
    }
    /* Keeps the drawer's height while a search shortens the list. */
    :host:has(input) {
      min-height: 75vh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryPickerDrawerComponent {
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly store = inject(Store);
  private readonly categories = this.store.selectSignal((state) => getTransactionsState(state)?.categories);

  readonly selectedTransactions = input.required<readonly TransactionEntity[]>();
  /** Suggestions, the best first. */
  readonly detectedCategoriesSorted$ = input.required<Observable<readonly Category[]>>();
  readonly categorySelectedCallback = input.required<(category: Category) => void>();

  /** The category that all selected transactions share, if there is one. */
  protected readonly current = computed(() => {
    // The ids '501' and '501' give '501', while '501' and '602' give nothing. A single transaction
    // always shares its category with itself, because `every` is true for an empty list. If the
    // first transaction has no category, the result is undefined, even if none of the others has
    // one.
    const [first, ...others] = this.selectedTransactions().map(({ category }) => category?.id);
    const isShared = first !== undefined && others.every((id) => id === first);
    return isShared ? this.categories()?.entities[first] : undefined;
  });
  /**
   * Follows the stream that is passed in and drops the previous one if the input is replaced.
   * Until the first emission the list is empty.
   */
  protected readonly detected = toSignal(
    toObservable(this.detectedCategoriesSorted$).pipe(switchMap((detected$) => detected$)),
    { initialValue: [] },
  );
  /**
   * Starts as true, because there are no suggestions yet, and turns false when some arrive. It can
   * be set by hand, but a later change of `detected` computes it anew and overwrites that.
   */
  protected readonly showsAll = linkedSignal(() => this.detected().length === 0);
  protected readonly mainCategories = computed(() => this.categories()?.mainCategories ?? []);
  /**
   * Hides the old error while a reload is running.
   */
  protected readonly error = computed(() => {
    const { error, isLoading } = this.categories() ?? {};
    return error && !isLoading ? toGatewayError(error) : undefined;
  });
  protected readonly query = signal('');
  /**
   * A match on the main category keeps all its subcategories; otherwise just the matching ones
   * stay, and groups left empty are dropped. With Food holding Café and Restaurant, "foo" keeps
   * both and "rest" keeps Restaurant. Case is ignored but accents are not, so "cafe" does not find
   * Café.
   */
  protected readonly groups = computed(() => {
    const query = this.query().trim().toLocaleLowerCase();
    const matches = ({ name }: Category) => name.toLocaleLowerCase().includes(query);
    return this.mainCategories()
      .map((main) => ({
        ...main,
        subCategories: (main.subCategories ?? []).filter((sub) => matches(main) || matches(sub)),
      }))
      .filter(({ subCategories }) => subCategories.length > 0);
  });

  constructor() {
    inject(TransactionIconsService); // registers the categories' icons
    // Works here because it reads only the store. The required inputs are not set yet in the
    // constructor, and reading them would throw.
    if (this.mainCategories().length === 0) this.load();
  }

  protected load(): void {
    this.store.dispatch(TransactionCategoryActions.requestTransactionCategories());
  }

  /**
   * The callback runs first, so an exception in it leaves the drawer open.
   */
  protected choose(category: Category): void {
    this.categorySelectedCallback()(category);
    this.close();
  }

  protected close(): void {
    void this.modal?.close();
  }
}

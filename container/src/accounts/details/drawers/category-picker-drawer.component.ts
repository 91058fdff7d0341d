import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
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
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { type Category, getTransactionsState, type TransactionEntity } from '../../contract';
import { TransactionIconsService } from '../../list/transaction-icons.service';
import { getDetectedCategories } from './detected-categories';

/** The customer chooses a category for one or several transactions. */
@Component({
  selector: 'tmq-category-picker-drawer',
  imports: [
    KitAvatar,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  templateUrl: './category-picker-drawer.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryPickerDrawerComponent {
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(getTransactionsState);

  readonly selectedTransactions = input.required<readonly TransactionEntity[]>();
  readonly categorySelectedCallback = input.required<(category: Category) => void>();

  /** Of all chosen transactions, when they share one. */
  protected readonly current = computed(() => {
    const [first, ...others] = this.selectedTransactions().map(({ category }) => category?.id);
    const isShared = first !== undefined && others.every((id) => id === first);
    return isShared ? this.state()?.categories.entities[first] : undefined;
  });
  protected readonly detected = computed(() => {
    const [transaction, second] = this.selectedTransactions();
    return transaction && !second ? getDetectedCategories(transaction, this.state()) : [];
  });
  protected readonly showsAll = linkedSignal(() => this.detected().length === 0);
  protected readonly query = signal('');
  protected readonly groups = computed(() => {
    const query = this.query().trim().toLocaleLowerCase();
    const matches = ({ name }: Category) => name.toLocaleLowerCase().includes(query);
    return (this.state()?.categories.mainCategories ?? [])
      .map((main) => ({
        ...main,
        subCategories: (main.subCategories ?? []).filter((sub) => matches(main) || matches(sub)),
      }))
      .filter(({ subCategories }) => subCategories.length > 0);
  });

  constructor() {
    inject(TransactionIconsService); // the categories' pictures
  }

  protected choose(category: Category): void {
    this.categorySelectedCallback()(category);
    void this.modal?.close();
  }
}

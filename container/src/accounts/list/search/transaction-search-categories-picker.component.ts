/*
 * Shows the main categories as cards whose entries can be ticked, and hands the ticked ids to the
 * modal's opener. The ids passed in are only the starting point: the first tap stores a changed
 * copy in chosen, and from then on selectedIds reads that copy. The groups are derived from
 * selectedIds, so a tap updates the checkboxes without further work. Closing in any way other than
 * the button does not pass the ids on.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitItem,
  KitSectionHeader,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import type { Category } from '../../contract';
import { TransactionIconsService } from '../transaction-icons.service';

/**
 * A line to tick, with its state worked out beforehand; categorySelected relies on selected being
 * current.
 */
interface CategoryEntry {
  readonly id: string;
  readonly icon?: string;
  readonly name: string;
  readonly selected: boolean;
}

/** Lets the customer choose the categories to search in; none means all. Closes with their ids. */
@Component({
  selector: 'tmq-transaction-search-categories-picker',
  imports: [
    IonCheckbox,
    KitAvatar,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'picks-for-search kit-stack' },
  template: `
    <kit-title>{{ 'micro.transactions.searching.categories' | translate }}</kit-title>
    @for (group of groups(); track group.id) {
      <kit-card>
        @if (group.isAlone === false) {
          <kit-section-header slot="header" [title]="group.name" />
        }
        @for (entry of group.entries; track entry.id) {
          <kit-item (click)="categorySelected(entry)">
            <kit-avatar slot="start" size="sm"><kit-icon [customName]="entry.icon" /></kit-avatar>
            <h3>{{ entry.name }}</h3>
            @if (group.isAlone) {
              <p>{{ 'micro.transactions.searching.categories-picker.no-category' | translate }}</p>
            }
            <ion-checkbox slot="end" [checked]="entry.selected" />
          </kit-item>
        }
      </kit-card>
    }
    <kit-footer>
      <button kitButton size="lg" (click)="modal?.close(selectedIds())">
        {{ 'micro.transactions.searching.categories-picker.done' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSearchCategoriesPickerComponent {
  /**
   * Optional, so the component can also be created outside a modal; the button then does nothing.
   */
  protected readonly modal = inject(ModalRef, { optional: true });

  readonly mainCategories = input<readonly Category[]>([]);
  readonly categoryIds = input<readonly string[]>([]);

  /**
   * Undefined means that nothing has been tapped yet. An empty list is different: the customer has
   * removed the last tick, and selectedIds must not fall back to the input.
   */
  private readonly chosen = signal<readonly string[] | undefined>(undefined);
  protected readonly selectedIds = computed(() => this.chosen() ?? this.categoryIds());
  protected readonly groups = computed(() =>
    this.mainCategories().map((main) => {
      // A main category without sub-categories becomes the single entry of its own card, so it can
      // still be chosen.
      const isAlone = !main.subCategories?.length;
      return {
        id: main.id,
        name: main.name,
        /** The main category for transactions without a category has no sub-categories. */
        isAlone,
        entries: (isAlone ? [main] : main.subCategories!).map(({ id, icon, name }): CategoryEntry => ({
          id,
          icon: icon ?? main.icon,
          name,
          selected: this.selectedIds().includes(id),
        })),
      };
    }),
  );

  constructor() {
    inject(TransactionIconsService);
  }

  protected categorySelected({ id, selected }: CategoryEntry): void {
    const ids = this.selectedIds();
    // Creates a new list because a signal ignores a set with the same array. With "a" and "b"
    // selected, tapping "b" gives "a", and tapping "c" gives "a", "b", "c".
    this.chosen.set(selected ? ids.filter((each) => each !== id) : [...ids, id]);
  }
}

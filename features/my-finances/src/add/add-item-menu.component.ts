/*
 * Shows the menu from which the customer adds a value or a debt. The store says which categories
 * are allowed for either type; from these come the segments, the selected index and the entries,
 * which are recomputed when the store or the choice changes. The query parameter isDebt sets the
 * type at first, and a click on a segment changes it. A click on an entry hands its category and
 * type to AddItemService, which clears the shared new item and opens the next screen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSegments, KitTitle } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { CATEGORIES, type CategoryIcon, getCategoryIcon, slugOf } from '../base';
import { selectWealthState, type WealthCategory } from '../contract';
import { AddItemService, type AdditionType } from './add-item.service';

/**
 * One row of the menu: the icon fields come from CategoryIcon, and title and subtitle are
 * translation keys that the template translates.
 */
interface MenuEntry extends CategoryIcon {
  id: string;
  type: AdditionType;
  category: WealthCategory;
  title: string;
  subtitle: string;
}

const SEGMENTS: Readonly<Record<AdditionType, string>> = {
  value: 'wealth.my-finances.add-item-modal.value-segment',
  debt: 'wealth.my-finances.add-item-modal.debt-segment',
};
/**
 * Both levels are full records, so a new type or category doesn't compile until it has a title
 * here and a subtitle below.
 */
const TITLES: Readonly<Record<AdditionType, Record<WealthCategory, string>>> = {
  value: {
    REAL_ESTATE: 'wealth.my-finances.add-item-modal.categories.value.real-estate-title',
    PENSION: 'wealth.my-finances.add-item-modal.categories.value.pension-title',
    INVESTMENT: 'wealth.my-finances.add-item-modal.categories.value.investment-title',
    ACCOUNT: 'wealth.my-finances.add-item-modal.categories.value.account-title',
    VEHICLE: 'wealth.my-finances.add-item-modal.categories.value.vehicle-title',
    BUSINESS: 'wealth.my-finances.add-item-modal.categories.value.business-title',
    OTHER: 'wealth.my-finances.add-item-modal.categories.value.other-title',
  },
  debt: {
    REAL_ESTATE: 'wealth.my-finances.add-item-modal.categories.debt.real-estate-title',
    PENSION: 'wealth.my-finances.add-item-modal.categories.debt.pension-title',
    INVESTMENT: 'wealth.my-finances.add-item-modal.categories.debt.investment-title',
    ACCOUNT: 'wealth.my-finances.add-item-modal.categories.debt.account-title',
    VEHICLE: 'wealth.my-finances.add-item-modal.categories.debt.vehicle-title',
    BUSINESS: 'wealth.my-finances.add-item-modal.categories.debt.business-title',
    OTHER: 'wealth.my-finances.add-item-modal.categories.debt.other-title',
  },
};
const SUBTITLES: Readonly<Record<AdditionType, Record<WealthCategory, string>>> = {
  value: {
    REAL_ESTATE: 'wealth.my-finances.add-item-modal.categories.value.real-estate-subtitle',
    PENSION: 'wealth.my-finances.add-item-modal.categories.value.pension-subtitle',
    INVESTMENT: 'wealth.my-finances.add-item-modal.categories.value.investment-subtitle',
    ACCOUNT: 'wealth.my-finances.add-item-modal.categories.value.account-subtitle',
    VEHICLE: 'wealth.my-finances.add-item-modal.categories.value.vehicle-subtitle',
    BUSINESS: 'wealth.my-finances.add-item-modal.categories.value.business-subtitle',
    OTHER: 'wealth.my-finances.add-item-modal.categories.value.other-subtitle',
  },
  debt: {
    REAL_ESTATE: 'wealth.my-finances.add-item-modal.categories.debt.real-estate-subtitle',
    PENSION: 'wealth.my-finances.add-item-modal.categories.debt.pension-subtitle',
    INVESTMENT: 'wealth.my-finances.add-item-modal.categories.debt.investment-subtitle',
    ACCOUNT: 'wealth.my-finances.add-item-modal.categories.debt.account-subtitle',
    VEHICLE: 'wealth.my-finances.add-item-modal.categories.debt.vehicle-subtitle',
    BUSINESS: 'wealth.my-finances.add-item-modal.categories.debt.business-subtitle',
    OTHER: 'wealth.my-finances.add-item-modal.categories.debt.other-subtitle',
  },
};

/**
 * The id is a slug that the template joins with the type: REAL_ESTATE as a value gives the element
 * id real-estate-value-item.
 */
const toEntry = (category: WealthCategory, type: AdditionType): MenuEntry => ({
  id: slugOf(category),
  type,
  category,
  title: TITLES[type][category],
  subtitle: SUBTITLES[type][category],
  ...getCategoryIcon(category),
});

/** Lets the customer choose what to add: something that he owns, or a debt. */
@Component({
  selector: 'my-finances-add-item-menu',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSegments, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.add-item-modal.header' | translate }}</kit-title>
    <div class="kit-stack">
      @if (segments().length > 1) {
        <kit-segments
          [items]="segments()"
          [selectedIndex]="index()"
          (selectedIndexChange)="type.set(segments()[$event]!.id)"
        />
      }
      <kit-card>
        @for (entry of entries(); track entry.id + entry.type) {
          <kit-item
            selectable
            disclosure="arrow-more"
            [id]="entry.id + '-' + entry.type + '-item'"
            (click)="navigate(entry.category, entry.type)"
          >
            <kit-avatar slot="start" overlay>
              @if (entry.customName) {
                <kit-icon [customName]="entry.customName" />
              }
              @if (entry.name) {
                <kit-icon [name]="entry.name" />
              }
            </kit-avatar>
            <h3>{{ entry.title | translate }}</h3>
            <p>{{ entry.subtitle | translate }}</p>
          </kit-item>
        }
      </kit-card>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddItemMenuComponent {
  private readonly addition = inject(AddItemService);
  private readonly translate = inject(TranslateService);
  private readonly state = inject(Store).selectSignal(selectWealthState);
  /**
   * requireSync makes toSignal throw if the route doesn't emit at once, and so the signal is never
   * undefined at the start. Anything but the exact text 'true' means a value.
   */
  private readonly isDebt = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(map((parameters) => parameters.get('isDebt') === 'true')),
    { requireSync: true },
  );

  /**
   * Keyed by type, so that the segments and the entries can look up either list in the same way.
   */
  private readonly allowed = computed((): Record<AdditionType, readonly WealthCategory[]> => {
    const { allowedValueCategories, allowedDebtCategories } = this.state();
    return { value: allowedValueCategories, debt: allowedDebtCategories };
  });
  /**
   * A type without allowed categories gets no segment, and with fewer than two segments the
   * template hides the switch. The texts are read with instant, so the translations must be loaded
   * by then.
   */
  protected readonly segments = computed(() =>
    (['value', 'debt'] as const)
      .filter((id) => this.allowed()[id].length)
      .map((id) => ({ id, text: this.translate.instant(SEGMENTS[id]) as string })),
  );
  /**
   * Can be set by the segments, yet starts again from the route when isDebt changes. It doesn't
   * read the store, so a store update leaves the customer's choice alone.
   */
  protected readonly type = linkedSignal<AdditionType>(() => (this.isDebt() ? 'debt' : 'value'));
  /**
   * findIndex gives -1 when the chosen type has no segment, and 0 then takes the first one. With
   * isDebt=true and no allowed debts, the menu shows the values.
   */
  protected readonly index = computed(() =>
    Math.max(
      0,
      this.segments().findIndex(({ id }) => id === this.type()),
    ),
  );
  protected readonly entries = computed(() => {
    // Undefined when there are no segments at all, hence the empty list below.
    const type = this.segments()[this.index()]?.id;
    if (!type) return [];
    // Filtering CATEGORIES keeps its order, whatever the order in the store.
    return CATEGORIES.filter((category) => this.allowed()[type].includes(category)).map((category) =>
      toEntry(category, type),
    );
  });

  protected navigate(category: WealthCategory, type: AdditionType): void {
    void this.addition.open(category, type);
  }
}

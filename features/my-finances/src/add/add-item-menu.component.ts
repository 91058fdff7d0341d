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

interface MenuEntry extends CategoryIcon {
  id: string;
  type: AdditionType;
  category: WealthCategory;
}

const toEntry = (category: WealthCategory, type: AdditionType): MenuEntry => ({
  id: slugOf(category),
  type,
  category,
  ...getCategoryIcon(category),
});

/** The customer says what he wants to add: something that he owns, or a debt. */
@Component({
  selector: 'my-finances-add-item-menu',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSegments, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.add-item-modal.header' | translate }}</kit-title>
    <div class="kit-stack">
      @if (segments().length > 1) {
        <kit-segments [items]="segments()" [(selectedIndex)]="index" />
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
            <h3>{{ textKey(entry) + '-title' | translate }}</h3>
            <p>{{ textKey(entry) + '-subtitle' | translate }}</p>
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
  private readonly isDebt = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(map((parameters) => parameters.get('isDebt') === 'true')),
    { requireSync: true },
  );

  private readonly allowed = computed((): Record<AdditionType, readonly WealthCategory[]> => {
    const { allowedValueCategories, allowedDebtCategories } = this.state();
    return { value: allowedValueCategories, debt: allowedDebtCategories };
  });
  protected readonly segments = computed(() =>
    (['value', 'debt'] as const)
      .filter((id) => this.allowed()[id].length)
      .map((id) => ({ id, text: this.translate.instant(`wealth.my-finances.add-item-modal.${id}-segment`) as string })),
  );
  protected readonly index = linkedSignal(() =>
    Math.max(
      0,
      this.segments().findIndex(({ id }) => (id === 'debt') === this.isDebt()),
    ),
  );
  protected readonly entries = computed(() => {
    const type = this.segments()[this.index()]?.id;
    if (!type) return [];
    return CATEGORIES.filter((category) => this.allowed()[type].includes(category)).map((category) =>
      toEntry(category, type),
    );
  });

  protected textKey({ id, type }: MenuEntry): string {
    return `wealth.my-finances.add-item-modal.categories.${type}.${id}`;
  }

  protected navigate(category: WealthCategory, type: AdditionType): void {
    void this.addition.open(category, type);
  }
}

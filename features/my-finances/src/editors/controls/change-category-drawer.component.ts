/*
 * Turns the fixed list of categories into rows, marks the current and the usual one, and hands the
 * tapped category to whoever opened the modal. It changes no item itself: the choice leaves only
 * as the result of `ModalRef.close`, and ChangeCategoryComponent then passes it to the
 * manipulation service. The item under manipulation, if there is one, takes precedence over the
 * inputs.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import { CATEGORIES, getCategoryIcon, getCategoryTitleKey } from '../../base';
import type { WealthCategory } from '../../contract';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';

/** Lets the customer choose a category, and closes with it as the result. */
@Component({
  selector: 'my-finances-change-category-drawer',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'wealth.my-finances.change-category.drawer.header' | translate }}</kit-title>
    <kit-card id="change-category-list">
      @for (option of options(); track option.category) {
        <kit-item
          selectable
          [id]="'category-change-item-' + option.category"
          [disabled]="option.disabled"
          [selected]="option.selected"
          (click)="onCategorySelect(option)"
        >
          <kit-avatar slot="start">
            <kit-icon [name]="option.icon.name" [customName]="option.icon.customName" />
          </kit-avatar>
          <h3>{{ option.text | translate }}</h3>
          @if (option.disabled) {
            <p>{{ 'wealth.my-finances.change-category.drawer.not-for-debts' | translate }}</p>
          } @else if (option.default) {
            <p>{{ 'wealth.my-finances.change-category.drawer.default' | translate }}</p>
          }
          @if (option.selected) {
            <kit-icon slot="end" name="checkmark-selected" />
          }
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeCategoryDrawerComponent {
  /** This and `defaultCategory` are used only while an item is added. An existing item has its own categories. */
  readonly currentCategory = input<WealthCategory>();
  readonly defaultCategory = input<WealthCategory>();
  readonly isDebt = input(false);

  private readonly modal = inject<ModalRef<WealthCategory>>(ModalRef);
  /**
   * While this is undefined, `options` falls back to the two inputs.
   */
  private readonly item = toSignal(inject(WealthItemManipulationService).getWealthItemUnderManipulationObservable());

  protected readonly options = computed(() => {
    const item = this.item();
    const current = item ? item.category : this.currentCategory();
    // An item without a `defaultCategory` has its own category marked as the usual one. For such
    // an item in 'ACCOUNT' that is 'ACCOUNT', even if the input says 'VEHICLE'.
    const usual = item ? (item.defaultCategory ?? item.category) : this.defaultCategory();
    // The rows keep the order of `CATEGORIES`. A row can be selected and default at once; for a
    // disabled row the template shows the reason instead of the default hint.
    return CATEGORIES.map((category) => ({
      category,
      icon: getCategoryIcon(category),
      text: getCategoryTitleKey(category),
      disabled: category === 'PENSION' && this.isDebt(),
      selected: category === current,
      default: category === usual,
    }));
  });

  protected onCategorySelect({ category, disabled }: { category: WealthCategory; disabled: boolean }): void {
    // The click handler is bound for disabled rows, too, so without this check a debt could be
    // moved to 'PENSION'.
    if (!disabled) void this.modal.close(category);
  }
}

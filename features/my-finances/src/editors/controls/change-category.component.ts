/*
 * Shows the current category as a row and, if the row is a link, waits for the drawer's result and
 * reports it to the manipulation service. `modalOpen` brackets the time the drawer is open, so
 * that a parent can block saving meanwhile.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitItem, Overlays } from '@tx-q7700/kit';
import { getCategoryTitleKey } from '../../base';
import { NEW_WEALTH_ITEM, type WealthCategory } from '../../contract';
import { WealthItemManipulationService } from '../wealth-item-manipulation.service';
import { ChangeCategoryDrawerComponent } from './change-category-drawer.component';

/** Shows the category of an item, and opens a drawer to change it. */
@Component({
  selector: 'my-finances-change-category',
  imports: [KitItem, TranslatePipe],
  template: `
    <kit-item
      id="change-category"
      [selectable]="showLink()"
      [disclosure]="showLink() ? 'arrow-more' : undefined"
      (click)="openDrawer()"
    >
      <h3>{{ 'wealth.my-finances.change-category.label' | translate }}</h3>
      @if (currentCategory(); as category) {
        <span slot="end">{{ titleKey(category) | translate }}</span>
      }
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeCategoryComponent {
  readonly currentCategory = input<WealthCategory>();
  readonly defaultCategory = input<WealthCategory>();
  readonly isDebt = input(false, { transform: booleanAttribute });
  readonly isAdding = input(false, { transform: booleanAttribute });
  readonly showLink = input(false, { transform: booleanAttribute });
  readonly modalOpen = output<boolean>();

  private readonly overlays = inject(Overlays);
  private readonly manipulation = inject(WealthItemManipulationService);
  private readonly newItem = inject(NEW_WEALTH_ITEM);
  /**
   * A template reaches only the members of its class, so the imported function is offered to it
   * here.
   */
  protected readonly titleKey = getCategoryTitleKey;

  protected async openDrawer(): Promise<void> {
    // The click handler stays bound when the row is not selectable, so this check is what keeps a
    // locked row from opening the drawer.
    if (!this.showLink()) return;
    this.modalOpen.emit(true);
    const category = await this.overlays.showModal<WealthCategory>({
      component: ChangeCategoryDrawerComponent,
      componentProps: {
        currentCategory: this.currentCategory(),
        defaultCategory: this.defaultCategory(),
        isDebt: this.isDebt(),
      },
      flavor: 'drawer',
    }).willClose;
    // Must come before the check below, so that `false` also follows when the drawer is dismissed
    // without a choice. Otherwise DisplayPropertiesComponent would never tell its parent that the
    // choosing is over.
    this.modalOpen.emit(false);
    if (!category) return;
    this.manipulation.categoryChanged(category);
    // The other screens for adding an item use this category, too.
    if (this.isAdding()) this.newItem.category = category;
  }
}

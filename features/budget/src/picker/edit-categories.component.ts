/*
 * Lets the customer change the categories of the current budget in a modal. The selection is
 * copied from `BudgetStore` on opening and then lives in a controller of this component's own, so
 * leaving the modal without saving changes nothing in the budget. Saving only hands the ids to
 * whoever opened the modal, which has to store them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitPage, Overlays } from '@tx-q7700/kit';
import { BudgetStore } from '../base';
import { CategoryPickerComponent } from './category-picker.component';
import { CategoryPickerController } from './category-picker.controller';

/** A modal in which the customer selects the categories of a budget. It closes with their ids. */
@Component({
  selector: 'app-edit-categories',
  imports: [CategoryPickerComponent, KitButton, KitFooter, KitPage, TranslatePipe],
  providers: [CategoryPickerController],
  template: `
    <kit-page [title]="'micro.budget.edit-budget.categories.title' | translate">
      <div class="kit-text-sm">
        <p>{{ 'micro.budget.edit-budget.categories.hint-1' | translate }}</p>
        <p>{{ 'micro.budget.edit-budget.categories.hint-2' | translate }}</p>
      </div>
      <app-category-picker
        [viewModel]="controller.categoryPickerViewModel"
        (categorySelectionChanged)="controller.updateSelected($event)"
      />
      <kit-footer>
        <button kitButton size="lg" (click)="save()">{{ 'micro.budget.shared.save-btn' | translate }}</button>
      </kit-footer>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditCategoriesComponent {
  protected readonly controller = inject(CategoryPickerController);
  private readonly overlays = inject(Overlays);

  constructor() {
    // Read once and not followed, so a later change of the budget doesn't overwrite the customer's
    // choices. Without a budget the selection starts empty.
    const { categories = [] } = inject(BudgetStore).state().budget ?? {};
    // A category without the flag counts as included. Only an explicit `false` leaves it out.
    const included = categories.filter(({ isIncluded }) => isIncluded !== false);
    this.controller.batchUpdateSelected(included.map(({ id }) => id));
  }

  protected save(): void {
    // Passes the set itself, including ids that the picker doesn't list.
    void this.overlays.closeTopmost(this.controller.state().selectedCategoryIds);
  }
}

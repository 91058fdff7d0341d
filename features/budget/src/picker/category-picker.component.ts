/*
 * Renders the groups and counts of a view model and reports each change of a checkbox. The
 * component doesn't change the selection itself: the event goes to the parent, whose controller
 * updates its state, and the new state returns through the streams of the view model. The same
 * picker can therefore serve different owners.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitExpandable, KitIcon, KitOption, KitSectionHeader } from '@tx-q7700/kit';
import { switchMap } from 'rxjs';
import type { CategoryPickerViewModel, PickerCategory } from './category-picker.controller';

/** A list of all categories with checkboxes, sorted into groups. */
@Component({
  selector: 'app-category-picker',
  imports: [KitAvatar, KitCard, KitExpandable, KitIcon, KitOption, KitSectionHeader, TranslatePipe],
  host: { class: 'kit-stack' },
  styles: `
    [slot='header'] {
      display: flex;
      align-items: center;
      gap: var(--kit-space-s);
    }
  `,
  template: `
    <kit-section-header [title]="'micro.budget.category-picker.title' | translate">
      <span slot="end" class="kit-muted" aria-live="polite">
        {{ selectedCount() }} {{ 'micro.budget.category-picker.of' | translate }} {{ selectableCount() }}
        {{ 'micro.budget.category-picker.selected' | translate }}
      </span>
    </kit-section-header>
    @for (group of categoryGroups(); track group.name) {
      <kit-card>
        <kit-expandable [expanded]="group.isExpanded">
          <span slot="header">
            <kit-avatar size="sm" overlay><kit-icon [customName]="group.icon" /></kit-avatar>
            <span class="kit-bold">{{ group.name }}</span>
          </span>
          @for (category of group.categories; track category.id) {
            <kit-option
              [checked]="category.selected"
              (checkedChange)="
                categorySelectionChanged.emit({ id: category.id, name: category.name, selected: $event })
              "
            >
              <div class="kit-ellipsis" [title]="category.name">{{ category.name }}</div>
            </kit-option>
          }
        </kit-expandable>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryPickerComponent {
  /**
   * An object of streams rather than plain values, so it normally stays the same while the
   * selection changes.
   */
  readonly viewModel = input.required<CategoryPickerViewModel>();
  /**
   * Carries the new state of the checkbox in `selected`, not the one before the click.
   */
  readonly categorySelectionChanged = output<PickerCategory>();

  /**
   * The input has no value yet when the fields are initialised. `toObservable` emits it later,
   * once it has been set.
   */
  private readonly viewModel$ = toObservable(this.viewModel);
  /**
   * `switchMap` drops the streams of an earlier view model if the parent passes another. Until the
   * first value arrives the signal is undefined, and the template then renders no groups.
   */
  protected readonly categoryGroups = toSignal(
    this.viewModel$.pipe(switchMap(({ categoryGroups$ }) => categoryGroups$)),
  );
  protected readonly selectableCount = toSignal(
    this.viewModel$.pipe(switchMap(({ selectableCount$ }) => selectableCount$)),
  );
  /**
   * Counts the selected ids, which can include some that none of the groups shows.
   */
  protected readonly selectedCount = toSignal(this.viewModel$.pipe(switchMap(({ selectedCount$ }) => selectedCount$)));
}

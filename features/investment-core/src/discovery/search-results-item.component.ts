/*
 * Renders one search result as a row with its name, ISIN and currency code. Whether the row is
 * marked is derived from the ids that the parent passes in, so the component holds no selection of
 * its own. A click hands the whole result back to the parent, which has to update those ids.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitIcon, KitItem } from '@tx-q7700/kit';
import { MISSING } from '../kit';
import type { SearchResultItem } from '../gateway';

@Component({
  selector: 'cx3-search-results-item',
  imports: [KitIcon, KitItem],
  template: `
    <kit-item
      disclosure="arrow-more"
      [selectable]="!isSelected()"
      [selected]="isSelected()"
      (click)="itemSelected.emit(item())"
    >
      @if (isSelected()) {
        <kit-icon slot="start" name="checkmark-selected" themeColor="primary" />
      }
      <h3 [class.kit-bold]="isSelected()">{{ item().name || missing }}</h3>
      <p>{{ item().isin }}</p>
      <span slot="end" [class.kit-bold]="isSelected()">{{ item().currencyCode }}</span>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchResultsItemComponent {
  readonly item = input.required<SearchResultItem>();
  /** The ids of the securities that are already selected. */
  readonly selectedItems = input<readonly string[]>([]);
  /**
   * The template emits without looking at `isSelected`, so a parent must cope with a result that
   * it already holds.
   */
  readonly itemSelected = output<SearchResultItem>();

  protected readonly missing = MISSING;
  protected readonly isSelected = computed(() => this.selectedItems().includes(this.item().id));
}

/*
 * Shows the tabs of the account details and reports the chosen one. The parent owns the selection:
 * a tap only emits the item, and the highlight moves when selectedTabId changes.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitSegments } from '@tx-q7700/kit';

export enum TapOption {
  DetailsTab = 'details-tab',
  ShadowAccountsTab = 'shadow-accounts-tab',
}

interface TabItem {
  id: TapOption;
  text: string;
}

@Component({
  selector: 'app-account-details-toggle',
  imports: [KitSegments],
  template: `
    <kit-segments
      data-testid="tabs"
      [items]="items()"
      [selectedIndex]="selectedIndex()"
      (segmentSelect)="toggleCategories.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountDetailsToggleComponent {
  readonly items = input.required<readonly TabItem[]>();
  readonly selectedTabId = input<TapOption>();
  readonly toggleCategories = output<TabItem>();

  /**
   * findIndex gives -1 when no tab is selected or the ID is unknown, and Math.max turns that into
   * 0, the first tab.
   */
  protected readonly selectedIndex = computed(() =>
    Math.max(
      0,
      this.items().findIndex(({ id }) => id === this.selectedTabId()),
    ),
  );
}

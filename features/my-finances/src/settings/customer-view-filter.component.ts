/*
 * Renders two segments that mirror the view filter in the wealth state. A click is dispatched as
 * changeViewFilter, and the highlighted segment comes back from the store through a computed
 * signal, so the component keeps no selection of its own. A hint appears below the segments while
 * the second one is selected.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitSegments, type SegmentItem } from '@tx-q7700/kit';
import { selectWealthState, ViewFilter, WealthStateActions } from '../contract';
import { WeaTelemetry } from '../live';

/** In a shared view, lets the customer show only his own items. */
@Component({
  selector: 'my-finances-customer-view-filter',
  imports: [KitSegments, TranslatePipe],
  template: `
    <kit-segments [items]="segments" [selectedIndex]="selectedIndex()" (segmentSelect)="onSegmentSelect($event)" />
    @if (selectedIndex()) {
      <p class="kit-text-sml">{{ 'wealth.my-finances.overview.customer-filter.in-full' | translate }}</p>
    }
  `,
  styles: `
    p {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerViewFilterComponent {
  private readonly store = inject(Store);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly translate = inject(TranslateService);
  private readonly state = this.store.selectSignal(selectWealthState);

  /**
   * The order matters: selectedIndex refers to these entries by position, 0 for shared and 1 for
   * just self. The texts are translated once, when the component is created.
   */
  protected readonly segments: readonly SegmentItem[] = [
    {
      id: 'filter-shared',
      text: this.translate.instant('wealth.my-finances.overview.customer-filter.shared') as string,
    },
    {
      id: 'filter-just-self',
      text: this.translate.instant('wealth.my-finances.overview.customer-filter.just-self') as string,
    },
  ];
  /** Depends on the state, because each answer of the gateway can set another filter. */
  protected readonly selectedIndex = computed(() => (this.state().viewFilter === ViewFilter.SELF ? 1 : 0));

  protected onSegmentSelect({ id }: SegmentItem): void {
    // The ids link the segments to the filter; an id other than 'filter-shared' selects SELF.
    const viewFilter = id === 'filter-shared' ? ViewFilter.NONE : ViewFilter.SELF;
    this.store.dispatch(WealthStateActions.changeViewFilter({ viewFilter }));
    // Indexing the enum by its value gives the member's name, so SELF is logged as 'SELF'.
    this.telemetry.logAction('customer_clicked_view_with_filter', { filter: ViewFilter[viewFilter] });
  }
}

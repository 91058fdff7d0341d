/*
 * Shows the value and returns of one classification and, if several are available, a filter to
 * choose another. The available ids become segment items; power of attorney is split off into a
 * button of its own, the rest form a segment control, and both call the same handler. The
 * selection is not stored here: a click is tracked and emitted, and the display follows once the
 * parent passes new inputs. A selection that is not available falls back to the first one that is.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitSegments, type SegmentItem } from '@tx-q7700/kit';
import type { InvestmentClassification } from '../../contract';
import { InvestmentModalsService, TrackService, TrackUserAction } from '../../shell';
import { AmountAndReturnComponent, TranslateSegmentItemsPipe } from '../../kit';
import type { InvestmentTotal } from '../../gateway';

/** Returns the selected classification if it is available, otherwise the first one. */
export const availableClassificationOf = (
  selected: InvestmentClassification,
  available: readonly InvestmentClassification[],
): InvestmentClassification => (available.includes(selected) ? selected : (available[0] ?? selected));

/**
 * Translation keys for the filter texts. The Record type makes the compiler demand an entry for
 * each classification, so a new one cannot be left without a text.
 */
const NAMES: Readonly<Record<InvestmentClassification, string>> = {
  total: 'investment.total',
  misc: 'investment.misc',
  pension: 'investment.pension',
  powerOfAttorney: 'investment.powerOfAttorney',
};

/** The value of the investments in one classification, and the buttons to select another one. */
@Component({
  selector: 'cx3-overview-totals',
  imports: [AmountAndReturnComponent, AsyncPipe, KitButton, KitSegments, TranslatePipe, TranslateSegmentItemsPipe],
  template: `
    @if (shouldShowFilter()) {
      <div class="filter">
        <kit-segments
          data-testid="classifications"
          [items]="(groupedSegmentItems() | translateSegmentItems | async) ?? []"
          [selectedIndex]="selectedIndex()"
          (segmentSelect)="onSelectedClassificationChanged($event)"
        />
        @if (separateSegment(); as separate) {
          @let isSelected = separate.id === selectedItem()?.id;
          <button
            kitButton
            type="button"
            data-testid="power-of-attorney"
            [attentionLevel]="isSelected ? 2 : 3"
            [attr.aria-pressed]="isSelected"
            (click)="onSelectedClassificationChanged(separate)"
          >
            {{ separate.text | translate }}
          </button>
        }
      </div>
    } @else {
      <h2 class="kit-text-n">{{ titleKey() | translate }}</h2>
    }
    @if (selectedTotal(); as total) {
      <cx3-investment-amount-and-return
        overview
        alwaysShowCurrency
        [amount]="total.marketValue"
        [returnSinceBought]="total.returnSinceBought"
        [returnThisYear]="total.returnThisYear"
      />
    }
    <button class="kit-link" type="button" (click)="showCalculationInfo()">
      {{ 'investment.calculation-info-drawer.title' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: start;
      gap: var(--kit-space-s);
    }
    .filter {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      max-width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewTotalsComponent {
  private readonly modals = inject(InvestmentModalsService);
  private readonly tracking = inject(TrackService);

  readonly availableClassifications = input<readonly InvestmentClassification[]>([]);
  readonly selectedClassification = input<InvestmentClassification>('total');
  /**
   * If undefined, the amount is left out while the filter or heading and the calculation link
   * remain. Nothing here checks that the total belongs to the selected classification, so the
   * parent has to change both together.
   */
  readonly selectedTotal = input<InvestmentTotal>();
  readonly selectedClassificationChange = output<InvestmentClassification>();

  /**
   * Builds new objects whenever the available classifications change. The signals below pass these
   * same objects on, and selectedIndex depends on that because it compares by reference.
   */
  private readonly segmentItems = computed(() =>
    this.availableClassifications().map((id): SegmentItem => ({ id, text: NAMES[id] })),
  );
  protected readonly groupedSegmentItems = computed(() =>
    this.segmentItems().filter(({ id }) => id !== 'powerOfAttorney'),
  );
  protected readonly separateSegment = computed(() => this.segmentItems().find(({ id }) => id === 'powerOfAttorney'));
  /**
   * Counts power of attorney too: 'total' and 'powerOfAttorney' make 2, so the filter shows one
   * segment and the button. With one classification or none, the heading is shown instead.
   */
  protected readonly shouldShowFilter = computed(() => this.segmentItems().length > 1);
  /**
   * Read only when there is no filter, so a separate segment here means that power of attorney is
   * the sole classification.
   */
  protected readonly titleKey = computed(() =>
    this.separateSegment() ? 'investment.overview.totals.power-of-attorney' : 'investment.overview.totals.total-value',
  );
  protected readonly selectedItem = computed(() => {
    // If 'total' is selected but only 'misc' and 'pension' are available, this gives 'misc'. With
    // an empty list it gives 'total' back, and the search below then finds no item.
    const selected = availableClassificationOf(this.selectedClassification(), this.availableClassifications());
    return this.segmentItems().find(({ id }) => id === selected);
  });
  /**
   * With 'total', 'misc' and 'powerOfAttorney' available, selecting 'misc' gives 1. Selecting
   * 'powerOfAttorney' gives -1, because that item is not in the group; the separate button shows
   * as pressed instead.
   */
  protected readonly selectedIndex = computed(() =>
    this.groupedSegmentItems().findIndex((item) => item === this.selectedItem()),
  );

  protected onSelectedClassificationChanged({ id, text }: SegmentItem): void {
    this.tracking.track(TrackUserAction.CX3_CHANGE_CLASSIFICATION_FILTER, { data: { name: text } });
    // Looking the id up in the list yields a value of the classification type without a cast. An
    // id that is not available gives undefined and emits nothing, though the click has been
    // tracked by then.
    const classification = this.availableClassifications().find((each) => each === id);
    if (classification) this.selectedClassificationChange.emit(classification);
  }

  protected showCalculationInfo(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_GOTO_CALCULATION_INFO);
    this.modals.showModal('RETURN_CALCULATION_INFO');
  }
}

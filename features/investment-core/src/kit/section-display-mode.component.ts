/*
 * Offers the given return types as segments and emits the one that is chosen. The component does
 * not store the choice: the parent must pass it back through selectedReturnViewMode before the
 * selected index changes.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitSegments } from '@tx-q7700/kit';
import type { InvestmentReturnType } from '../contract';
import { TranslateSegmentItemsPipe } from './pipes/translations';

/**
 * The Record type makes the compiler demand a key for a newly added return type.
 */
const NAMES: Readonly<Record<InvestmentReturnType, string>> = {
  returnSinceBought: 'investment.section-display-mode.returnSinceBought',
  returnThisYear: 'investment.section-display-mode.returnThisYear',
};

/** Selects which return the rows of a section show. */
@Component({
  selector: 'cx3-section-display-mode',
  imports: [AsyncPipe, KitSegments, TranslateSegmentItemsPipe],
  template: `
    <kit-segments
      size="xs"
      [items]="(items() | translateSegmentItems | async) ?? []"
      [selectedIndex]="selectedIndex()"
      (segmentSelect)="itemSelect.emit($event.id)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionDisplayModeComponent {
  readonly returnViewModes = input<readonly InvestmentReturnType[]>([]);
  readonly selectedReturnViewMode = input<InvestmentReturnType>();
  readonly itemSelect = output<InvestmentReturnType>();

  /**
   * The id travels through the translation unchanged, which lets the template emit it when a
   * segment is selected.
   */
  protected readonly items = computed(() => this.returnViewModes().map((id) => ({ id, text: NAMES[id] })));
  /**
   * Counts in the same list that the items are built from, so the two stay aligned. It is -1 if
   * the selected mode is unset or not offered.
   */
  protected readonly selectedIndex = computed(() =>
    this.returnViewModes().findIndex((mode) => mode === this.selectedReturnViewMode()),
  );
}

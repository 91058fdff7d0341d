import { ChangeDetectionStrategy, Component, effect, input, output, signal, untracked } from '@angular/core';
import { KitSegments } from '@tx-q7700/kit';
import { ColorizeValueDirective } from './directives/colorize-value.directive';
import { FormatPercentagePipe } from './pipes/figures';

export interface SegmentItem {
  id: string;
  text: string;
  /** In percent; null where the period has none. */
  return?: number | null;
}

/** A choice between periods, each with its return. */
@Component({
  selector: 'cx3-chart-segmented-control',
  imports: [ColorizeValueDirective, FormatPercentagePipe, KitSegments],
  template: `
    <kit-segments
      look="chips"
      size="sm"
      [items]="items() ?? []"
      [selectedIndex]="index()"
      (segmentSelect)="select($event)"
    >
      <ng-template let-item>
        @if (item.return !== null) {
          <span [cx3ColorizeValue]="item.return">{{ item.return | formatPercentage }}</span>
        }
      </ng-template>
    </kit-segments>
  `,
  styles: `
    kit-segments.chips {
      flex-wrap: nowrap;
      justify-content: safe center;
      overflow-x: auto;
      scrollbar-width: none;
    }
    @media (max-width: 375px) {
      kit-segments.chips {
        justify-content: start;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartSegmentedControlComponent {
  readonly items = input<readonly SegmentItem[] | null>([]);
  /** -1 or null: none. */
  readonly selectedIndex = input(-1, { transform: (index: number | null | undefined) => index ?? -1 });
  /** One of the items. */
  readonly value = input<SegmentItem>();
  /** Tells of every change, also of those that the page makes. */
  readonly selectedIndexChange = output<number>();
  readonly segmentSelect = output<SegmentItem>();

  protected readonly index = signal(-1);

  constructor() {
    effect(() => {
      const index = this.selectedIndex();
      untracked(() => this.setIndex(index));
    });
    effect(() => {
      const value = this.value();
      if (value) untracked(() => this.setIndex(this.items()?.indexOf(value) ?? -1));
    });
  }

  protected select({ id }: SegmentItem): void {
    const index = this.items()!.findIndex((item) => item.id === id);
    if (!this.setIndex(index)) return;
    // What the page does about the new index comes first.
    setTimeout(() => this.segmentSelect.emit(this.items()![index]!));
  }

  /** Whether it is another one. */
  private setIndex(index: number): boolean {
    if (index === this.index()) return false;
    this.index.set(index);
    this.selectedIndexChange.emit(index);
    return true;
  }
}

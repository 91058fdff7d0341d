import { ChangeDetectionStrategy, Component, effect, input, output, signal, untracked } from '@angular/core';
import { KitSegments } from '@tx-q7700/kit';
import { ColorizeValueDirective } from './directives/colorize-value.directive';
import { FormatPercentagePipe } from './pipes/figures';

export interface SegmentItem {
  id: string;
  text: string;
  /** In percent. Null if the period has no return. */
  return?: number | null;
}

/** Lets the customer choose a period, and shows the return of each one. */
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
    :host {
      --edge: var(--kit-gutter);
    }
    :host-context(.kit-card) {
      --edge: var(--kit-inset);
    }
    /* If there is not enough space, the chips run to the edge of the screen or the card. */
    kit-segments.chips {
      flex-wrap: nowrap;
      gap: 4px;
      justify-content: safe center;
      margin-inline: calc(var(--edge) * -1);
      padding-inline: var(--edge);
      scroll-padding-inline: var(--edge);
      overflow-x: auto;
      scrollbar-width: none;
    }
    @media (max-width: 375px) {
      kit-segments.chips {
        justify-content: start;
      }
    }
    /* A mouse can't scroll the chips sideways, so all of them must be visible. */
    @media (min-width: 768px) {
      kit-segments.chips {
        flex-wrap: wrap;
        gap: 2px;
        padding-inline: 4px;
      }
      kit-segments.chips ::ng-deep button {
        padding-inline: 5px;
      }
    }
    @media (min-width: 1280px) {
      kit-segments.chips {
        gap: 4px;
      }
      kit-segments.chips ::ng-deep button {
        padding-inline: 8px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartSegmentedControlComponent {
  readonly items = input<readonly SegmentItem[] | null>([]);
  /** Null or -1 if no item is selected. */
  readonly selectedIndex = input(-1, { transform: (index: number | null | undefined) => index ?? -1 });
  /** Another way to set the selected item. */
  readonly value = input<SegmentItem>();
  /** Emits each time the index changes, even if the page has changed it. */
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
    // Emits later, so that the page can first handle the new index.
    setTimeout(() => this.segmentSelect.emit(this.items()![index]!));
  }

  /** Returns whether the index has changed. */
  private setIndex(index: number): boolean {
    if (index === this.index()) return false;
    this.index.set(index);
    this.selectedIndexChange.emit(index);
    return true;
  }
}

import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';

export interface SegmentItem {
  id: string;
  text: string;
  /** A short text beside the segment's own; an empty one is a dot. */
  badge?: string;
}

/** A choice between a few views or periods, all of them in sight. */
@Component({
  selector: 'kit-segments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-segments', role: 'tablist', '[class]': 'look()', '[class.sm]': 'size() === "sm"' },
  template: `
    @for (item of items(); track item.id) {
      <button
        type="button"
        role="tab"
        [id]="item.id"
        [attr.aria-selected]="$index === selectedIndex()"
        (click)="select($index)"
      >
        {{ item.text }}
        @if (item.badge !== undefined) {
          <span class="kit-badge">{{ item.badge }}</span>
        }
      </button>
    }
  `,
})
export class KitSegments<T extends SegmentItem = SegmentItem> {
  readonly items = input.required<readonly T[]>();
  readonly selectedIndex = model(0);
  readonly look = input<'default' | 'tabs' | 'chips'>('default');
  readonly size = input<'xs' | 'sm' | 'md' | 'lg' | 'xl'>('md');
  readonly segmentSelect = output<T>();

  protected select(index: number): void {
    if (index === this.selectedIndex()) return;
    this.selectedIndex.set(index);
    this.segmentSelect.emit(this.items()[index]!);
  }
}

import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { KitFigure, within } from './figure';

/** Parts against a whole, as debt against value: in the colours of the charts, with a limit that has a name. */
@Component({
  selector: 'kit-ratio',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: KitFigure, inputs: ['label'] }],
  host: { class: 'kit-ratio', '[style.--kit-at]': 'at()' },
  template: `
    <div class="kit-ratio-bar">
      @for (share of shares(); track $index) {
        <i [style.width.%]="share" [style.--kit-key-color]="'var(--kit-chart-' + (($index % 6) + 1) + ')'"></i>
      }
    </div>
    @if (mark() !== undefined) {
      <p class="kit-ratio-mark" [class.is-early]="isEarly()">{{ markText() }}</p>
    }
  `,
})
export class KitRatio {
  readonly parts = input.required<readonly number[]>();
  readonly max = input(100, { transform: numberAttribute });
  /** Where the limit is, in the same unit. */
  readonly mark = input<number>();
  readonly markText = input('');
  protected readonly shares = computed(() => this.parts().map((part) => this.percent(part)));
  protected readonly at = computed(() => `${this.percent(this.mark() ?? 0)}%`);
  /** The limit's name stands on the side that has room for it. */
  protected readonly isEarly = computed(() => this.percent(this.mark() ?? 0) < 50);

  private percent(value: number): number {
    return within((value / this.max()) * 100, 0, 100);
  }
}

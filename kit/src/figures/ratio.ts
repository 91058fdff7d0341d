import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { KitFigure } from './figure';

/** A bar that shows parts of a whole, such as expenses as a share of income, in the colours of the charts. */
@Component({
  selector: 'kit-ratio',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: KitFigure, inputs: ['label'] }],
  host: { class: 'kit-ratio' },
  template: `
    <div class="kit-ratio-bar">
      @for (share of shares(); track $index) {
        <i [style.width.%]="share" [style.--kit-key-color]="'var(--kit-chart-' + (($index % 6) + 1) + ')'"></i>
      }
    </div>
  `,
})
export class KitRatio {
  readonly parts = input.required<readonly number[]>();
  readonly max = input(100, { transform: numberAttribute });
  protected readonly shares = computed(() =>
    this.parts().map((part) => Math.min(Math.max((part / this.max()) * 100 || 0, 0), 100)),
  );
}

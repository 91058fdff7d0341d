import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A figure in one column of the comparison. */
@Component({
  selector: 'app-comparison-cell',
  imports: [TranslatePipe],
  template: `
    <h4 class="kit-text-sml kit-muted">{{ heading() }}</h4>
    @if (hasValue()) {
      <p>{{ value() }}</p>
    } @else {
      <p class="kit-muted">{{ 'brolanta-mortgage-calculation.compare-calculation.no-data' | translate }}</p>
    }
  `,
  styles: `
    :host {
      padding: 12px var(--kit-inset);
      border-top: 1px solid var(--kit-line);
      overflow-wrap: anywhere;
    }
    :host(:nth-of-type(odd)) {
      border-inline-end: 1px solid var(--kit-line);
    }
    h4 {
      font-weight: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComparisonCellComponent {
  readonly heading = input('');
  /** If there is no value, a placeholder is shown. An empty text leaves the cell empty. */
  readonly value = input<string | null>();
  protected readonly hasValue = computed(() => typeof this.value() === 'string');
}

/*
 * Draws a round dot in the given colour, followed by a name.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Explains one colour of a chart. */
@Component({
  selector: 'app-chart-legend',
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 8px;
      font-size: 0.75rem;
    }
    i {
      flex: none;
      width: 12px;
      height: 12px;
      border-radius: 50%;
      background: var(--kit-secondary);
    }
  `,
  template: `<i [style.background]="legendColor() || null"></i>{{ legendName() }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartLegendComponent {
  /**
   * With an empty string the template binds `null`, which removes the inline style, so the dot
   * falls back to `--kit-secondary` from the styles.
   */
  readonly legendColor = input('');
  readonly legendName = input('defaultLegendName');
}

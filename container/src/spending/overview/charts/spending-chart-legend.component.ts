import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { themeValue } from '@tx-q7700/kit';

/** Explains one colour of a chart. */
@Component({
  selector: 'tmq-spending-chart-legend',
  template: `<i [style.background]="legendColor()"></i>{{ legendName() }}`,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--kit-space-xs);
      font-size: var(--kit-font-size-sm);
    }
    i {
      flex: none;
      width: 0.75rem;
      height: 0.75rem;
      border-radius: 3px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingChartLegendComponent {
  readonly legendColor = input(themeValue(inject(DOCUMENT), 'secondary'));
  readonly legendName = input('defaultLegendName');
}

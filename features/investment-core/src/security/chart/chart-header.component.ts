/*
 * Places the projected quote beside a settings button and, below them, the legend across the full
 * width. It keeps no state: the legends and the selected points go straight on to the labels, and
 * a click on the button is only reported, so the parent has to open the settings.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import type { ChartLegend, HoveredPoint } from '../../charts';
import { LabelsComponent } from './labels.component';

/** The area above a chart: the quote from the page, the legend, and a button to the settings. */
@Component({
  selector: 'cx3-chart-header',
  imports: [KitButton, KitIcon, LabelsComponent, TranslatePipe],
  host: { '[class.in-card]': 'inCard()' },
  template: `
    <div class="quote"><ng-content /></div>
    <button
      kitButton
      iconOnly
      class="plain"
      data-testid="chart-settings"
      [attr.aria-label]="'investment.securities.chart-section.settings' | translate"
      (click)="openSettings.emit()"
    >
      <kit-icon name="cog" />
    </button>
    @if (legends().length > 0) {
      <cx3-labels [legends]="legends()" [hoverData]="hoverData()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: start;
      gap: 8px;
    }
    .kit-button {
      margin: -8px -10px -8px 0;
    }
    cx3-labels {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartHeaderComponent {
  /**
   * If this is empty, the labels aren't rendered at all and take up no row in the grid.
   */
  readonly legends = input<readonly ChartLegend[]>([]);
  readonly hoverData = input<readonly HoveredPoint[]>([]);
  /**
   * The bare attribute without a value counts as true. It puts the class "in-card" on the host.
   */
  readonly inCard = input(false, { transform: booleanAttribute });
  readonly openSettings = output();
}

/*
 * Lists the lines of a chart with their colour, name and current value. The legends decide which
 * entries there are and in what order, and the selected points only supply values. When either
 * input changes, the entries are built again, each with the value of its matching point.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ChartLegend, HoveredPoint } from '../../charts';
import { FormattingService } from '../../shell';
import { MISSING } from '../../kit';

/** The legend of a chart, with the value of each line at the selected point. */
@Component({
  selector: 'cx3-labels',
  template: `
    @for (entry of entries(); track entry.id) {
      <li>
        <span
          class="line"
          [style.border-style]="entry.stroke"
          [style.border-color]="entry.color"
          [style.background-color]="entry.backgroundColor"
        ></span>
        {{ entry.name }}
        <span class="kit-amount">{{ entry.value ?? missing }}</span>
      </li>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      font-size: var(--kit-font-size-sm);
    }
    :host:empty {
      display: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 6px;
      min-width: 0;
    }
    .line {
      flex: none;
      width: 0.875rem;
      height: 0.875rem;
      border-width: 2px;
      border-radius: 4px;
    }
  `,
  host: { role: 'list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LabelsComponent {
  private readonly formatting = inject(FormattingService);

  readonly legends = input<readonly ChartLegend[]>([]);
  readonly hoverData = input<readonly HoveredPoint[]>([]);

  protected readonly missing = MISSING;
  /**
   * The template tracks the entries by id, so the ids must be unique. Rows then keep their
   * elements while the values change.
   */
  protected readonly entries = computed(() =>
    this.legends().map((legend) => ({ ...legend, value: this.valueOf(legend) })),
  );

  /** A compared security shows its change in percent, because its price is on another scale. */
  private valueOf({ id, initialValue }: ChartLegend): string | null {
    // A dataset without an id is matched by its label, so the id of its legend must equal that
    // label. A point without a legend is ignored.
    const point = this.hoverData().find(({ dataset }) => (dataset.id ?? dataset.label) === id);
    // Without a matching point the second branch runs and formats the initial value of the legend.
    const text =
      point?.dataset.label === 'compare'
        ? this.formatting.getFormattedPercentagePrefixed(point.raw.percentage)
        : this.formatting.getFormattedQuote(point?.raw.y ?? initialValue);
    // Undefined becomes null, and the template then shows the sign for a missing value.
    return text ?? null;
  }
}

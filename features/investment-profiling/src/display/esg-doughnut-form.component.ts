/*
 * Combines the ring with a list of buttons and a text, all driven by the selection signal of the
 * chart. The component keeps no selection of its own: the template reads and sets the signal
 * through a reference to the chart, so slice and label always agree. The ring is hidden from
 * assistive technology, which gets the same choice from the buttons and hears the new text through
 * the live region.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { IntroPage } from '../contract';
import { DoughnutChartComponent } from './doughnut-chart.component';

/** A ring of topics. A click on a slice or a label shows the text of that topic. */
@Component({
  selector: 'tmq-oip-esg-doughnut-form',
  imports: [DoughnutChartComponent],
  template: `
    @if (form(); as form) {
      <tmq-oip-doughnut-chart #chart aria-hidden="true" [data]="form.entries" />
      @let selected = chart.selected();
      <ul>
        @for (entry of form.entries; track $index) {
          <li>
            <button
              type="button"
              [attr.aria-pressed]="selected === $index"
              (click)="chart.selected.set(selected === $index ? undefined : $index)"
            >
              <i class="kit-key" [style.--kit-key-color]="entry.color"></i>
              <span>{{ entry.label }}</span>
            </button>
          </li>
        }
      </ul>
      <p class="kit-pre-line" aria-live="polite">
        {{ selected === undefined ? '' : form.entries[selected]?.selectedText }}
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 0 var(--kit-space-m);
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--kit-space-xs);
      min-height: var(--kit-touch);
      border-radius: var(--kit-radius-small);
    }
    button[aria-pressed='true'] {
      font-weight: var(--kit-font-weight-bold);
    }
    /* Reserves space, so that the page doesn't move when the text appears. */
    p {
      min-height: 3lh;
      text-align: center;
      text-wrap: balance;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsgDoughnutFormComponent {
  /**
   * Without a form nothing is rendered. A label works as a toggle: with entry 2 selected, pressing
   * label 2 sets undefined and empties the text, while pressing label 0 moves the selection there.
   */
  readonly form = input<IntroPage['esgDoughnutForm']>();
}

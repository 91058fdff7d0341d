/*
 * Draws the chart, its legend and a radio group from the same `taxonomyChartForm`, and renders
 * nothing if the question has no such form. The signal `selected` ties them together: the
 * question's default fills it, a click on a radio button replaces it through `choose`, and both
 * the chart and the radio group read it. The parent learns of a new choice through `valueChange`.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import type { AnswerChange, Question } from '../contract';
import { TaxonomyChartComponent } from './taxonomy-chart.component';

/**
 * Asks how much of the sustainable part of an investment must also meet the EU's environmental goals (the taxonomy).
 */
@Component({
  selector: 'tmq-oip-taxonomy-chart-form',
  imports: [IonRadio, IonRadioGroup, TaxonomyChartComponent],
  template: `
    @if (pageForm().taxonomyChartForm; as form) {
      <ul class="kit-text-sm">
        <li><i class="kit-key" style="--kit-key-color: #d1d1d1"></i>{{ form.totalInvestmentLegend }}</li>
        <li><i class="kit-key" style="--kit-key-color: #20af63"></i>{{ form.siLegend }}</li>
        <li><i class="kit-key" style="--kit-key-color: #146d3d"></i>{{ form.taxonomyLegend }}</li>
      </ul>
      <tmq-oip-taxonomy-chart
        [mainCircleRadius]="90"
        [taxonomyPercentage]="selected()?.percentage"
        [siPercentage]="form.selectedSIPercentage"
      />
      <ion-radio-group
        [value]="selected()?.id"
        [attr.aria-label]="pageForm().text || form.taxonomyLegend"
        (ionChange)="choose($event.detail.value)"
      >
        @for (choice of form.choices; track choice.id) {
          <ion-radio labelPlacement="stacked" alignment="center" [value]="choice.id">{{
            choice.text.replace(' ', '\\n')
          }}</ion-radio>
        }
      </ion-radio-group>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    li {
      display: flex;
      align-items: center;
      gap: var(--kit-space-xs);
    }
    tmq-oip-taxonomy-chart {
      justify-self: center;
    }
    ion-radio-group {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-around;
      gap: var(--kit-space-xs);
    }
    ion-radio {
      flex: 1 1 5rem;
      text-align: center;
    }
    ion-radio::part(label) {
      transform: none;
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxonomyChartFormComponent {
  readonly pageForm = input.required<Question>();
  /** Has no effect: the widget starts with the question's `defaultValue`. */
  readonly value = input<unknown>();
  /**
   * Emits after the customer has changed the choice. The default that the widget starts with isn't
   * emitted, so the parent must take it from the question itself.
   */
  readonly valueChange = output<AnswerChange>();

  /**
   * Can be set like a normal signal, but is computed again when `pageForm` changes, so a new
   * question object replaces the customer's choice with its own default. For example, with
   * `selectedSIPercentage` 64 and a choice of 25 percent, the chart draws radii of 90, 90 × 0.8 =
   * 72 and 72 × 0.5 = 36.
   */
  protected readonly selected = linkedSignal(() => this.choiceOf(this.pageForm().defaultValue));

  protected choose(id: string): void {
    const choice = this.choiceOf(id);
    // An unknown id or the choice that is already selected must not reach the parent as a change.
    if (!choice || choice === this.selected()) return;
    this.selected.set(choice);
    this.valueChange.emit({ controlName: this.pageForm().controlName, value: id });
  }

  private choiceOf(id: unknown) {
    // The comparison is strict, so a default of 1 doesn't match the id '1'. Without a match or a
    // form the result is undefined, and then no radio button is selected.
    return this.pageForm().taxonomyChartForm?.choices.find((choice) => choice.id === id);
  }
}

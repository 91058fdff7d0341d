/*
 * Draws a bar chart whose columns are radio buttons, and reports the id of the selected one. The
 * largest gain and the largest loss set the scale: they divide the chart's height between the two
 * sides, and each bar then takes its share of its side. A click updates `selected`, which also
 * switches the description below the chart, before the change is emitted.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import { KitCard } from '@tx-q7700/kit';
import type { AnswerChange, ChartChoice, Question } from '../contract';

/**
 * These names are also the keys in the chart data, the legend and `most`, so they must stay the
 * same in all three.
 */
type Direction = 'positive' | 'negative';

/** Shows the possible gain and loss of each choice as bars above and below a line. The customer selects one. */
@Component({
  selector: 'tmq-oip-risk-level',
  imports: [IonRadio, IonRadioGroup, KitCard],
  template: `
    @if (pageForm().chartForm; as form) {
      <ul class="legend kit-text-sm">
        @if (form.legend?.positive; as positive) {
          <li><i class="kit-key c1"></i>{{ positive }}</li>
        }
        @if (form.legend?.negative; as negative) {
          <li><i class="kit-key c2"></i>{{ negative }}</li>
        }
      </ul>
      <ion-radio-group
        [attr.aria-label]="pageForm().text || form.legend?.positive"
        [style.--up]="most().positive"
        [style.--down]="most().negative"
        [value]="selected()"
        (ionChange)="choose($event.detail.value)"
      >
        @for (choice of form.choices; track choice.id) {
          <ion-radio labelPlacement="stacked" alignment="center" [value]="choice.id">
            <span class="column" [class.is-transparent]="choice.chartData.transparent">
              @if (hasTexts()) {
                <span class="text kit-text-sm">{{ choice.chartData.text }}</span>
              }
              <span class="kit-hidden">{{ describe(choice) }}</span>
              <span class="up"><i class="bar c1" [style.height.%]="shareOf(choice, 'positive')"></i></span>
              <span class="down"><i class="bar c2" [style.height.%]="shareOf(choice, 'negative')"></i></span>
            </span>
          </ion-radio>
        }
      </ion-radio-group>
      <div aria-live="polite">
        @if (description(); as description) {
          <kit-card hasPadding>
            <h3 class="kit-bold">{{ description.header }}</h3>
            <p class="kit-pre-line">{{ description.description }}</p>
          </kit-card>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    .legend {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--kit-space-m);
    }
    .legend > li {
      display: flex;
      align-items: center;
      gap: var(--kit-space-xs);
    }
    ion-radio-group {
      display: flex;
      align-items: end;
    }
    ion-radio {
      flex: 1 1 0;
      min-width: 0;
    }
    ion-radio::part(label) {
      width: 100%;
      max-width: none;
      margin-inline: 0;
      transform: none;
    }
    .column {
      --height: 11rem;
      position: relative;
      display: block;
    }
    .text {
      display: block;
      min-height: 1lh;
      margin-bottom: 4px;
      text-align: center;
      white-space: normal;
    }
    /* Both sides use the same scale. */
    .up,
    .down {
      display: flex;
      justify-content: center;
      height: calc(var(--height) * var(--share));
    }
    .up {
      --share: var(--up) / (var(--up) + var(--down));
      align-items: end;
      border-bottom: 1px solid var(--kit-line-strong);
    }
    .down {
      --share: var(--down) / (var(--up) + var(--down));
    }
    .bar {
      width: min(60%, 3rem);
      background: var(--color);
    }
    .bar.c1 {
      --color: var(--kit-chart-1);
      border-radius: 4px 4px 0 0;
    }
    .bar.c2 {
      --color: var(--kit-chart-2);
      border-radius: 0 0 4px 4px;
    }
    .is-transparent .bar:not([style*='height: 0%']) {
      border: 1px solid var(--color);
      background: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskLevelComponent {
  readonly pageForm = input.required<Question>();
  /** The id of the selected choice. */
  readonly value = input<unknown>();
  /**
   * The emitted value is the id of the choice, not its gain or loss.
   */
  readonly riskChange = output<AnswerChange>();

  /**
   * A click overwrites this until the page passes in a different `value`.
   */
  protected readonly selected = linkedSignal(() => this.value());
  /**
   * An empty list stands in for a missing chart, so the signals below need no check of their own.
   */
  private readonly choices = computed(() => this.pageForm().chartForm?.choices ?? []);
  /**
   * If at least one choice has a text, every column reserves a line for it.
   */
  protected readonly hasTexts = computed(() => this.choices().some(({ chartData }) => chartData.text));
  /**
   * Used twice: as the CSS variables that split the height, and as the divisor in `shareOf`. Both
   * must use the same numbers, or the two sides would no longer share a scale.
   */
  protected readonly most = computed(() => ({ positive: this.mostOf('positive'), negative: this.mostOf('negative') }));
  /**
   * Undefined if nothing is selected or the choice has no description; the card is then left out.
   */
  protected readonly description = computed(
    () => this.choices().find(({ id }) => id === this.selected())?.choiceDescription,
  );

  /**
   * Selects first, so that the description follows the click without waiting for the page.
   */
  protected choose(id: string): void {
    this.selected.set(id);
    this.riskChange.emit({ controlName: this.pageForm().controlName, value: id });
  }

  /**
   * Returns a percentage of the bar's own side, not of the whole chart. With largest values of 30
   * and 20, the upper side gets 30 / 50 of the 11rem, which is 6.6rem. A gain of 10 fills a third
   * of that, 2.2rem, just as 10 / 50 of the whole height would.
   */
  protected shareOf(choice: ChartChoice, direction: Direction): number {
    return (sizeOf(choice, direction) / this.most()[direction]) * 100;
  }

  /** Returns the text for screen readers, which can't read the bars. */
  protected describe({ chartData, choiceDescription }: ChartChoice): string {
    // A direction without a legend is left out, as its number would have no name.
    const { positive, negative } = this.pageForm().chartForm?.legend ?? {};
    // Gives "Balanced. Gain: 10. Loss: -5", for example. The check for a number keeps a 0 in the
    // text, while missing parts become falsy and are filtered out.
    return [
      choiceDescription?.header,
      positive && typeof chartData.positive === 'number' && `${positive}: ${chartData.positive}`,
      negative && typeof chartData.negative === 'number' && `${negative}: ${chartData.negative}`,
    ]
      .filter(Boolean)
      .join('. ');
  }

  /** Returns the largest value in this direction. At least 0.01, because the code divides by it. */
  private mostOf(direction: Direction): number {
    // The lower limit also covers an empty list. If all values are 0, each bar gets 0 / 0.01, a
    // height of 0%, instead of NaN.
    return Math.max(0.01, ...this.choices().map((choice) => sizeOf(choice, direction)));
  }
}

/**
 * Losses may be given as negative numbers, but a bar's height needs the amount: -5 becomes 5. A
 * missing value counts as 0.
 */
const sizeOf = ({ chartData }: ChartChoice, direction: Direction) => Math.abs(chartData[direction] ?? 0);

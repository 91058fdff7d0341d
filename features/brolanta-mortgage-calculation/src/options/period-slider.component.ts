/*
 * Wraps an Ionic range slider that keeps no value of its own: the parent passes years in and hears
 * about a change through yearsChange. The slider is disabled when min reaches max, because there
 * is then nothing to choose.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonRange } from '@ionic/angular';

/** Slider for a number of years. The selected value and both ends have a text. */
@Component({
  selector: 'app-period-slider',
  imports: [IonRange],
  template: `
    <ion-range
      [attr.aria-label]="label()"
      [disabled]="min() >= max()"
      [min]="min()"
      [max]="max()"
      [value]="years()"
      (ionInput)="change($event.detail.value)"
    />
    <div class="ends kit-text-sml kit-muted">
      <span>{{ minLabel() }}</span>
      <span>{{ maxLabel() }}</span>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .ends {
      display: flex;
      justify-content: space-between;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PeriodSliderComponent {
  readonly label = input('');
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly years = input.required<number>();
  readonly minLabel = input('');
  readonly maxLabel = input('');
  readonly yearsChange = output<number>();

  /**
   * A range with two knobs reports an object, hence the type; here only numbers count. With years
   * at 10, the values 10 and 11 give a single event, 11.
   */
  protected change(value: number | object): void {
    if (typeof value === 'number' && value !== this.years()) this.yearsChange.emit(value);
  }
}

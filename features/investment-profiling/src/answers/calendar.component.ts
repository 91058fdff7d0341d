/*
 * Lets the customer pick a number of years with a slider and shows the calendar year this leads
 * to. The question supplies the limits and labels, which `form` checks and converts; without them
 * nothing is rendered. The slider's position and both texts derive from `initialValue`, so after a
 * move the texts change only when the page passes the new answer back in.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { AnswerChange, Question } from '../contract';
import { RangeComponent } from './range.component';
import { wellFormed } from './well-formed';

/** A slider for a number of years from today. Also shows the resulting year. */
@Component({
  selector: 'tmq-oip-calendar',
  imports: [RangeComponent],
  template: `
    @if (form(); as form) {
      <p class="year">{{ selectedYear() }}</p>
      <tmq-oip-range
        [controlName]="question().controlName"
        [label]="question().text ?? ''"
        [initialValue]="years()"
        [minValue]="form.min"
        [maxValue]="form.max"
        [minLabel]="form.labels.rangeMinLabel ?? ''"
        [maxLabel]="form.labels.rangeMaxLabel ?? ''"
        (rangeChange)="yearCountChange.emit($any($event))"
      />
      <p class="count kit-text-lg kit-bold" aria-live="polite">{{ yearCount() }}</p>
    }
  `,
  styles: `
    .year {
      text-align: end;
    }
    .count {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarComponent {
  readonly question = input.required<Question>();
  /** The answer so far. */
  readonly initialValue = input<unknown>();
  readonly yearCountChange = output<AnswerChange>();

  protected readonly form = wellFormed(() => {
    const { validation, dateForm: labels } = this.question();
    const min = validation?.minValue?.value;
    const max = validation?.maxValue?.value;
    // Tests for undefined and null rather than for a falsy value, because a limit of 0 years is
    // valid.
    if (min === undefined || min === null) throw new Error('Min value is undefined');
    if (max === undefined || max === null) throw new Error('Max value is undefined');
    if (!labels) throw new Error('Date form is missing');
    return { min: Number(min), max: Number(max), labels };
  });
  /**
   * Without an answer the slider starts at the minimum.
   */
  protected readonly years = computed(() => Number(this.initialValue() ?? this.form()?.min));
  /**
   * At the maximum the texts switch to their own labels, which can say "or more", for example.
   */
  private readonly isMost = computed(() => this.years() === this.form()?.max);

  protected readonly selectedYear = computed(() => {
    const { selectedYearLabel, selectedMaxYearLabel } = this.form()?.labels ?? {};
    // With 10 years selected in 2030, the placeholder becomes 2040.
    return fill(this.isMost() ? selectedMaxYearLabel : selectedYearLabel, new Date().getFullYear() + this.years());
  });
  protected readonly yearCount = computed(() => {
    const { yearCounterLabel, yearCounterMaxLabel } = this.form()?.labels ?? {};
    return fill(this.isMost() ? yearCounterMaxLabel : yearCounterLabel, this.years());
  });
}

/**
 * Fills only the first placeholder. A missing label gives an empty text.
 */
const fill = (label: string | null | undefined, value: number) => (label ?? '').replace('{{replace}}', `${value}`);

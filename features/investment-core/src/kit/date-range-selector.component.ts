/*
 * Shows two buttons, for the first and the last day of a period, and opens the same calendar modal
 * for either of them. A click first fetches the translated hint, then opens the modal, and the
 * chosen day is written into a local copy of the range. That copy feeds the button texts and the
 * check for a wrong order, and is emitted once it has both ends. Days are held as the start of the
 * day in Copenhagen, so that they can be compared as whole days.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitFormField, KitIcon } from '@tx-q7700/kit';
import { take } from 'rxjs';
import type { GatewayDate } from '../contract';
import { InvestmentModalsService, startOfCopenhagenDay } from '../shell';

export interface DateRange {
  from?: Date;
  to?: Date;
}

type End = keyof DateRange;

/** Lets the customer choose the first and the last day of a period in a calendar. */
@Component({
  selector: 'cx3-date-range-selector',
  imports: [DateOnlyPipe, KitFormField, KitIcon, TranslatePipe],
  providers: [DateOnlyPipe],
  template: `
    @for (end of ends; track end) {
      @let label = labels[end] | translate;
      @let day = (range()[end] | dateOnly) || ('investment.date-range-selector.choose' | translate);
      @let isWrong = end === 'to' && invalidRange();
      <kit-form-field
        [label]="label"
        [hasError]="isWrong"
        [message]="isWrong ? ('investment.date-range-selector.invalid' | translate) : ''"
      >
        <button type="button" class="kit-input" [attr.aria-label]="label + ' ' + day" (click)="choose(end, $event)">
          {{ day }}
        </button>
        <kit-icon slot="suffix" name="calendar" />
      </kit-form-field>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(9rem, 1fr));
      gap: 0 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateRangeSelectorComponent {
  private readonly modals = inject(InvestmentModalsService);
  private readonly translate = inject(TranslateService);
  private readonly dateOnly = inject(DateOnlyPipe);
  protected readonly ends: readonly End[] = ['from', 'to'];
  protected readonly labels = { from: 'investment.date-range-selector.from', to: 'investment.date-range-selector.to' };

  readonly minDate = input.required<GatewayDate>();
  readonly maxDate = input.required<GatewayDate>();
  readonly disableWeekends = input(true, { transform: booleanAttribute });
  readonly selectedRange = input<DateRange | null>();
  readonly isSameDateRangePossible = input(false, { transform: booleanAttribute });
  /** The translation key of the calendar's title. */
  readonly titleKey = input.required<string>();
  /** Emits when both days are chosen, even if the range is invalid. The page must check it, too. */
  readonly selectedRangeChange = output<Required<DateRange>>();

  /**
   * Holds the customer's choices until the page passes another `selectedRange`, which then
   * replaces them, including a half-chosen range. An end that is missing stays undefined, and its
   * button asks the customer to choose.
   */
  protected readonly range = linkedSignal<DateRange>(() => {
    const { from, to } = this.selectedRange() ?? {};
    return { from: from && startOfCopenhagenDay(from), to: to && startOfCopenhagenDay(to) };
  });
  /**
   * A range with a missing end does not count as wrong. From 3 May to 2 May is wrong in either
   * mode, while 3 May to 3 May is wrong only without `isSameDateRangePossible`. The operators
   * compare the dates by their time, which works for equal days because both ends are starts of
   * days.
   */
  readonly invalidRange = computed(() => {
    const { from, to } = this.range();
    if (!from || !to) return false;
    return this.isSameDateRangePossible() ? to < from : to <= from;
  });

  /**
   * The hint names the earliest day that can be chosen. `take(1)` makes sure that one click opens
   * the calendar at most once.
   */
  protected choose(end: End, event: Event): void {
    event.preventDefault();
    const date = this.dateOnly.transform(this.minDate().epochMilli);
    this.translate
      .get('investment.date-range-selector.hint', { date })
      .pipe(take(1))
      .subscribe((hintText: string) => this.openCalendar(end, hintText));
  }

  /**
   * The inputs are read at the moment of opening, so a calendar that is already open keeps the
   * limits it was given.
   */
  private openCalendar(end: End, hintText: string): void {
    this.modals.showModal<Date>('DATE_PICKER', {
      modalConfig: {
        componentProps: {
          titleKey: this.titleKey(),
          minDate: new Date(this.minDate().epochMilli),
          maxDate: new Date(this.maxDate().epochMilli),
          disableWeekends: this.disableWeekends(),
          selectedDate: this.range()[end],
          hintText,
          showYearNavigator: true,
        },
      },
      // Without a date the range stays as it was. The range is read again after the update, so the
      // emitted value contains the new day. If the other end is still missing, nothing is emitted.
      onCloseCallback: (date) => {
        if (date) this.range.update((range) => ({ ...range, [end]: startOfCopenhagenDay(date) }));
        const { from, to } = this.range();
        if (from && to) this.selectedRangeChange.emit({ from, to });
      },
    });
  }
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DynamicFormData, PageElementEvent, PageElementInstance, PageElementModel } from '@tx-q7700/forms';
import { addDays, type Day, isWeekend, KitCalendar, KitCard, toDate, today, toDay } from '@tx-q7700/kit';
import { BehaviorSubject, mergeMap, type Observable } from 'rxjs';

export interface CustomCalendarModel extends PageElementModel {
  key: string;
  text: string;
  disableWeekendDays?: boolean;
  /** In business days. */
  addDaysBeforeFirstSelectableDay?: number;
}

/** The state of a question for a future day. The first selectable day is chosen at the start. */
export class CustomCalendarInstance implements PageElementInstance<CustomCalendarModel> {
  readonly firstSelectableDate: Date;
  readonly selectedDate: BehaviorSubject<Date>;
  readonly events$: Observable<PageElementEvent>;

  constructor(
    readonly model: CustomCalendarModel,
    data: DynamicFormData,
  ) {
    const { key, addDaysBeforeFirstSelectableDay = 0 } = model;
    this.firstSelectableDate = toDate(addBusinessDays(today(), addDaysBeforeFirstSelectableDay), 'local');
    const answer = data[key];
    this.selectedDate = new BehaviorSubject(answer instanceof Date ? answer : this.firstSelectableDate);
    this.events$ = this.selectedDate.pipe(
      mergeMap((date): PageElementEvent[] => [
        { type: 'data', data: { [key]: date } },
        { type: 'validity', valid: this.isValid() },
      ]),
    );
  }

  get selectedDateValue(): Date {
    return this.selectedDate.value;
  }

  onDateChange(date: Date): void {
    this.selectedDate.next(date);
  }

  isValid(): boolean {
    return !!this.selectedDateValue;
  }
}

function addBusinessDays(day: Day, count: number): Day {
  while (count > 0) {
    day = addDays(day, 1);
    if (!isWeekend(day)) count--;
  }
  return day;
}

@Component({
  selector: 'cx2-custom-calendar',
  imports: [KitCalendar, KitCard],
  host: { class: 'kit-field' },
  template: `
    <span class="label">{{ model().text }}</span>
    <kit-card hasPadding>
      <kit-calendar
        [attr.aria-label]="model().text"
        [day]="toDay(instance().selectedDateValue)"
        [min]="toDay(instance().firstSelectableDate)"
        [dayEnabled]="isEnabled"
        (dayChange)="choose($event)"
      />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomCalendarComponent {
  readonly model = input.required<CustomCalendarModel>();
  readonly instance = input.required<CustomCalendarInstance>();

  protected readonly toDay = (date: Date) => toDay(date, 'local');
  protected readonly isEnabled = (day: Day) => !this.model().disableWeekendDays || !isWeekend(day);

  protected choose(day: Day | undefined): void {
    if (day) this.instance().onDateChange(toDate(day, 'local'));
  }
}

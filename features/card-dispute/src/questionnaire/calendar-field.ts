import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DynamicFormData, PageElementEvent, PageElementInstance, PageElementModel } from '@tx-q7700/forms';
import { KitCalendar, KitCard, toDate, today, toDay } from '@tx-q7700/kit';
import { BehaviorSubject, mergeMap, type Observable } from 'rxjs';

/** The state of a date question. Today is selected first. */
export class CalendarFieldInstance implements PageElementInstance {
  readonly selectedDate: BehaviorSubject<Date>;
  readonly required: boolean;
  readonly events$: Observable<PageElementEvent>;

  constructor(
    readonly model: PageElementModel,
    data: DynamicFormData,
  ) {
    const { key = '', validators = [] } = model;
    this.selectedDate = new BehaviorSubject(readDate(data[key]) ?? new Date());
    this.required = validators.some(({ type }) => type === 'required');
    this.events$ = this.selectedDate.pipe(
      mergeMap((date): PageElementEvent[] => [
        { type: 'data', data: { [key]: this.getDateAsFormattedString(date) } },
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

  /** Returns "yyyy-MM-dd" in the customer's time zone. */
  getDateAsFormattedString(date: Date): string {
    return toDay(date, 'local');
  }

  isValid(): boolean {
    return !!this.selectedDateValue;
  }
}

/** Reads "yyyy-MM-dd" in the customer's time zone. `new Date` would read it as UTC, which may be the day before. */
function readDate(value: DynamicFormData[string]): Date | undefined {
  if (!value || Array.isArray(value)) return undefined;
  const text = value as string | Date;
  const date = typeof text === 'string' && /^\d{4}-\d\d-\d\d$/.test(text) ? toDate(text, 'local') : new Date(text);
  return isNaN(date.getTime()) ? undefined : date;
}

/** A calendar in which the customer can't choose a future day. */
@Component({
  selector: 'card-dispute-custom-calendar',
  imports: [KitCalendar, KitCard],
  template: `
    <kit-card hasPadding>
      <kit-calendar [day]="toDay(instance().selectedDateValue)" [max]="today" (dayChange)="choose($event)" />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomCalendarComponent {
  readonly instance = input.required<CalendarFieldInstance>();

  protected readonly today = today();
  protected readonly toDay = (date: Date) => toDay(date, 'local');

  protected choose(day: string | undefined): void {
    if (day) this.instance().onDateChange(toDate(day, 'local'));
  }
}

/*
 * Shows a calendar limited to the days that can be searched and reports the chosen day through a
 * callback from the opener. Dates come in as Date objects, are shown as local calendar days, and
 * go out as ISO texts. A choice closes the picker at once, so there is no button to confirm it.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Day, KitCalendar, KitCard, KitTitle, Overlays, toDate, toDay } from '@tx-q7700/kit';
import { getEarliestDay } from './earliest-day';

/** Lets the customer choose the first or the last day of the period to search. */
@Component({
  selector: 'tmq-transaction-search-date-picker',
  imports: [KitCalendar, KitCard, KitTitle, TranslatePipe],
  host: { class: 'picks-for-search' },
  template: `
    <kit-title>{{ 'micro.transactions.searching.date-picker.title' | translate }}</kit-title>
    <kit-card hasPadding>
      <kit-calendar
        [day]="selectedDay()"
        [min]="disabledBefore()"
        [max]="toDay(maxDate())"
        (dayChange)="onSelect($event)"
      />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSearchDatePickerComponent {
  private readonly overlays = inject(Overlays);

  readonly selectedDate = input<Date>();
  readonly maxDate = input(new Date());
  /** Receives the beginning of the chosen day in local time, as an ISO text. */
  readonly setSelectedDate = input.required<(date: string) => void>();

  /**
   * Kept as a function that the template calls, so the limit follows the current date.
   */
  protected readonly disabledBefore = getEarliestDay;
  protected readonly toDay = (date: Date) => toDay(date, 'local');

  protected selectedDay(): Day | undefined {
    const date = this.selectedDate();
    return date && this.toDay(date);
  }

  protected onSelect(day: Day | null | undefined): void {
    if (!day) return;
    // The text is in UTC: at UTC+2, 5 March 2024 becomes "2024-03-04T22:00:00.000Z". The receiver
    // has to convert it back in local time, or it gets the day before.
    this.setSelectedDate()(toDate(day, 'local').toISOString());
    void this.overlays.closeTopmost();
  }
}

/*
 * Shows the calendar with a range of 18 months from today and with weekends disabled. The chosen
 * day is bound both ways, so the text below the calendar follows each choice.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitCalendar } from './calendar';
import { addDays, addMonths, isWeekend, today } from './days';

export const title = 'Calendar';

@Component({
  selector: 'kit-calendar-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCalendar],
  template: `
    <div class="kit-card padding" style="max-width: 24rem">
      <kit-calendar [(day)]="day" [min]="min" [max]="max" [dayEnabled]="isBankDay" aria-label="Betalingsdag" />
      <p class="kit-center kit-muted">{{ day() }}</p>
    </div>
  `,
})
export default class CalendarGallery {
  /**
   * Read once at creation. `max` and `day` derive from it, so it must stay above them.
   */
  protected readonly min = today();
  /**
   * A day that the target month lacks becomes its last day: 2024-08-31 gives 2026-02-28.
   */
  protected readonly max = addMonths(this.min, 18);
  protected readonly isBankDay = (day: string) => !isWeekend(day);
  /**
   * Three days in a row are enough, because a weekend has two: from a Saturday this finds the
   * Monday.
   */
  protected readonly day = signal<string | undefined>(
    [0, 1, 2].map((days) => addDays(this.min, days)).find(this.isBankDay),
  );
}

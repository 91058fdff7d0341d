/*
 * Turns dates into calendar days for the kit's calendar, and the chosen day back into a date that
 * closes the modal. Both directions use Copenhagen time, so a date that goes in as midnight there
 * comes out as the same instant.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Day, isWeekend, KitCalendar, KitTitle, ModalRef, toDate, toDay } from '@tx-q7700/kit';

/** Lets the customer choose a day, which is the modal's result. All dates are midnight in Copenhagen. */
@Component({
  selector: 'cx3-date-picker',
  imports: [KitCalendar, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ titleKey() | translate }}</kit-title>
    @if (hintText(); as hint) {
      <p class="kit-muted">{{ hint }}</p>
    }
    <kit-calendar [day]="day()" [min]="min()" [max]="max()" [dayEnabled]="dayEnabled()" (dayChange)="choose($event)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatePickerComponent {
  private readonly modal = inject<ModalRef<Date>>(ModalRef);

  readonly titleKey = input.required<string>();
  readonly hintText = input<string>();
  readonly minDate = input<Date>();
  readonly maxDate = input<Date>();
  readonly disableWeekends = input(false);
  readonly selectedDate = input<Date>();

  protected readonly day = computed(() => dayOf(this.selectedDate()));
  protected readonly min = computed(() => dayOf(this.minDate()));
  protected readonly max = computed(() => dayOf(this.maxDate()));
  /**
   * Builds a new function when `disableWeekends` changes, so the calendar's input changes too.
   */
  protected readonly dayEnabled = computed(() => (this.disableWeekends() ? (day: Day) => !isWeekend(day) : () => true));

  protected choose(day: Day | undefined): void {
    // The calendar may report no day; the modal then stays open without a result.
    if (day) void this.modal.close(toDate(day, 'copenhagen'));
  }
}

/**
 * Passes undefined through, so an omitted limit or selection stays omitted.
 */
const dayOf = (date: Date | undefined) => date && toDay(date, 'copenhagen');

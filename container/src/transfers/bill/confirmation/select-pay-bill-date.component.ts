import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  type Day,
  isWeekend,
  KitButton,
  KitCalendar,
  KitCard,
  KitFooter,
  KitTitle,
  ModalRef,
  toDate,
  toDay,
} from '@tx-q7700/kit';

/** Lets the customer pick the day on which a bill is paid. Only bank days can be chosen. */
@Component({
  selector: 'tmq-select-pay-bill-date',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCalendar, KitCard, KitFooter, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'pay-bill.select-date.modal.title' | translate }}</kit-title>
    <kit-card hasPadding>
      <kit-calendar [(day)]="day" [min]="min()" [max]="toDay(maxDate(), 'utc')" [dayEnabled]="isBankDay()" />
    </kit-card>
    <kit-footer>
      <button kitButton size="lg" data-testid="calendar-ok" (click)="save()">
        {{ 'pay-bill.select-date.modal.saveButton' | translate }}
      </button>
    </kit-footer>
  `,
})
export class SelectPayBillDateComponent {
  private readonly modal = inject<ModalRef<Date>>(ModalRef);
  protected readonly toDay = toDay;

  readonly todayDate = input.required<Date>();
  readonly selectedDate = input.required<Date>();
  readonly minDate = input.required<Date>();
  readonly maxDate = input.required<Date>();
  readonly bankHolidays = input<readonly Date[]>([]);

  protected readonly day = linkedSignal<Day | undefined>(() => toDay(this.selectedDate(), 'utc'));
  protected readonly min = computed(() => toDay(new Date(Math.max(+this.todayDate(), +this.minDate())), 'utc'));
  protected readonly isBankDay = computed(() => {
    const holidays = new Set(this.bankHolidays().map((date) => toDay(date, 'utc')));
    return (day: Day) => !isWeekend(day) && !holidays.has(day);
  });

  protected save(): void {
    const day = this.day();
    void this.modal.close(day ? toDate(day, 'utc') : this.selectedDate());
  }
}

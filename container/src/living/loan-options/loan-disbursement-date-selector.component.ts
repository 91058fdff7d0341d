/*
 * Shows a calendar that offers the bank days between two limits and closes the modal with the
 * pressed day. All incoming dates pass through `toBankDay`, so that limits, selection and holidays
 * have the same form and can be compared.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { type Day, isWeekend, KitCalendar, KitCard, KitTitle, ModalRef, today } from '@tx-q7700/kit';
import { toIsoDay, toUtcLikeDate } from '../base/utilities';

export const toBankDay = (date: string): Day => toIsoDay(toUtcLikeDate(date));

/** Drawer to choose the day on which a loan is paid out. Closes with the day as "yyyy-MM-dd". */
@Component({
  selector: 'qzl-loan-disbursement-date-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormsModule, KitCalendar, KitCard, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'filter_loan_disbursement_date' | translate }}</kit-title>
    <kit-card hasPadding>
      <!-- "ngModel", because it also reports a press on the day that is already selected. -->
      <kit-calendar
        [attr.aria-label]="'filter_loan_disbursement_date' | translate"
        [min]="min()"
        [max]="max()"
        [dayEnabled]="isBankDay()"
        [ngModel]="selected()"
        (ngModelChange)="modal.close($event)"
      />
    </kit-card>
  `,
})
export class LoanDisbursementDateSelectorComponent {
  protected readonly modal = inject<ModalRef<Day>>(ModalRef);

  readonly selectedDate = input<string>();
  readonly minDate = input.required<string>();
  readonly maxDate = input<string>();
  readonly bankHolidays = input<readonly string[]>([]);

  protected readonly selected = computed(() => toBankDay(this.selectedDate() ?? this.minDate()));
  /**
   * A missing `maxDate` is passed on as it is, without a conversion, and sets no last day.
   */
  protected readonly max = computed(() => {
    const last = this.maxDate();
    return last && toBankDay(last);
  });
  /**
   * The later of the two days wins: if the earliest payout day was three days ago, the limit is
   * today. Comparing as text works because "yyyy-MM-dd" sorts in date order.
   */
  protected readonly min = computed(() => {
    const [first, now] = [toBankDay(this.minDate()), today()];
    return first > now ? first : now;
  });
  /**
   * Builds the set once per list of holidays, not once per day. A new list gives a new function,
   * and this change of the input is what the calendar can notice.
   */
  protected readonly isBankDay = computed(() => {
    const holidays = new Set(this.bankHolidays().map(toBankDay));
    return (day: Day) => !isWeekend(day) && !holidays.has(day);
  });
}

/*
 * Offers the days from today to the last valid date, minus the disabled ones, and closes the modal
 * with the chosen day. Incoming dates are read as days in Copenhagen, but the result is written in
 * UTC, so the two conversions are not each other's inverse.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Day, KitCalendar, KitTitle, ModalRef, toDate, toDay } from '@tx-q7700/kit';
import type { TradeFlowType } from '../../contract';

/** Lets the customer choose the last day of an order. The modal's result is midnight of this day in UTC. */
@Component({
  selector: 'cx3-trading-limit-date-picker',
  imports: [KitCalendar, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.trading.limit-date-picker.title' | translate }}</kit-title>
    <p class="kit-muted">{{ explanation() | translate }}</p>
    <kit-calendar [day]="day()" [min]="min()" [max]="max()" [dayEnabled]="dayEnabled()" (dayChange)="choose($event)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingLimitDatePickerComponent {
  private readonly modal = inject<ModalRef<Date>>(ModalRef);

  readonly disabledDates = input<readonly Date[]>([]);
  readonly lastValidDate = input<Date>();
  readonly selectedDate = input<Date>();
  readonly todayAtMidnightUtc = input.required<Date>();
  readonly tradeFlowType = input<TradeFlowType>('BUY');

  protected readonly explanation = computed(() =>
    this.tradeFlowType() === 'SELL'
      ? 'investment.trading.limit-date-picker.sell'
      : 'investment.trading.limit-date-picker.buy',
  );
  protected readonly day = computed(() => dayOf(this.selectedDate()));
  /**
   * Midnight in UTC is 01:00 or 02:00 in Copenhagen, which is still the same day.
   */
  protected readonly min = computed(() => dayOf(this.todayAtMidnightUtc()));
  protected readonly max = computed(() => dayOf(this.lastValidDate()));
  protected readonly dayEnabled = computed(() => {
    // Compares days instead of dates, because two dates for one day can differ by hours: 22:00 UTC
    // on 4 June and 00:00 UTC on 5 June both become 5 June.
    const disabled = new Set(this.disabledDates().map(dayOf));
    return (day: Day) => !disabled.has(day);
  });

  protected choose(day: Day | undefined): void {
    // Choosing 4 June yields 2026-06-04T00:00Z; with 'copenhagen' it would be 22:00 UTC on the
    // 3rd.
    if (day) void this.modal.close(toDate(day, 'utc'));
  }
}

/** Works for both formats that the bank uses: midnight in UTC and midnight in Copenhagen. */
const dayOf = (date: Date | undefined) => date && toDay(date, 'copenhagen');

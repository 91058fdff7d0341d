/*
 * Shows a calendar from `today` to `maxDate` in which only the enabled days can be chosen. The
 * opener passes in a `Subject` and listens to it; a choice goes out through that subject, which is
 * then completed, and the modal closes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { type Day, isWeekend, KitCalendar, KitCard, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { Subject } from 'rxjs';

/** Emits the chosen day to `dateSelected`, and closes. */
@Component({
  selector: 'app-date-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormsModule, KitCalendar, KitCard, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'create-payment.views.payment-date.date-modal.title' | translate }}</kit-title>
    <kit-card hasPadding>
      <kit-calendar
        data-testid="payment-date-calendar"
        [attr.aria-label]="'create-payment.views.payment-date.date-modal.title' | translate"
        [min]="today()"
        [max]="maxDate()"
        [dayEnabled]="isEnabled()"
        [ngModel]="initiallySelected() ?? today()"
        (ngModelChange)="selectPaymentDate($event)"
      />
    </kit-card>
  `,
})
export class DateModalComponent {
  private readonly modal = inject(ModalRef);

  /**
   * With null, the calendar starts on `today`, even if that day can't be chosen.
   */
  readonly initiallySelected = input<Day | null>(null);
  readonly today = input.required<Day>();
  readonly maxDate = input.required<Day>();
  /** If the list is empty, the customer can choose every day except weekends. */
  readonly enabledDates = input.required<readonly Day[]>();
  readonly dateSelected = input.required<Subject<Day>>();

  protected readonly isEnabled = computed(() => {
    // The set is built again only when the list changes, not for every day that the calendar asks
    // about.
    const enabled = new Set(this.enabledDates());
    // The weekend rule comes first, so a Saturday stays disabled even if the list contains it.
    return (day: Day) => !isWeekend(day) && (enabled.size === 0 || enabled.has(day));
  });

  protected selectPaymentDate(day: Day): void {
    this.dateSelected().next(day);
    // Completing ends the opener's subscription. It must follow `next`, because a completed
    // subject emits nothing more.
    this.dateSelected().complete();
    void this.modal.close();
  }
}

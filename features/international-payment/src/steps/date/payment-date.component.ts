/*
 * Lets the customer choose a day, but shows and submits only the day that the bank returned for
 * it. Each wish, whether the first one or one from the modal, goes through `selectDate` into
 * `requestedDates`, and the subscription in the constructor puts the answer into `selectedDate`.
 * Until the first answer there is a placeholder, or a retry if the check failed. During later
 * checks the previous day stays visible and the next button is disabled.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  addMonths,
  type Day,
  KitCard,
  KitFailed,
  KitItem,
  KitPlaceholder,
  KitSectionHeader,
  Overlays,
  toDate,
  toDay,
} from '@tx-q7700/kit';
import { catchError, EMPTY, map, Subject, switchMap } from 'rxjs';
import { BANK_DAYS, PAYMENT_DATE, TRANSFER_TYPE } from '../../contract';
import { FooterComponent, HeaderComponent, stepController } from '../chrome';
import { DateModalComponent } from './date-modal.component';
import { TransferDateService } from './transfer-date.service';

interface DateHistory {
  date: Day;
}

const MONTHS_AHEAD = 6;

/** Asks for the day of the payment. If the bank can't pay on that day, it returns another one. */
@Component({
  selector: 'app-payment-date',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DatePipe,
    FooterComponent,
    HeaderComponent,
    KitCard,
    KitFailed,
    KitItem,
    KitPlaceholder,
    KitSectionHeader,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.payment-date.header" />
    @if (selectedDate(); as date) {
      <section>
        <kit-section-header [title]="'create-payment.views.payment-date.payment-date-label' | translate" />
        <kit-card [attr.aria-busy]="isChecking()">
          <kit-item selectable disclosure="arrow-more" data-testid="date-card" (click)="openPaymentDateModal()">
            <h3 data-testid="selected-date">{{ date | date: 'longDate' }}</h3>
          </kit-item>
        </kit-card>
      </section>
      <app-footer [nextDisabled]="isChecking()" (nextClicked)="submitPaymentDate(date)" />
    } @else if (isChecking()) {
      <kit-placeholder [count]="1" />
    } @else {
      <kit-failed [title]="'create-payment.views.payment-date.no-date' | translate" (retry)="selectFirstDate()" />
    }
  `,
})
export class PaymentDateComponent {
  private readonly controller = stepController<DateHistory>(() => this.getHistory());
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);
  private readonly transferDates = inject(TransferDateService);
  private readonly translate = inject(TranslateService);

  /** Today's date in Denmark, wherever the customer is. */
  private readonly today = toDay(new Date(), 'copenhagen');
  private readonly bankDays = this.controller.getState(BANK_DAYS);
  /**
   * The `!` relies on the fallback step, which comes earlier in `dataSteps` and is shown when
   * there is no transfer type.
   */
  private readonly transferType = this.controller.getState(TRANSFER_TYPE)!;

  protected readonly selectedDate = signal<Day | null>(null);
  /** True while the bank checks the chosen day. */
  protected readonly isChecking = signal(false);
  /**
   * Becomes false when the customer picks another day in the modal, and isn't set back. A day that
   * the bank has moved doesn't change it.
   */
  private isDateDefaultTelemetry = true;
  private readonly requestedDates = new Subject<Day>();

  constructor() {
    // `switchMap` drops the running check when a new day is requested, so a late answer can't
    // replace the answer for the newer day.
    const answers = this.requestedDates.pipe(
      switchMap((requested) =>
        this.transferDates.getTransferDate({ transferTypeId: this.transferType.id, paymentDate: requested }).pipe(
          map(({ paymentDate }) => ({ requested, paymentDate })),
          catchError(() => {
            // The error is caught inside `switchMap`. Caught outside, the first failure would end
            // the whole stream, and later choices would get no answer.
            this.isChecking.set(false);
            // Without a selected day the template shows the retry, so a toast isn't needed.
            if (this.selectedDate()) this.warn('create-payment.views.payment-date.date-not-checked');
            return EMPTY;
          }),
        ),
      ),
    );
    this.controller.subscribe(answers, ({ requested, paymentDate }) => {
      // Must run before `selectedDate` is set. The first day is moved silently: if today is Sunday
      // 1 March and the answer is 2 March, nothing was selected yet, so no toast appears.
      if (paymentDate !== requested && this.selectedDate()) this.showDateChangedToast();
      this.selectedDate.set(paymentDate);
      this.isChecking.set(false);
    });
    // Must come after the subscription, because a `Subject` doesn't repeat earlier values to new
    // subscribers.
    this.selectFirstDate();
  }

  protected selectFirstDate(): void {
    this.selectDate(this.controller.history?.date ?? this.today);
  }

  protected openPaymentDateModal(): void {
    this.telemetry.trackUserAction({ type: 'ipf_payment_date_open_modal_event' });
    // Each opening needs a new subject, because the modal completes it after a choice.
    const dateSelected = new Subject<Day>();
    this.controller.subscribe(dateSelected, (date) => {
      if (date !== this.selectedDate()) {
        this.isDateDefaultTelemetry = false;
        this.telemetry.trackUserAction({ type: 'ipf_payment_date_selected_different_date_event' });
      }
      // The same day is checked again too, but without the telemetry event.
      this.selectDate(date);
    });
    this.overlays.showModal({
      component: DateModalComponent,
      componentProps: {
        initiallySelected: this.selectedDate(),
        today: this.today,
        maxDate: this.getMaxDate(),
        enabledDates: this.bankDays,
        dateSelected,
      },
    });
  }

  protected submitPaymentDate(date: Day): void {
    if (this.isDateDefaultTelemetry) this.telemetry.trackUserAction({ type: 'ipf_payment_date_default_date_event' });
    this.controller.produceState(PAYMENT_DATE, date);
    this.controller.exit('FORWARD', this.getHistory());
  }

  private selectDate(requested: Day): void {
    // Must come before `next`. If the answer arrives synchronously, the subscription has already
    // set this to false, and setting it to true afterwards would leave the step blocked.
    this.isChecking.set(true);
    this.requestedDates.next(requested);
  }

  /** The last day of the month that is six months from now. */
  private getMaxDate(): Day {
    // Goes to the first day of the month after the last allowed one: 2026-03-01 plus seven months
    // is 2026-10-01. Starting from day 01 avoids days that a shorter month doesn't have.
    const month = addMonths(`${this.today.slice(0, 8)}01`, MONTHS_AHEAD + 1);
    const last = toDate(month, 'utc');
    // Day 0 is the last day of the previous month, here 2026-09-30. UTC is used in both
    // conversions, so the local time zone can't shift the day.
    last.setUTCDate(0);
    return toDay(last, 'utc');
  }

  private showDateChangedToast(): void {
    this.warn('create-payment.views.payment-date.date-changed');
  }

  private warn(key: string): void {
    this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'warning' });
  }

  /** If the customer leaves before the bank has answered, the day of his earlier visit is kept. */
  private getHistory(): DateHistory | undefined {
    const date = this.selectedDate();
    return date ? { date } : this.controller.history;
  }
}

import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import {
  addMonths,
  type Day,
  isWeekend,
  KitButton,
  KitCalendar,
  KitCard,
  KitFailed,
  KitFooter,
  KitOption,
  KitTitle,
  ModalRef,
  toDate,
  toDay,
} from '@tx-q7700/kit';
import { filter, firstValueFrom, of } from 'rxjs';
import { ClearingTimeOptionsUtil } from '../clearing-time-options.util';
import {
  type ClearingTimeOption,
  fromWireDate,
  getClearingTimeOptions,
  getDefaultValues,
  getExpressTransferSelected,
  getSelectedClearingTimeOption,
  getTransferDate,
  setExpressTransferSelected,
  setTransferDate,
  toWireDate,
  type WireDate,
} from '../contract';

/** The result of the drawer if the customer has confirmed. */
export interface SelectedDateResult {
  readonly selectedClearingTimeOption?: ClearingTimeOption;
}

const LATEST_IN_MONTHS = 12;
const dayOf = (date: WireDate): Day => toDay(fromWireDate(date), 'utc');

/** Lets the customer choose the date and the speed of a transfer. Loads the options for each date that he selects. */
@Component({
  selector: 'tmq-select-date',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmountPipe,
    DatePipe,
    KitButton,
    KitCalendar,
    KitCard,
    KitFailed,
    KitFooter,
    KitOption,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './select-date.component.html',
  styles: `
    .payment-time {
      display: grid;
      gap: var(--kit-space-s);
      min-height: 1.5rem;
      transition: opacity 0.2s;
    }
    .payment-time[inert] {
      opacity: 0;
    }
  `,
})
export class SelectDateComponent {
  private readonly clearingTimes = inject(ClearingTimeOptionsUtil);
  private readonly modal = inject<ModalRef<SelectedDateResult>>(ModalRef);
  private readonly store = inject(Store);

  private readonly defaultValues = this.store.selectSignal(getDefaultValues);
  protected readonly todayDate = computed(() => {
    const current = this.defaultValues()?.currentDate;
    return current ? dayOf(current) : toDay(new Date(), 'copenhagen');
  });
  protected readonly maxDate = computed(() => addMonths(this.todayDate(), LATEST_IN_MONTHS));
  /** Today can always be chosen: if the bank is closed, it uses the next possible day. */
  protected readonly isEnabled = computed(() => {
    const today = this.todayDate();
    const holidays = new Set(this.defaultValues()?.bankHolidays.map(dayOf));
    return (day: Day) => day === today || (!isWeekend(day) && !holidays.has(day));
  });

  private readonly transferDate = this.store.selectSignal(getTransferDate);
  /** The date that is selected in the calendar. It is stored only when the customer confirms. */
  protected readonly selectedDate = linkedSignal(() => {
    const date = this.transferDate();
    return date && dayOf(date);
  });

  private readonly call = this.store.selectSignal(getClearingTimeOptions);
  protected readonly isLoading = computed(() => this.call().isLoading);
  protected readonly hasFailed = computed(() => this.call().error !== undefined);
  private readonly selectedClearingTimeOption = this.store.selectSignal(getSelectedClearingTimeOption);
  protected readonly expressTransferSelected = this.store.selectSignal(getExpressTransferSelected);
  private readonly answer = computed(() => ({
    isLoading: this.isLoading(),
    expressTransferFee: this.call().response?.clearingTimeOptions.find(
      ({ clearingTimeOptionCode }) => clearingTimeOptionCode === 'EXP',
    )?.fee,
    option: this.selectedClearingTimeOption(),
  }));
  /** While the next answer is loading, the previous one stays rendered but hidden, so that the layout doesn't jump. */
  protected readonly viewModel = linkedSignal<ReturnType<typeof this.answer>, ReturnType<typeof this.answer>>({
    source: this.answer,
    computation: (answer, previous) => (answer.isLoading && previous ? previous.value : answer),
  });
  protected readonly isSaving = signal(false);

  constructor() {
    const [day, isExpress] = [this.selectedDate(), this.expressTransferSelected()];
    void this.modal.willClose.then((result) => (result ? this.save() : this.restore(day, isExpress)));
    this.onRetryButtonPressed();
  }

  protected onDateChange(day: Day | undefined): void {
    if (!day || day === this.selectedDate()) return;
    this.selectedDate.set(day);
    this.onRetryButtonPressed();
  }

  protected onExpressTransferChange(isSelected: boolean): void {
    this.store.dispatch(setExpressTransferSelected({ isSelected }));
  }

  protected onRetryButtonPressed(): void {
    const day = this.selectedDate();
    if (day) this.clearingTimes.requestClearingTimeOptions(of(toDate(day, 'utc')));
  }

  /** Waits until the options for the selected date are loaded, then closes the drawer. */
  protected async onOkButtonPressed(): Promise<void> {
    if (this.isSaving()) return;
    this.isSaving.set(true);
    await firstValueFrom(this.store.select(getClearingTimeOptions).pipe(filter(({ isLoading }) => !isLoading)));
    this.isSaving.set(false);
    if (!this.hasFailed()) await this.modal.close({ selectedClearingTimeOption: this.selectedClearingTimeOption() });
  }

  private save(): void {
    this.store.dispatch(setTransferDate({ transferDate: toWireDate(toDate(this.selectedDate()!, 'utc')) }));
  }

  /** If the customer leaves without confirming, restores his previous choices. */
  private restore(day: Day | undefined, isSelected: boolean): void {
    this.onExpressTransferChange(isSelected);
    this.onDateChange(day);
  }
}

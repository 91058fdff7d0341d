/*
 * Holds the customer's choice of an interval and a first transfer date in signals, and hands it to
 * the opener when OK is pressed. The inputs fill these signals once in ngOnInit. After that the
 * handlers change the signals and not the inputs, so leaving without OK tells the opener nothing.
 * Picking a type or an option also resets the date, and the computed values derive the buttons and
 * the calendar's limits. Chosen days are converted to and from wire dates in UTC, while the
 * current day is that in Copenhagen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import {
  type Day,
  isWeekend,
  KitButton,
  KitCalendar,
  KitCard,
  KitFooter,
  KitIcon,
  KitOption,
  KitSectionHeader,
  KitTitle,
  ModalRef,
  toDate,
  toDay,
} from '@tx-q7700/kit';
import {
  fromWireDateMilli,
  type TransferIntervalOption,
  type TransferIntervalType,
  toWireDateMilli,
  type WireDateMilli,
} from '../contract';
import { intervalOptionKey, intervalTypeKey } from './interval-keys';

export interface TransferIntervalSelection {
  readonly selectedIntervalType: TransferIntervalType;
  readonly selectedIntervalOption?: TransferIntervalOption;
  readonly startDate?: WireDateMilli;
}

export enum TransferIntervalStep {
  IntervalOptions,
  SpecificDate,
}

const FIRST_BANK_DAY_IN_MONTH = 'FIRST_BANK_DAY_IN_MONTH';
const LAST_BANK_DAY_IN_MONTH = 'LAST_BANK_DAY_IN_MONTH';
/**
 * The id that leads to a second step with a calendar; the two above are completed in the first
 * step.
 */
const MONTHLY_SPECIFIC_DATE = 'MONTHLY_SPECIFIC_DATE';

/** Lets the customer choose how often a transfer repeats and when it starts. */
@Component({
  selector: 'tmq-transfer-interval-selection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DateOnlyPipe,
    IonRadioGroup,
    KitButton,
    KitCalendar,
    KitCard,
    KitFooter,
    KitIcon,
    KitOption,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './transfer-interval-selection.component.html',
})
export class TransferIntervalSelectionComponent implements OnInit {
  protected readonly typeKey = intervalTypeKey;
  protected readonly optionKey = intervalOptionKey;
  private readonly modal = inject(ModalRef);
  protected readonly TransferIntervalStep = TransferIntervalStep;

  readonly intervalTypes = input.required<readonly TransferIntervalType[]>();
  /** The customer's previous choice, like the next two inputs. */
  readonly selectedIntervalType = input.required<TransferIntervalType>();
  readonly selectedIntervalOption = input<TransferIntervalOption>();
  readonly startDate = input<WireDateMilli>();
  readonly disabledDates = input<readonly WireDateMilli[]>([]);
  /** Called with the choice, before the drawer closes. */
  readonly onWillClose = input.required<(selection: TransferIntervalSelection) => void>();

  protected readonly currentStep = signal(TransferIntervalStep.IntervalOptions);
  protected readonly type = signal<TransferIntervalType | undefined>(undefined);
  protected readonly option = signal<TransferIntervalOption | undefined>(undefined);
  protected readonly selectedDate = signal<Day | undefined>(undefined);

  /**
   * The moment sent with the type wins over the device's clock. Its day is taken in Copenhagen:
   * 22:30 UTC on 1 June is already 2 June there.
   */
  protected readonly todayDate = computed(() => {
    const today = this.type()?.calendarOptions?.today;
    return toDay(today ? fromWireDateMilli(today) : new Date(), 'copenhagen');
  });
  protected readonly maxDate = computed(() => dayOf(this.type()?.calendarOptions?.maxDate));
  protected readonly isBankDay = computed(() => bankDays(this.disabledDates()));

  /** True if the bank offers a list of start dates instead of a calendar. */
  protected readonly renderIntervalOptions = computed(() =>
    [FIRST_BANK_DAY_IN_MONTH, LAST_BANK_DAY_IN_MONTH].includes(this.type()?.id ?? ''),
  );
  protected readonly renderPreviousButton = computed(() => this.currentStep() === TransferIntervalStep.SpecificDate);
  /**
   * Next and OK exclude each other: MONTHLY_SPECIFIC_DATE shows Next in the first step, then
   * Previous and OK in the second.
   */
  protected readonly renderNextButton = computed(
    () => !this.renderPreviousButton() && this.type()?.id === MONTHLY_SPECIFIC_DATE,
  );
  protected readonly renderOKButton = computed(() => this.renderIntervalOptions() || this.renderPreviousButton());

  ngOnInit(): void {
    // Required inputs can't be read while the fields are initialised, so the signals are filled
    // here.
    const type = this.selectedIntervalType();
    const option = this.selectedIntervalOption() ?? type.intervalOptions?.at(0);
    this.type.set(type);
    this.option.set(option);
    // An earlier start date is kept only for a type with calendar options. Otherwise the date
    // comes from the option, so that the two can't disagree.
    this.selectedDate.set(
      dayOf((type.calendarOptions && this.startDate()) ?? firstDateOf(type, option, this.disabledDates())),
    );
  }

  protected onSelectIntervalType(type: TransferIntervalType): void {
    // The first option is preselected. A type without options gives undefined, which makes
    // firstDateOf use the calendar's proposal. The startDate input is ignored here, as it was
    // chosen for the earlier type.
    const option = type.intervalOptions?.at(0);
    this.type.set(type);
    this.option.set(option);
    this.selectedDate.set(dayOf(firstDateOf(type, option, this.disabledDates())));
  }

  protected onSelectIntervalOption(option: TransferIntervalOption): void {
    this.option.set(option);
    this.selectedDate.set(dayOf(option.initialTransferDate));
  }

  protected onPreviousStep(): void {
    this.currentStep.set(TransferIntervalStep.IntervalOptions);
  }

  protected onNextStep(): void {
    this.currentStep.set(TransferIntervalStep.SpecificDate);
  }

  protected onOkPressed(): void {
    const [selectedIntervalType, day] = [this.type(), this.selectedDate()];
    // Without a date the drawer stays open. That happens if the proposed day is no bank day and
    // the customer hasn't picked another.
    if (!selectedIntervalType || !day) return;
    const startDate = toStartDate(day);
    this.onWillClose()({ selectedIntervalType, startDate, selectedIntervalOption: this.option() });
    void this.modal.close();
  }
}

/**
 * The date that the bank proposes for the first transfer. In the calendar it is the current moment, so the day is that
 * in Copenhagen. If the bank is closed on it, the customer has to choose a date.
 */
export function firstDateOf(
  { calendarOptions }: TransferIntervalType,
  option: TransferIntervalOption | undefined,
  disabledDates: readonly WireDateMilli[],
): WireDateMilli | undefined {
  if (option) return option.initialTransferDate;
  const proposed = calendarOptions?.selectedDate;
  const day = proposed && toDay(fromWireDateMilli(proposed), 'copenhagen');
  // For example, 22:30 UTC on Monday 1 June 2026 becomes Tuesday 2 June, and is returned as that
  // day in UTC unless it is disabled. A Saturday gives undefined.
  return day && bankDays(disabledDates)(day) ? toStartDate(day) : undefined;
}

function bankDays(disabledDates: readonly WireDateMilli[]): (day: Day) => boolean {
  const holidays = new Set(disabledDates.map(dayOf));
  return (day) => !isWeekend(day) && !holidays.has(day);
}

/**
 * The inverse of dayOf. Both must use UTC: midnight in Copenhagen, read as UTC, would be the day
 * before.
 */
const toStartDate = (day: Day) => toWireDateMilli(toDate(day, 'utc'));

function dayOf(date: WireDateMilli | undefined): Day | undefined {
  return date && toDay(fromWireDateMilli(date), 'utc');
}

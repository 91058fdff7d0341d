/*
 * Lets the customer choose a period and places an order for a performance report of one custody
 * account. The possible periods come with the reportInformation input, are translated in the
 * constructor and fill the periods signal, from which the preselected period follows. On submit,
 * the choice becomes an order that goes through Orders, and its result ends in a message alert, an
 * outcome or a toast.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFooter,
  KitIcon,
  KitLoadingOverlay,
  KitOption,
  KitOutcome,
  KitTitle,
  Overlays,
} from '@tx-q7700/kit';
import { map, switchMap } from 'rxjs';
import { showMessageAlert, ToastHelperService } from '../../shell';
import { type DateRange, DateRangeSelectorComponent, ReportPeriod } from '../../kit';
import { CustodyAccountsService, type InvestmentAccountNumber, type PerformanceReportInformation } from '../../gateway';

/**
 * The Record type makes the compiler ask for a text key when a value is added to ReportPeriod.
 */
const PERIODS: Readonly<Record<ReportPeriod, string>> = {
  [ReportPeriod.ThisYear]: 'investment.performance-report.period-selector.periods.this_year',
  [ReportPeriod.LastYear]: 'investment.performance-report.period-selector.periods.last_year',
  [ReportPeriod.Custom]: 'investment.performance-report.period-selector.periods.custom',
};
/**
 * Outcomes of an order other than 'refused' are used as keys of this table. The cast in
 * generatePerformanceReport hides a missing key from the compiler, so a new outcome needs an entry
 * here.
 */
const OUTCOMES = {
  done: {
    title: 'investment.performance-report.receipt.title',
    message: 'investment.performance-report.receipt.message',
  },
  unknown: {
    title: 'investment.performance-report.unknown.title',
    message: 'investment.performance-report.unknown.message',
  },
};

interface Period {
  value: ReportPeriod;
  text: string;
}

/** Orders a report about the returns of a custody account, for a period that the customer chooses. */
@Component({
  selector: 'cx3-performance-report-period-selector',
  imports: [
    DateRangeSelectorComponent,
    IonRadioGroup,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitLoadingOverlay,
    KitOption,
    KitOutcome,
    KitTitle,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './performance-report-period-selector.component.html',
  styles: `
    .choice {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
    /* Hidden, but still takes up space, so that the height of the dialogue doesn't change. */
    .is-out-of-use {
      visibility: hidden;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceReportPeriodSelectorComponent {
  private readonly accounts = inject(CustodyAccountsService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  readonly reportInformation = input.required<PerformanceReportInformation>();
  readonly accountNumber = input.required<InvestmentAccountNumber>();

  protected readonly periods = signal<readonly Period[]>([]);
  /**
   * Starts with the first period and returns to it when the list is set again. If the customer has
   * picked Custom and a new list begins with ThisYear, ThisYear is selected. An empty list gives
   * undefined.
   */
  protected readonly selectedPeriod = linkedSignal(() => this.periods()[0]?.value);
  /**
   * The custom range starts as the whole span from the report information. The customer can change
   * it, but new report information resets it.
   */
  protected readonly selectedCustomPeriod = linkedSignal<DateRange>(() => {
    const { startDate, endDate } = this.reportInformation();
    return { from: new Date(startDate.epochMilli), to: new Date(endDate.epochMilli) };
  });
  protected readonly outcomes = OUTCOMES;
  protected readonly loading = signal(false);
  protected readonly outcome = signal<keyof typeof OUTCOMES | undefined>(undefined);

  protected readonly showDateRangeSelector = computed(() => this.selectedPeriod() === ReportPeriod.Custom);
  protected readonly validPeriodSelection = computed(() => {
    switch (this.selectedPeriod()) {
      case ReportPeriod.ThisYear:
      case ReportPeriod.LastYear:
        return true;
      case ReportPeriod.Custom: {
        const { from, to } = this.selectedCustomPeriod();
        // Both ends are needed, and the end must be later than the start. Dates are compared by
        // their time in milliseconds, so two equal dates are not valid.
        return !!from && !!to && to > from;
      }
      default:
        return false;
    }
  });

  constructor() {
    // A required input can't be read yet while the constructor runs. toObservable reads it later,
    // in an effect, and switchMap drops a translation that is still pending when newer information
    // arrives.
    toObservable(this.reportInformation)
      .pipe(
        switchMap(({ possiblePeriods }) => {
          const keyOf = (value: ReportPeriod) => PERIODS[value];
          // An empty array emits nothing, so the periods stay empty at the start and no period is
          // selected.
          if (possiblePeriods.length === 0) return [];
          return this.translate
            .get(possiblePeriods.map(keyOf))
            .pipe(
              map((texts: Record<string, string>) =>
                possiblePeriods.map((value) => ({ value, text: texts[keyOf(value)]! })),
              ),
            );
        }),
        takeUntilDestroyed(),
      )
      .subscribe((periods) => this.periods.set(periods));
  }

  protected async generatePerformanceReport(): Promise<void> {
    const period = this.selectedPeriod();
    // Without any possible period nothing is selected, and no order is placed.
    if (!period) return;
    // For periods other than Custom both ends are undefined and are sent as 0, so the period
    // itself has to tell the range. A custom start of 1 January 2024, 00:00 UTC is sent as
    // 1704067200000.
    const { from, to } = period === ReportPeriod.Custom ? this.selectedCustomPeriod() : {};
    const accountNumber = this.accountNumber();
    const order = { accountNumber, period, startDate: from?.getTime() ?? 0, endDate: to?.getTime() ?? 0 };
    const name = this.translate.instant('investment.performance-report.order-name') as string;
    this.loading.set(true);
    const { outcome, answer, wasShownElsewhere } = await this.orders.place(
      { name, about: `report ${accountNumber.publicId}`, change: order },
      ({ send }) => send(this.accounts.generatePerformanceReport(order)),
    );
    this.loading.set(false);
    // The order of these cases matters. A message in the answer comes first, and then no outcome
    // is set, even for a successful order. Otherwise an outcome other than 'refused' is kept for
    // display. A refusal gives a toast unless it was already shown elsewhere, so that the customer
    // isn't told twice.
    if (answer?.message) showMessageAlert(this.translate, this.overlays, answer.message).subscribe();
    else if (outcome !== 'refused') this.outcome.set(outcome as keyof typeof OUTCOMES);
    else if (!wasShownElsewhere) this.toasts.showToast('investment.performance-report.error-message');
  }
}

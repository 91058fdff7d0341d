/*
 * Loads the customer's savings into the store and derives from them what the overview page shows.
 * Requests go out as actions, and the answer or the error comes back through the store's signals,
 * so load() returns nothing. The computed values below all read the same answer and treat a
 * missing one as having no schemes and no report. Buttons lead on to the modal for a new report or
 * to pages of the host app.
 */
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  BANK_INFO_API,
  DateOnlyPipe,
  IfFeatureEnabledDirective,
  MicroFrontendDirective,
  NAVIGATE_API,
} from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitIcon, KitItem, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { PensionSavingsActions, selectPensionSavings, selectPensionSavingsError } from '../data';
import { anySavingIsBeingPaidOut } from '../shared/any-saving-is-being-paid-out';
import { ErrorDisplayComponent } from '../shared/error-display.component';
import { PensionCardComponent } from '../shared/pension-card.component';
import { PensionDateUtils } from '../shared/pension-date-utils';
import { PensionTrackingService } from '../shared/pension-tracking.service';
import { PensionsInfoModalService } from '../shared/pensions-info-modal.service';
import { PensionsInfoReminderCardComponent } from '../shared/pensions-info-reminder-card.component';
import { HealthDeclarationsComponent } from './health-declarations.component';
import { OverviewLinksComponent } from './overview-links.component';
import { PensionAccordionComponent } from './pension-accordion.component';
import { PensionTotalComponent } from './pension-total.component';
import { YourPensionComponent } from './your-pension.component';

/** The first page: the customer's pension schemes, their sum, and the date of his report. */
@Component({
  selector: 'pension-savings-overview',
  imports: [
    DateOnlyPipe,
    ErrorDisplayComponent,
    HealthDeclarationsComponent,
    IfFeatureEnabledDirective,
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitItem,
    KitPage,
    KitPlaceholder,
    MicroFrontendDirective,
    OverviewLinksComponent,
    PensionAccordionComponent,
    PensionCardComponent,
    PensionsInfoReminderCardComponent,
    PensionTotalComponent,
    TranslatePipe,
    YourPensionComponent,
  ],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  styles: `
    .report-date {
      margin: 0;
    }
  `,
  templateUrl: './pension-savings-overview.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionSavingsOverviewComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly pensionsInfoModal = inject(PensionsInfoModalService);
  private readonly store = inject(Store);
  private readonly tracking = inject(PensionTrackingService);

  protected readonly pensionSavingsResponse = this.store.selectSignal(selectPensionSavings);
  protected readonly hasError = this.store.selectSignal(selectPensionSavingsError);
  /**
   * Read once when the component is created, and compared with the exact spelling of the name.
   */
  protected readonly isKelvoraBank = this.apis.getApiSync(BANK_INFO_API).getBankName() === 'Kelvora Bank';

  /**
   * False both while no answer has arrived and when the answer has an empty list. Code that must
   * tell these apart has to look at pensionSavingsResponse itself.
   */
  protected readonly hasSchemes = computed(() => !!this.pensionSavingsResponse()?.savings.length);
  protected readonly anySavingIsBeingPaidOut = computed(() =>
    anySavingIsBeingPaidOut(this.pensionSavingsResponse()?.savings ?? []),
  );
  /**
   * A missing date counts as not recent. A report that is exactly 90 days old is still recent, one
   * of 91 days isn't.
   */
  protected readonly hasRecentReport = computed(() => {
    const reportDate = this.pensionSavingsResponse()?.reportDate;
    return !!reportDate && !PensionDateUtils.isMoreThan90DaysAgo(reportDate);
  });
  /**
   * Needs a report date of any age, unlike hasRecentReport: an old report is enough here.
   */
  protected readonly showsBrandNavigation = computed(
    () => this.isKelvoraBank && !this.anySavingIsBeingPaidOut() && !!this.pensionSavingsResponse()?.reportDate,
  );

  constructor() {
    // The callback can run more than once, since the list is loaded again when the customer
    // returns to the page.
    loadInView(() => this.load());
    this.store
      .select(selectPensionSavings)
      .pipe(takeUntilDestroyed())
      .subscribe((answer) => {
        // The store emits its present value on subscribing, which is undefined before the first
        // answer, hence the check. Each later answer that replaces the old one is reported again,
        // so the event counts answers rather than visits.
        if (answer) this.tracking.trackUserAction({ type: 'prg_pension_savings_user_loaded_page' });
      });
  }

  /**
   * Also serves as the retry after a failure.
   */
  protected load(): void {
    this.store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  }

  /**
   * The argument tells from where the modal was opened. The promise isn't awaited, so nothing in
   * this class depends on whether the customer got a new report.
   */
  protected openPensionsInfoModal(): void {
    void this.pensionsInfoModal.openPensionsInfoModal('page-header-update-pensionsinfo-button');
  }

  protected openRiskInsurance(): void {
    // Reported before the navigation, so that the event goes out even if navigating fails.
    this.tracking.trackUserAction({ type: 'prg_pension_savings_open_risk_insurance' });
    this.apis.getApiSync(NAVIGATE_API).navigateToId('risk-insurance');
  }

  protected openMyFinances(): void {
    this.apis.getApiSync(NAVIGATE_API).navigateToId('total-values');
  }
}

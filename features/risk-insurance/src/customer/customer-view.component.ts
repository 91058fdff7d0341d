/*
 * Loads and shows a customer's insurances in two segments, illness and death, with a way to the
 * settings and to the adviser. Once the application is shown, the page dispatches requests for the
 * insurances, debt, adviser and income; the results come back through store signals. From these it
 * derives whether the pension report is outdated, whether providers failed and which badge the
 * settings button gets. The selected segment is the only state the page keeps itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, APP_INFO_API } from '@tx-q7700/corvelle-sdk';
import {
  BackButtonOverride,
  KitBadge,
  KitButton,
  KitFailed,
  KitIcon,
  KitLoading,
  KitPage,
  KitSegments,
  loadInView,
  Overlays,
  type SegmentItem,
} from '@tx-q7700/kit';
import {
  HttpStatusCode,
  IncomeActions,
  RiskInsuranceActions,
  selectEIncome,
  selectErrorStatus,
  selectIncomeError,
  selectIsShown,
  selectPrimaryCustomer,
} from '../contract';
import { RiskInsuranceDataChecks, RiskInsuranceTelemetryService } from '../data';
import { ErrorDisplayComponent } from '../details';
import { OriginBackButton } from '../start/origin-back-button';
import { RiskInsuranceNavigationService } from '../start/risk-insurance-navigation.service';
import { ContactAdvisorComponent } from './contact-advisor.component';
import { PensionsInfoReminderCardComponent } from './pensions-info-reminder-card.component';
import { PensionsInfoService } from './pensions-info.service';
import { SettingsModalComponent } from './settings/settings-modal.component';
import { DeathTabComponent } from './tabs/death-tab.component';
import { IllnessTabComponent } from './tabs/illness-tab.component';

enum CoverageCategory {
  ILLNESS = 'ILLNESS',
  DEATH = 'DEATH',
}

/** The customer's page about his own insurances. */
@Component({
  selector: 'customer-view',
  imports: [
    ContactAdvisorComponent,
    DeathTabComponent,
    ErrorDisplayComponent,
    IllnessTabComponent,
    KitBadge,
    KitButton,
    KitFailed,
    KitIcon,
    KitLoading,
    KitPage,
    KitSegments,
    PensionsInfoReminderCardComponent,
    TranslatePipe,
  ],
  providers: [{ provide: BackButtonOverride, useClass: OriginBackButton }],
  templateUrl: './customer-view.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerViewComponent {
  private readonly overlays = inject(Overlays);
  private readonly pensionsInfo = inject(PensionsInfoService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(RiskInsuranceTelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly eIncome = this.store.selectSignal(selectEIncome);

  protected readonly status = HttpStatusCode;
  protected readonly category = CoverageCategory;
  /**
   * Fixed for the lifetime of the page, as the role is read once at creation.
   */
  protected readonly isCustomer = inject(ApiAcquisitionService).getApiSync(APP_INFO_API).getRole() === 'customer';
  protected readonly backButtonTarget = inject(RiskInsuranceNavigationService).backButtonTarget;
  /**
   * The order matters: `selectedIndex` counts on illness at 0 and death at 1. The texts are
   * translated once here, so a later change of language doesn't reach them.
   */
  protected readonly segmentItems: readonly SegmentItem[] = [
    { id: CoverageCategory.ILLNESS, text: this.translate.instant('risk-insurance.illness.illness') as string },
    { id: CoverageCategory.DEATH, text: this.translate.instant('risk-insurance.death.death') as string },
  ];

  protected readonly primaryCustomer = this.store.selectSignal(selectPrimaryCustomer);
  protected readonly errorStatus = this.store.selectSignal(selectErrorStatus);
  protected readonly hasIncomeFailed = this.store.selectSignal(selectIncomeError);
  protected readonly selectedCategory = signal<string>(CoverageCategory.ILLNESS);
  /**
   * Any id other than ILLNESS gives 1, so a third segment would need its own case here.
   */
  protected readonly selectedIndex = computed(() => (this.selectedCategory() === CoverageCategory.ILLNESS ? 0 : 1));

  /** True if the report on other pensions is missing or older than 90 days. */
  protected readonly showNoPensionCard = computed(
    () => !RiskInsuranceDataChecks.hasPensionReportNewerThan90Days(this.primaryCustomer()),
  );
  /**
   * False while no customer is loaded, because the optional chain gives undefined. It therefore
   * can't tell "no failures" from "not known yet".
   */
  protected readonly hasFailedProviders = computed(() => !!this.primaryCustomer()?.failedProviders.length);
  /** The most important problem that the customer can solve in the settings. */
  protected readonly settingsBadge = computed(() => {
    // The first match wins, so the order is the ranking. With failed providers and an old report
    // the badge is the red one about the providers, and the report only gets its turn once they
    // are gone.
    if (this.hasFailedProviders())
      return { text: 'risk-insurance.settings.badge.failed-providers', themeColor: 'danger' } as const;
    if (this.showNoPensionCard())
      return { text: 'risk-insurance.settings.badge.old-report', themeColor: 'warning' } as const;
    // If the request for the income failed and no income is known, the badge is left out, since
    // the error is reported by `hasIncomeFailed` instead. If the customer has typed an income,
    // that flag is false even after a failed request, and the tax authority's data is still
    // checked.
    if (!this.hasIncomeFailed() && !RiskInsuranceDataChecks.isValidEIncome(this.eIncome()))
      return { text: 'risk-insurance.settings.badge.e-income', themeColor: 'primary' } as const;
    return undefined;
  });

  constructor() {
    // The requests depend on the shown state, so a page created inside a hidden container
    // dispatches nothing from this callback until that state is true.
    loadInView(this.store.selectSignal(selectIsShown), (isShown) => {
      if (isShown) this.load();
    });
  }

  /**
   * Insurances and income are separate steps, so that either can be requested again without
   * repeating the other.
   */
  protected load(): void {
    this.loadInsurances();
    this.loadIncome();
  }

  protected loadInsurances(): void {
    // The three requests are independent: each is dispatched at once without waiting for a result,
    // and debt and adviser keep error flags of their own in the store.
    this.store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
    this.store.dispatch(RiskInsuranceActions.debtRequest());
    this.store.dispatch(RiskInsuranceActions.advisorRequest());
  }

  protected loadIncome(): void {
    this.store.dispatch(IncomeActions.eIncomeRequest({}));
  }

  protected onSegmentSelect({ id }: SegmentItem): void {
    // Recorded for each select event, even if the segment is already the selected one.
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_user_switched_segment', segmentId: id });
    this.selectedCategory.set(id);
  }

  protected updatePensionsInfo(): void {
    // The argument names the reason for opening. The result is deliberately not awaited, so
    // nothing on this page waits for the window to close.
    void this.pensionsInfo.openPensionsInfoModal('failed-providers');
  }

  protected openSettingsModal(): void {
    this.overlays.showModal({ component: SettingsModalComponent, flavor: 'modal', size: 'full-height' });
  }
}

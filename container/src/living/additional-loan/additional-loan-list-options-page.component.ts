import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitEmptyState,
  KitFailed,
  KitLoadingOverlay,
  KitPage,
  KitPlaceholder,
  KitSectionHeader,
  KitSlides,
  Overlays,
} from '@tx-q7700/kit';
import { filter, firstValueFrom, switchMap } from 'rxjs';
import { RoutingFallbackService } from '../../core';
import { LivingOutOfHoursComponent } from '../base/inputs/living-out-of-hours.component';
import { SpinnerWithLoopingTextsComponent } from '../base/inputs/spinner-with-looping-texts.component';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import type { FilterConfiguration } from '../loan-options/contract';
import { FilterConfigurationFacade } from '../loan-options/filter-configuration.facade';
import { LoanOptionsFilterDrawerComponent } from '../loan-options/loan-options-filter-drawer.component';
import { LivingSiteActions } from '../site/contract';
import { LoansKeyFiguresFacade } from '../site/loans-key-figures.facade';
import { ACCOUNT_LOAN, AdditionalLoanAgreementComponent } from './additional-loan-agreement.component';
import { AdditionalLoanOptionCardComponent } from './additional-loan-option-card.component';
import { AdditionalLoanFacade } from './additional-loan.facade';
import type { AdditionalLoanOption, StartAdditionalLoanRequest } from './contract';
import { CtaSuccessComponent } from './cta-success.component';
import { LoanAmountComponent } from './loan-amount.component';

export const ETemplateState = {
  BASE_CONTENT: 'BASE_CONTENT',
  SUCCESS: 'SUCCESS',
  ERROR_ADDITIONAL_LOAN: 'ERROR_ADDITIONAL_LOAN',
  ERROR_ADDITIONAL_LOAN_ORDER: 'ERROR_ADDITIONAL_LOAN_ORDER',
  OUT_OF_HOURS: 'OUT_OF_HOURS',
} as const;
export type ETemplateState = keyof typeof ETemplateState;

const LOADING_KEYS = [
  'newLoanListOptions_loading_start',
  'newLoanListOptions_loading_prices',
  'newLoanListOptions_loading_end',
];

/** Another loan on a home: from its amount to the order. */
@Component({
  selector: 'qzl-additional-loan-list-options',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AdditionalLoanOptionCardComponent,
    CtaSuccessComponent,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitLoadingOverlay,
    KitPage,
    KitPlaceholder,
    KitSectionHeader,
    KitSlides,
    LivingOutOfHoursComponent,
    LivingTelemetryClickDirective,
    LoanAmountComponent,
    SpinnerWithLoopingTextsComponent,
    TranslatePipe,
  ],
  templateUrl: './additional-loan-list-options-page.component.html',
})
export class AdditionalLoanListOptionsPageComponent {
  private readonly accounts = inject(SettlementAccountsFacade);
  private readonly facade = inject(AdditionalLoanFacade);
  private readonly filters = inject(FilterConfigurationFacade);
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  protected readonly sitePath = `${inject(RoutingFallbackService).fallbackBase}/living/site`;
  private readonly propertyNo = inject(ActivatedRoute).snapshot.queryParamMap.get('propertyNo') ?? '';

  protected readonly slideOptions = { 0: 1.08, 768: 2 };
  protected readonly showCarouselNavigation = true;
  protected readonly selectedSlideIndex = signal(0);

  protected readonly address = toSignal(this.keyFigures.getHomeByPropertyNo$(this.propertyNo));
  private readonly keyFiguresState = toSignal(this.keyFigures.keyFiguresBehaviours$);
  private readonly hasNoKeyFigures = toSignal(this.keyFigures.isEmpty$);
  protected readonly hasNoAddress = computed(() => {
    const { loading, error } = this.keyFiguresState() ?? {};
    return !loading && (!!error || !this.hasNoKeyFigures());
  });

  protected readonly isLoading = toSignal(this.facade.isLoading$);
  protected readonly loadingTexts = signal(LOADING_KEYS.map((key) => this.translate.instant(key) as string));
  private readonly calculated = toSignal(this.facade.options$);
  /** The customer is typing another amount than the one that was calculated. */
  private readonly isOutdated = signal(false);
  protected readonly options = computed(() => (this.isOutdated() ? undefined : this.calculated()));
  protected readonly filterProps = toSignal(this.facade.filterComponentProps$);

  protected readonly settlementAccountsIsEmptyOrHasError = toSignal(
    this.accounts.settlementAccountsIsEmptyOrHasError$,
    {
      initialValue: false,
    },
  );
  private readonly account = toSignal(this.accounts.selectedSettlementAccount$);
  private readonly externalAccount = toSignal(this.facade.additionalLoanExternalAccountInput$);
  protected readonly selectedAccountName = computed(() => {
    if (!this.settlementAccountsIsEmptyOrHasError()) return this.account()?.name ?? '';
    const { regNo, accountNo } = this.externalAccount() ?? {};
    return regNo ? `${regNo} ${accountNo}` : '';
  });

  private readonly isStarting = toSignal(this.facade.automationStatusIsLoading$);
  private readonly isPending = toSignal(this.facade.loanOrderIsPending$);
  protected readonly isOrdering = computed(() => !!this.isStarting() || !!this.isPending());

  private readonly isOrdered = toSignal(this.facade.additionalLoanOrderSuccess$);
  private readonly orderPropertyNo = toSignal(this.facade.orderPropertyNo$);
  private readonly isOutOfHours = toSignal(this.facade.outOfHours$);
  private readonly orderError = toSignal(this.facade.errorAdditionalLoanOrder$);
  protected readonly isOrderUnanswered = toSignal(this.facade.isOrderUnanswered$);
  private readonly error = toSignal(this.facade.errorAdditionalLoan$);
  protected readonly templateState = computed((): ETemplateState => {
    if (this.isOrdered() && this.orderPropertyNo() === this.propertyNo) return 'SUCCESS';
    if (this.isOutOfHours()) return 'OUT_OF_HOURS';
    if (this.orderError()) return 'ERROR_ADDITIONAL_LOAN_ORDER';
    return this.error() ? 'ERROR_ADDITIONAL_LOAN' : 'BASE_CONTENT';
  });

  constructor() {
    this.facade.clearState();
  }

  /** What was calculated or ordered before may be about another home. */
  protected onPageEnter(): void {
    this.facade.clearState();
    this.facade.loadDisbursementDates();
    this.filters.loadAdditionalLoanFilterConfiguration();
    this.accounts.loadSettlementAccounts();
    this.keyFigures.dispatch(LivingSiteActions.newLoanListOptionsLoad());
  }

  protected onPageLeave(): void {
    this.facade.cancelAdditionalLoanListOptions();
    this.facade.clearStartOrder();
    this.facade.markOrderAsSeen(this.propertyNo);
  }

  protected loadAddress(): void {
    this.keyFigures.dispatch(LivingSiteActions.loansKeyFiguresLoad());
  }

  protected getNewLoanOptions(amount: number): void {
    this.isOutdated.set(false);
    this.selectedSlideIndex.set(0);
    this.facade.loadAdditionalLoanListOptions(amount, this.propertyNo);
  }

  protected forgetOptions(): void {
    if (this.isOutdated()) return;
    this.isOutdated.set(true);
    this.facade.cancelAdditionalLoanListOptions();
  }

  protected async openFilterDrawer(): Promise<void> {
    const filterConfig = await this.overlays.showModal<FilterConfiguration>({
      flavor: 'drawer',
      component: LoanOptionsFilterDrawerComponent,
      componentProps: this.filterProps(),
    }).closed;
    if (!filterConfig) return;
    this.selectedSlideIndex.set(0);
    this.facade.additionalLoanUpdateFilterConfig(filterConfig, false);
  }

  protected getDataFromActiveSlide(index: number): void {
    this.selectedSlideIndex.set(index);
  }

  /** The bank first looks at the option; the customer orders it once he has read what he gets. */
  protected async loanOptionClicked(option: AdditionalLoanOption): Promise<void> {
    if (this.isOrdering()) return;
    const request = this.requestOf(option);
    const selectedAccountDisplayName = this.selectedAccountName(); // of the account in the request
    this.facade.additionalLoanStartOrder(request);
    const started = await firstValueFrom(
      this.facade.automationStatusIsLoading$.pipe(
        filter((isLoading) => !isLoading),
        switchMap(() => this.facade.startedOrder$),
      ),
    );
    if (!started) return; // it has failed, or the customer has left

    const isApproved = await this.overlays.showModal<boolean>({
      component: AdditionalLoanAgreementComponent,
      componentProps: { option, selectedAccountDisplayName },
    }).closed;
    if (isApproved) this.facade.orderAdditionalLoan({ ...request, orderId: started.orderId });
    else this.facade.clearStartOrder();
  }

  private requestOf({ optionId, newLoan }: AdditionalLoanOption): StartAdditionalLoanRequest {
    const { propertyNo } = this;
    if (newLoan?.loanType === ACCOUNT_LOAN) return { propertyNo, optionId };
    return this.settlementAccountsIsEmptyOrHasError()
      ? { propertyNo, optionId, externalAccount: this.externalAccount() }
      : { propertyNo, optionId, settlementAccountId: this.account()?.id };
  }
}

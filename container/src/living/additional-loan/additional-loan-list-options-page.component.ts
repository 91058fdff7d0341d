import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitEmptyState,
  KitFailed,
  KitLoadingOverlay,
  KitOutcome,
  KitPage,
  KitPlaceholder,
  KitSectionHeader,
  KitSlides,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { filter, firstValueFrom, switchMap } from 'rxjs';
import { ifComplete, isUnanswered } from '../base/contract';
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
import { type AdditionalLoanOption, selectAdditionalLoan, type StartAdditionalLoanRequest } from './contract';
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

const LOADING_KEYS = ['newLoanListOptions_loading_start', 'newLoanListOptions_loading_end'];

/** Page for borrowing more on a home: the customer enters an amount, compares the loans and orders one. */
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
    KitOutcome,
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
  private readonly route = inject(ActivatedRoute);
  private readonly query = toSignal(this.route.queryParamMap, { initialValue: this.route.snapshot.queryParamMap });
  private readonly propertyNo = computed(() => this.query().get('propertyNo') ?? '');

  protected readonly slideOptions = { 0: 1.08, 768: 2 };
  protected readonly showCarouselNavigation = true;
  protected readonly selectedSlideIndex = signal(0);

  private readonly homes = toSignal(this.keyFigures.homes$, { initialValue: [] });
  protected readonly address = computed(() => this.homes().find((home) => home.propertyNo === this.propertyNo()));
  private readonly keyFiguresState = toSignal(this.keyFigures.keyFiguresBehaviours$);
  private readonly hasNoKeyFigures = toSignal(this.keyFigures.isEmpty$);
  protected readonly hasNoAddress = computed(() => {
    const { loading, error } = this.keyFiguresState() ?? {};
    return !loading && (!!error || !this.hasNoKeyFigures());
  });

  protected readonly isLoading = toSignal(this.facade.isLoading$);
  protected readonly loadingTexts = LOADING_KEYS;
  private readonly calculated = toSignal(this.facade.options$);
  /** True while the customer is typing a new amount: the calculated loans no longer match it. */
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
    const typed = this.externalAccount();
    if (typed) return `${typed.regNo} ${typed.accountNo}`;
    return this.settlementAccountsIsEmptyOrHasError() ? '' : (this.account()?.name ?? '');
  });

  private readonly isStarting = toSignal(this.facade.automationStatusIsLoading$);
  private readonly isPending = toSignal(this.facade.loanOrderIsPending$);
  protected readonly isOrdering = computed(() => !!this.isStarting() || !!this.isPending());

  private readonly state = inject(Store).selectSignal(selectAdditionalLoan);
  /** The amount that the customer wants to borrow on this home; 0 if he hasn't entered one. */
  protected readonly amount = computed(() => {
    const { propertyNo, amount = 0 } = this.state() ?? {};
    return propertyNo === this.propertyNo() ? amount : 0;
  });
  /** The state of the last order, if it was for this home. */
  private readonly order = computed(() => {
    const state = this.state();
    return state?.orderPropertyNo === this.propertyNo() ? state.orderBehaviours : undefined;
  });
  /** The loan that the receipt describes. */
  protected readonly orderedLoan = computed(() =>
    ifComplete(this.state()?.orderedLoan ?? {}, 'shortLoanName', 'expectedAmount', 'payoutDate'),
  );
  /** True if the bank's check before the agreement has failed. Nothing was ordered. */
  protected readonly hasStartFailed = computed(() => !!this.state()?.startOrderBehaviours.error);
  protected readonly isOrderUnanswered = computed(() => !!this.order()?.error && isUnanswered(this.order()?.error));
  protected readonly templateState = computed((): ETemplateState => {
    const { isOrdered, startOrderBehaviours, behaviours } = this.state() ?? {};
    const order = this.order();
    if (order && isOrdered) return 'SUCCESS';
    if ([behaviours, startOrderBehaviours, order].some((each) => each?.outOfHours)) return 'OUT_OF_HOURS';
    if (this.hasStartFailed() || order?.error) return 'ERROR_ADDITIONAL_LOAN_ORDER';
    return behaviours?.error ? 'ERROR_ADDITIONAL_LOAN' : 'BASE_CONTENT';
  });

  /** The `propertyNo` of the home on screen; empty after the customer has left the page. */
  private visited = '';

  constructor() {
    // With the browser's history, the customer can go from one home to another without leaving the page.
    loadInView(this.propertyNo, (propertyNo) => {
      if (!propertyNo) return; // `propertyNo` is empty for a moment when the page opens.
      this.accounts.loadSettlementAccounts();
      this.keyFigures.dispatch(LivingSiteActions.newLoanListOptionsLoad());
      if (propertyNo === this.visited) return;
      this.onPageLeave();
      this.visited = propertyNo;
      // The state may still be about another home.
      this.facade.clearState();
      this.facade.loadDisbursementDates();
      this.filters.loadAdditionalLoanFilterConfiguration();
    });
  }

  protected onPageLeave(): void {
    if (!this.visited) return;
    this.facade.cancelAdditionalLoanListOptions();
    this.facade.clearStartOrder();
    this.facade.markOrderAsSeen(this.visited);
    this.visited = '';
  }

  protected loadAddress(): void {
    this.keyFigures.dispatch(LivingSiteActions.loansKeyFiguresLoad());
  }

  /** Shows the typed amount and the calculated loans again. */
  protected returnToOptions(): void {
    this.facade.clearStartOrder();
  }

  protected getNewLoanOptions(amount: number): void {
    this.isOutdated.set(false);
    this.selectedSlideIndex.set(0);
    this.facade.loadAdditionalLoanListOptions(amount, this.propertyNo());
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

  /** First the bank checks the loan. Then the customer reads the agreement and orders. */
  protected async loanOptionClicked(option: AdditionalLoanOption): Promise<void> {
    if (this.isOrdering()) return;
    const request = this.requestOf(option);
    // Read now, so that the agreement names the account in the request.
    const selectedAccountDisplayName = this.selectedAccountName();
    this.facade.additionalLoanStartOrder(request);
    const started = await firstValueFrom(
      this.facade.automationStatusIsLoading$.pipe(
        filter((isLoading) => !isLoading),
        switchMap(() => this.facade.startedOrder$),
      ),
    );
    if (!started) return; // The check has failed, or the customer has left the page.

    const isApproved = await this.overlays.showModal<boolean>({
      component: AdditionalLoanAgreementComponent,
      componentProps: { option, selectedAccountDisplayName },
    }).willClose;
    if (isApproved) this.facade.orderAdditionalLoan({ ...request, orderId: started.orderId }, option.newLoan);
    else this.facade.clearStartOrder();
  }

  private requestOf(option: AdditionalLoanOption): StartAdditionalLoanRequest {
    const request = { ...option, propertyNo: this.propertyNo() };
    if (option.newLoan?.loanType === ACCOUNT_LOAN) return request;
    const externalAccount = this.externalAccount();
    return externalAccount || this.settlementAccountsIsEmptyOrHasError()
      ? { ...request, externalAccount }
      : { ...request, settlementAccountId: this.account()?.id };
  }
}

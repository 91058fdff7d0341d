/*
 * Takes the customer from the loan in the page's address to its calculated options and on to an
 * order. A new address runs `calculate`, which clears the stores and loads the filter
 * configuration; options, behaviours and receipts come back as signals. `templateState` reduces
 * them to the one view to show. Two fields guard against mixing loans: `visited` is the loan whose
 * calculation was started, and `loan` is the one that the view may show.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitPage,
  KitSectionHeader,
  KitSlides,
  loadInView,
  Overlays,
  type SlidesInView,
} from '@tx-q7700/kit';
import { filter, take } from 'rxjs';
import { ifComplete, isEmptyGuid, loanReceiptSeen, selectOrderInterestReset } from '../base/contract';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import { LivingOutOfHoursComponent } from '../base/inputs/living-out-of-hours.component';
import { SpinnerWithLoopingTextsComponent } from '../base/inputs/spinner-with-looping-texts.component';
import { OrderInterestResetFacade } from '../base/stores/order-interest-reset';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import { AgreementApprovedComponent } from '../refinancing/agreement-approved.component';
import {
  clearRefinancing,
  isRefinancingOf,
  type LoanKey,
  newLoanOf,
  selectRefinancing,
  startAutomationStatus,
} from '../refinancing/contract';
import { InterestResetOptionCardComponent } from '../refinancing/interest-reset-option-card.component';
import { RefinanceOptionCardComponent } from '../refinancing/refinance-option-card.component';
import { RefinancingFacade } from '../refinancing/refinancing.facade';
import { type HomeLoan, LivingSiteActions } from '../site/contract';
import { LoansKeyFiguresFacade } from '../site/loans-key-figures.facade';
import {
  cancelLoanListOptions,
  clearLoanListOptions,
  type FilterConfiguration,
  GenericOptionType,
  type LoanForRefinance,
  type RefinanceOption,
  selectFilters,
  updateLoanListOptionsFilter,
} from './contract';
import { DEFAULT_TERM } from './filter';
import { FilterConfigurationFacade } from './filter-configuration.facade';
import { FilterFlagsComponent } from './filter-flags.component';
import { LoanListOptionsFacade } from './loan-list-options.facade';
import { LoanOptionCompareComponent } from './loan-option-compare.component';
import { LoanOptionsFilterDrawerComponent } from './loan-options-filter-drawer.component';

/**
 * One of these applies at a time. `GREEN`, `YELLOW` and `ORDER_INTEREST_RESET` are receipts for an
 * approved order; the others describe the way to the options or why there are none.
 */
type TemplateState =
  | 'GREEN'
  | 'YELLOW'
  | 'ORDER_INTEREST_RESET'
  | 'BEING_PROCESSED'
  | 'IS_LOADING'
  | 'OUT_OF_HOURS'
  | 'CALC_NOT_SUPPORTED'
  | 'CALCULATION_ERROR'
  | 'OPTIONS';

/** Page with the options to change a loan, each compared with the present loan. */
@Component({
  selector: 'qzl-loan-list-options-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AgreementApprovedComponent,
    FilterFlagsComponent,
    InterestResetOptionCardComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitSectionHeader,
    KitSlides,
    LivingItemComponent,
    LivingOutOfHoursComponent,
    LivingTelemetryClickDirective,
    LoanOptionCompareComponent,
    RefinanceOptionCardComponent,
    SpinnerWithLoopingTextsComponent,
    TranslatePipe,
  ],
  templateUrl: './loan-list-options-page.component.html',
  styles: `
    /* Limits the width, so that a name and its value stay close to each other. */
    kit-card {
      max-width: 720px;
    }
    .head {
      display: grid;
      gap: var(--kit-space-xs);
    }
    /* Shows the buttons above the slides, because the cards are tall. */
    kit-slides {
      display: flex;
      flex-direction: column-reverse;
      gap: var(--kit-space-s);
    }
  `,
})
export class LoanListOptionsPageComponent {
  private readonly accounts = inject(SettlementAccountsFacade);
  private readonly facade = inject(LoanListOptionsFacade);
  private readonly filters = inject(FilterConfigurationFacade);
  private readonly order = inject(OrderInterestResetFacade);
  private readonly overlays = inject(Overlays);
  private readonly refinancing = inject(RefinancingFacade);

  protected readonly genericOptionType = GenericOptionType;
  /** Slides per window width: one option and the edge of the next one. */
  protected readonly slideOptions: SlidesInView = { 0: 1.1, 768: 1.4 };
  protected readonly showCarouselNavigation = true;

  private readonly store = inject(Store);
  private readonly route = inject(ActivatedRoute);
  /**
   * The snapshot supplies the first value, so that `address` has the parameters from the start.
   */
  private readonly query = toSignal(this.route.queryParamMap, { initialValue: this.route.snapshot.queryParamMap });
  /** With the browser's history, the customer can go from one loan to another without leaving the page. */
  private readonly address = computed(
    (): LoanKey => {
      // A missing parameter becomes an empty string. While both values stay equal, `equal` keeps
      // the old object, and the comparisons with `visited` by identity rely on that: a new object
      // for the same loan would start a new calculation.
      const [propertyNo, documentId] = ['propertyNo', 'documentId'].map((name) => this.query().get(name) ?? '');
      return { propertyNo, documentId };
    },
    { equal: (one, other) => one.propertyNo === other.propertyNo && one.documentId === other.documentId },
  );
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly homes = toSignal(this.keyFigures.homes$, { initialValue: [] });
  private readonly isLoadingHomes = toSignal(this.keyFigures.isLoading$);

  protected readonly options = toSignal(this.facade.loanListOptions$, { initialValue: [] });
  protected readonly loanForRefinance = signal<LoanForRefinance | undefined>(undefined);
  private readonly filterState = this.store.selectSignal(selectFilters);
  protected readonly filterProps = toSignal(this.facade.loanListOptionsFilterComponentProps$);
  /**
   * `requireSync` throws if the facade has no value at once. In return the signal is never
   * undefined, and `templateState` can take it apart without a check.
   */
  private readonly behaviours = toSignal(this.facade.loanListOptionsBehaviours$, { requireSync: true });
  private readonly isNotSupported = toSignal(this.facade.calculationNotSupported$);
  protected readonly noContent = computed(() => this.behaviours().noContent === true);

  protected readonly settlementAccountsIsEmptyOrHasError = toSignal(this.accounts.settlementAccountsIsEmptyOrHasError$);
  protected readonly selectedSettlementAccountName = toSignal(this.accounts.selectedSettlementAccountName$);
  private readonly settlementAccount = toSignal(this.accounts.selectedSettlementAccount$);

  private readonly automationStatus = toSignal(this.refinancing.automationStatus$);
  private readonly isApproved = toSignal(this.refinancing.agreementApproved$);
  private readonly refinancingState = this.store.selectSignal(selectRefinancing);
  private readonly isRefinancing = toSignal(this.refinancing.refinanceLoading$);
  private readonly isOrdered = toSignal(this.order.orderInterestResetAgreementApproved$);
  private readonly orderState = this.store.selectSignal(selectOrderInterestReset);
  private readonly isResettingInterest = toSignal(this.order.orderInterestResetLoading$);

  /** When the options change, show the first one. */
  protected readonly selectedSlideIndex = linkedSignal({ source: this.options, computation: () => 0 });
  /**
   * An option is either an interest reset or a refinancing, and this gives whichever is present.
   * An empty list gives undefined.
   */
  protected readonly selectedOption = computed(() => {
    const option = this.options().at(this.selectedSlideIndex());
    return option?.interestResetOption ?? option?.refinanceOption;
  });

  /** The loan on screen. Undefined while the store may still contain another loan. */
  protected readonly loan = signal<LoanKey | undefined>(undefined);
  /** The loan that the page has started to calculate; undefined after the customer has left the page. */
  private visited?: LoanKey;
  /**
   * True for an order of any loan, not only the one on screen; `loadingTexts` tells the two cases
   * apart.
   */
  private readonly isOrdering = computed(() => !!this.isRefinancing() || !!this.isResettingInterest());

  /**
   * Undefined until the list of homes contains the loan, and until then `isBeingProcessed` is
   * false.
   */
  private readonly presentLoan = computed(() => this.find(this.loan()));
  /**
   * The customer can open this page by its address while the loan is being changed: then he must not order another
   * change.
   */
  private readonly isBeingProcessed = computed(
    () => !isEmptyGuid(this.loan()?.documentId) && !!this.presentLoan()?.beingProcessed,
  );

  // The loans that the receipts describe.
  protected readonly newLoan = computed(() =>
    ifComplete(newLoanOf(this.refinancingState() ?? {}), 'shortLoanName', 'principal', 'payoutDate'),
  );
  /**
   * The date from the order is spread last, so that it replaces the one in the list of homes.
   */
  protected readonly changedLoan = computed(() => {
    const { nextRateFixingDate } = this.orderState() ?? {};
    return ifComplete(
      { ...this.presentLoan(), nextRateFixingDate },
      'shortName',
      'outstandingDebt',
      'nextRateFixingDate',
    );
  });

  /**
   * The order of the checks is the rule. A running order hides everything else. The receipts come
   * before `BEING_PROCESSED`, because the loan just ordered can be marked as being processed too,
   * and its receipt would then not appear.
   */
  protected readonly templateState = computed((): TemplateState => {
    const { loading, error, outOfHours } = this.behaviours();
    const loan = this.loan();
    if (!loan || this.isOrdering()) return 'IS_LOADING';
    // The receipt is only shown for the loan that was ordered.
    if (this.isApproved() && isRefinancingOf(this.refinancingState(), loan))
      return this.automationStatus() === 'GREEN' ? 'GREEN' : 'YELLOW';
    // As with refinancing, an approved order for another document does not count here.
    if (this.isOrdered() && this.orderState()?.documentId === loan.documentId) return 'ORDER_INTEREST_RESET';
    if (this.isBeingProcessed()) return 'BEING_PROCESSED';
    // Without the homes it is not known whether the loan is being processed, so the options wait
    // for them. A reload with homes already in the list does not hide the page.
    if (loading || (this.isLoadingHomes() && !this.homes().length)) return 'IS_LOADING';
    // Comes before the error, so that a calculation with both marks is explained by the opening
    // hours.
    if (outOfHours) return 'OUT_OF_HOURS';
    if (error) return 'CALCULATION_ERROR';
    if (this.isNotSupported()) return 'CALC_NOT_SUPPORTED';
    // A calculation without content also ends here; `noContent` reports that separately.
    return 'OPTIONS';
  });
  protected readonly loadingTexts = computed(() => {
    const loan = this.loan();
    const isOfLoan =
      (!!this.isRefinancing() && !!loan && isRefinancingOf(this.refinancingState(), loan)) ||
      (!!this.isResettingInterest() && this.orderState()?.documentId === loan?.documentId);
    // The text about an order appears only if the running order is for the loan on screen. If the
    // customer has moved on to another loan during the order, he sees the texts of a calculation.
    return isOfLoan ? ['loanListOptions_loading_order'] : ['loanListOptions_loading_1', 'loanListOptions_loading_2'];
  });

  constructor() {
    // Subscribes instead of using `toSignal`, because `calculate` must also be able to write the
    // signal, to remove the previous loan.
    this.facade.loanForRefinance$.pipe(takeUntilDestroyed()).subscribe((loan) => this.loanForRefinance.set(loan));
    loadInView(this.address, (loan) => {
      if (!loan.documentId) return; // `documentId` is empty for a moment when the page opens.
      // Accounts and homes are requested again even if the calculated options are kept.
      this.accounts.loadSettlementAccounts();
      this.keyFigures.dispatch(LivingSiteActions.entry());
      // When the customer comes back from another browser tab, keep the calculated options.
      if (loan !== this.visited) this.calculate(loan);
    });
  }

  /**
   * Reports the receipt as seen while `visited` still has the key, then forgets it. The next visit
   * therefore calculates again, even for the same loan.
   */
  protected onLeave(): void {
    if (this.visited) this.store.dispatch(loanReceiptSeen(this.visited));
    this.visited = undefined;
    // The cancel below ends the loading, and `templateState` could then go on to `OPTIONS` without
    // a finished calculation. Without a loan it stays at `IS_LOADING`. The check must come before
    // the cancel, while the behaviours still say loading.
    if (this.behaviours().loading) this.loan.set(undefined);
    this.facade.dispatch(cancelLoanListOptions());
  }

  /**
   * The index holds until a new list of options arrives, which sets it back to 0.
   */
  protected getDataFromActiveSlide(index: number): void {
    this.selectedSlideIndex.set(index);
  }

  protected async openFilterDrawer(): Promise<void> {
    const componentProps = this.filterProps();
    // There is nothing to edit until the facade has supplied the properties of the filter.
    if (!componentProps) return;
    const filterConfig = await this.overlays.showModal<FilterConfiguration>({
      component: LoanOptionsFilterDrawerComponent,
      flavor: 'drawer',
      componentProps,
    }).closed;
    // The term to use if the filter has none of its own: with a current term of 20 years and no
    // choice by the customer, 20 is sent, and the default only if the current term is missing too.
    const currentTerm = componentProps.currentTerm ?? componentProps.defaultTerm;
    // A drawer that closes without a result changes nothing.
    if (filterConfig) this.facade.dispatch(updateLoanListOptionsFilter({ filterConfig, currentTerm }));
  }

  /** Starts to refinance the loan on screen, with the account on screen. */
  protected handleLoanListOptionClicked(option: RefinanceOption): void {
    const loan = this.loan();
    if (!loan) return;
    // If the accounts are empty or failed to load, no account is sent, even if the store still has
    // a selected one.
    const settlementAccountId = this.settlementAccountsIsEmptyOrHasError() ? undefined : this.settlementAccount()?.id;
    // The key of the loan is spread after the option, so that it wins over fields of the same
    // name.
    const refinanceRequest = { ...option, ...loan, settlementAccountId };
    this.refinancing.dispatch(startAutomationStatus({ refinanceRequest, option }));
  }

  /** Uses the customer's filter. If the filter itself could not be loaded, starts from the beginning. */
  protected calculateAgain(loan: LoanKey): void {
    const { current: filterConfig, behaviours } = this.filterState()?.loanListOptions ?? {};
    if (!filterConfig || behaviours?.error) return this.calculate(loan);
    // The present loan's term stands in for a filter without one.
    const currentTerm = this.loanForRefinance()?.term ?? DEFAULT_TERM;
    this.facade.dispatch(updateLoanListOptionsFilter({ filterConfig, currentTerm }));
  }

  /**
   * The order matters. The previous loan is left first, so that its receipt is reported under its
   * own key. Then the stores are cleared, and only after that is `loan` set, because from then on
   * `templateState` shows what the stores contain. The filter is loaded last, so that the clearing
   * cannot remove its result.
   */
  private calculate(loan: LoanKey): void {
    if (this.visited) this.onLeave();
    this.visited = loan;
    this.facade.dispatch(clearLoanListOptions());
    this.loanForRefinance.set(undefined);
    this.order.clearOrderInterestReset();
    this.refinancing.dispatch(clearRefinancing(loan));
    this.loan.set(loan);
    // A loan with a document is identified by it and need not wait for the homes.
    if (!isEmptyGuid(loan.documentId))
      return this.filters.loadLoanListOptionsFilterConfiguration(loan.propertyNo, loan.documentId);
    // A loan without a document is identified by `loanId`, which comes with the list of homes.
    const isKnown$ = this.keyFigures.isLoading$.pipe(filter((isLoading) => !isLoading || !!this.find(loan)));
    // Goes on as soon as the loan is in the list or the loading has ended. If the loan is not in
    // the list even then, the request is sent with `loanId` undefined. If the customer has left or
    // gone to another loan in the meantime, `visited` no longer matches and nothing is loaded.
    isKnown$
      .pipe(
        take(1),
        filter(() => this.visited === loan),
      )
      .subscribe(() => {
        const loanId = this.find(loan)?.loanId;
        this.filters.loadLoanListOptionsFilterConfiguration(loan.propertyNo, loan.documentId, loanId);
      });
  }

  /**
   * Looks for the document only within the home with the same property number. Gives undefined
   * without a key, or if the home or the loan is not in the list.
   */
  private find(key?: LoanKey): HomeLoan | undefined {
    const home = this.homes().find(({ propertyNo }) => propertyNo === key?.propertyNo);
    return home?.loans?.find(({ documentId }) => documentId === key?.documentId);
  }
}

/*
 * Turns the loan state of the facade into signals for the template and the customer's choices into
 * navigation, events, modals or store actions. The bank's own figures and the search at other
 * lenders have separate loading and error states, so one can fail or be repeated without the
 * other. Nothing is loaded on creation: the search at other lenders starts when loadExternalLoans
 * runs, and retry repeats what is needed. Results come back through the same facade streams, which
 * update the signals.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitItem,
  KitLacking,
  KitPlaceholder,
  KitSectionHeader,
  Overlays,
} from '@tx-q7700/kit';
import { LivingOutOfHoursComponent } from '../base/inputs/living-out-of-hours.component';
import { LivingRouterService } from '../base/living-router.service';
import { raiseLivingEvent } from '../homes/contract';
import { PriorityLoanNoticeComponent } from '../homes/priority-loan-notice.component';
import { type ExcludedPriorityLoan, ExternalLiabilitiesActions, type HomeLoan, LivingSiteActions } from './contract';
import { LoanConsentMissingComponent } from './e-consent/loan-consent-missing.component';
import { ExternalLoansInformationComponent } from './loans/external-loans-information.component';
import { LoanComponent } from './loans/loan.component';
import { LoansSummaryComponent } from './loans/loans-summary.component';
import { SiteHomeComponent } from './loans/site-home.component';
import { LoansKeyFiguresFacade } from './loans-key-figures.facade';

/** All loans, grouped by home, including those from other lenders. */
@Component({
  selector: 'qzl-home-loans',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitItem,
    KitLacking,
    KitPlaceholder,
    KitSectionHeader,
    LivingOutOfHoursComponent,
    LoanComponent,
    LoanConsentMissingComponent,
    LoansSummaryComponent,
    NgTemplateOutlet,
    SiteHomeComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './home-loans.component.html',
  styles: `
    qzl-site-home > :last-child:not(.external) {
      margin-bottom: var(--kit-space-s);
    }
  `,
})
export class HomeLoansComponent {
  private readonly facade = inject(LoansKeyFiguresFacade);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(LivingRouterService);
  private readonly translate = inject(TranslateService);

  protected readonly homes = toSignal(this.facade.homes$, { initialValue: [] });
  protected readonly summary = toSignal(this.facade.loansSummary$);
  private readonly loansNotInSummary = toSignal(this.facade.loansNotInSummary$, { initialValue: [] });
  /**
   * Builds one label for each loan that the totals leave out, naming the lender if it is known.
   * The Set drops equal labels while keeping the order, so two loans with the same shortName from
   * the same lender appear as one entry.
   */
  protected readonly notInSummary = computed(() => [
    ...new Set(
      this.loansNotInSummary().map(({ shortName, creditorName }) =>
        creditorName
          ? (this.translate.instant('livingSite_loanOfLender', { loan: shortName, lender: creditorName }) as string)
          : shortName,
      ),
    ),
  ]);
  protected readonly excludedPriorityLoans = toSignal(this.facade.excludedPriorityLoans$);
  protected readonly hasNoLoans = toSignal(this.facade.hasNoLoans$);
  protected readonly hasExternalLoan = toSignal(this.facade.hasExternalLoan$);
  /**
   * A store selection emits as soon as it is subscribed to, which requireSync relies on to keep
   * undefined out of the type. Adding an asynchronous step to this stream, or to the two others
   * read this way, would make toSignal throw when the component is created.
   */
  protected readonly own = toSignal(this.facade.keyFiguresBehaviours$, { requireSync: true });
  protected readonly others = toSignal(this.facade.liabilitiesBehaviours$, { requireSync: true });
  /**
   * Is about the search started by the button, and its hasContent counts loans, not homes. A
   * search that returns two homes without loans therefore still has no content.
   */
  private readonly fetched = toSignal(this.facade.getLiabilitiesButtonViewModel$, { requireSync: true });
  /** True if the search at other lenders has ended without a loan. Homes may have been found. */
  protected readonly hasFoundNone = computed(
    () => this.others().loading === false && !this.others().error && !this.fetched().hasContent,
  );
  protected readonly isUnknown = toSignal(this.facade.isEmpty$);
  /**
   * Holds only while there is nothing to show yet. A reload with homes already in the store
   * doesn't count, nor does one after an answer without content, so existing content needn't give
   * way to placeholders.
   */
  protected readonly isFirstLoad = computed(
    () => !!this.own().loading && !this.own().noContent && !this.homes().length,
  );

  /** Another lender returns no figures until the customer has consented. */
  protected isConsentMissing({ externalCreditor, creditorType, monthlyPaymentBeforeTax, outstandingDebt }: HomeLoan) {
    // Zero and a missing amount count alike, and both amounts must be absent. A payment of 0 with
    // a debt of 500000 is shown as an ordinary loan, whereas 0 and undefined lead to the consent
    // card. Without a creditorType the result is falsy, since no consent could be started for that
    // loan.
    return externalCreditor && creditorType && !monthlyPaymentBeforeTax && !outstandingDebt;
  }

  /**
   * Opens the details with all ids the loan has, and tells the target whether changes may be
   * offered there.
   */
  protected showDetails(loan: HomeLoan): void {
    const { propertyNo, documentId, loanId, accountNo, accessToRefinance, beingProcessed } = loan;
    // The route is built from the home's number, so a loan without one can't be opened. The homes
    // selector copies the number of the home onto each of its loans, which is what normally fills
    // it.
    if (!propertyNo) return;
    // A loan that is being changed can't be changed again at the same time.
    const canBeChanged = !!accessToRefinance && !beingProcessed;
    void this.router.navigateToLoanDetails(propertyNo, documentId, loanId, accountNo, canBeChanged);
  }

  protected showLoanListOptions(loan: HomeLoan): void {
    // The event gets a value for each field, so its receiver needn't handle undefined. These
    // defaults replace undefined only; a null would pass through unchanged.
    const { propertyNo = '', documentId = '', inFrozenZone = false, firstRateFixingDate = '' } = loan;
    raiseLivingEvent('navigateFromLoanCardToLoanListOptions', {
      propertyNo,
      documentId,
      inFrozenZone,
      firstRateFixingDate,
    });
  }

  protected askForLoan(propertyNo: string): void {
    void this.router.navigateToNewLoanListOptions(propertyNo);
  }

  protected handlePriorityLoanClicked({ productName, creditorName }: ExcludedPriorityLoan): void {
    this.overlays.showModal({ component: PriorityLoanNoticeComponent, componentProps: { productName, creditorName } });
  }

  protected explainExternalLoans(): void {
    this.overlays.showModal({ component: ExternalLoansInformationComponent, flavor: 'drawer' });
  }

  /**
   * Only starts the chain. The effects look up the homes first and then ask for their loans, and
   * the outcome arrives in the others and fetched signals.
   */
  protected loadExternalLoans(): void {
    this.facade.dispatch(ExternalLiabilitiesActions.initializeLoad());
  }

  /**
   * The bank's own figures are always requested again. The search at other lenders is repeated
   * only if it failed, so that a retry doesn't start a search the customer hasn't asked for or
   * repeat one that succeeded.
   */
  protected retry(): void {
    this.facade.dispatch(LivingSiteActions.loansKeyFiguresLoad());
    if (this.others().error) this.loadExternalLoans();
  }
}

/*
 * Shows one loan, chosen by the query parameters of the address, and lets the customer go on to
 * change it. The address is turned into a loan key, and a new key loads the details through the
 * facade and requests the key figures of all loans. A press on the button waits for those key
 * figures, then dispatches one of three actions, depending on the state of the loan.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { emitIfLate, PressService } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitIcon,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSegments,
  loadInView,
  LoadingBar,
} from '@tx-q7700/kit';
import { filter, finalize, Subscription, switchMap, take } from 'rxjs';
import { EMPTY_GUID } from '../../base/contract';
import { LivingOutOfHoursComponent } from '../../base/inputs/living-out-of-hours.component';
import { loanDetailsInFrozenZone, loanIsBeingProcessed } from '../../homes/contract';
import { initializeRefinance } from '../../refinancing/contract';
import { LivingSiteActions } from '../../site/contract';
import { LoansKeyFiguresFacade } from '../../site/loans-key-figures.facade';
import { InterestResetComponent } from './interest-reset.component';
import { IrregularPaymentBoxComponent } from './irregular-payment-box.component';
import { isSameLoan, LoanDetailsFacade, type LoanKey } from './loan-details.facade';
import { LoanEmptyOrErrorComponent } from './loan-empty-or-error.component';
import { LoanStatusComponent } from './loan-status.component';
import { MoreDetailsComponent } from './more-details.component';
import { NextPaymentComponent } from './next-payment.component';
import { PaymentPlanComponent } from './payment-plan.component';
import { RedemptionComponent } from './redemption.component';

/** The details page of one loan: costs, interest reset and payment plan. */
@Component({
  selector: 'qzl-loan-details-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AsyncPipe,
    InterestResetComponent,
    IrregularPaymentBoxComponent,
    KitButton,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSegments,
    LivingOutOfHoursComponent,
    LoanEmptyOrErrorComponent,
    LoanStatusComponent,
    MoreDetailsComponent,
    NextPaymentComponent,
    PaymentPlanComponent,
    RedemptionComponent,
    TranslatePipe,
  ],
  providers: [LoanDetailsFacade],
  templateUrl: './loan-details-page.component.html',
  // Hides a section that has no figures.
  styles: `
    .section:empty {
      display: none;
    }
    qzl-living-loan-details-payment-plan {
      max-width: 720px;
    }
  `,
})
export class LoanDetailsPageComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly loadingBar = inject(LoadingBar);
  private readonly presses = inject(PressService);
  protected readonly facade = inject(LoanDetailsFacade);

  protected readonly CALCULATOR_ICON = 'calculator';
  private readonly route = inject(ActivatedRoute);
  /**
   * The snapshot serves as the first value, so the loan is known as soon as the fields are
   * initialised.
   */
  private readonly query = toSignal(this.route.queryParamMap, { initialValue: this.route.snapshot.queryParamMap });
  /** With the browser's history, the customer can go from one loan to another without leaving the page. */
  private readonly loan = computed(
    (): LoanKey => {
      // A missing parameter is null in the map but undefined in the key.
      const value = (name: string) => this.query().get(name) ?? undefined;
      // Here an empty parameter is replaced too, not just a missing one, so canRefinance needs to
      // compare with one value only.
      const documentId = value('documentId') || EMPTY_GUID;
      return {
        propertyNo: value('propertyNo') ?? '',
        documentId,
        loanId: value('loanId'),
        accountNo: value('accountNo'),
      };
    },
    { equal: isSameLoan },
  );
  /**
   * A link that says nothing about access leaves the button enabled.
   */
  protected readonly canRefinance = computed(
    () => this.loan().documentId !== EMPTY_GUID && this.query().get('accessToRefinance') !== 'false',
  );
  protected readonly selectedTabNavigation = signal(0);
  protected readonly templateState = toSignal(this.facade.templateState$);
  /** The last press on the button that changes the loan, until the key figures are known. */
  private press = Subscription.EMPTY;

  constructor() {
    // Gets the signal itself rather than its value, so that a change of loan is noticed. The key
    // figures are requested already now, which shortens the wait after a press on the button.
    loadInView(this.loan, (loan) => {
      this.facade.load(loan);
      this.keyFigures.dispatch(LivingSiteActions.newLoanListOptionsLoad());
    });
  }

  /**
   * Repeats the request for the loan that is in the address at that moment. The key figures are
   * not requested again.
   */
  protected load(): void {
    this.facade.load(this.loan());
  }

  /** Opens the options to change the loan, unless the key figures say that it can't be changed now. */
  protected onRemortgageClick(): void {
    // Read at the time of the press: if the address changes during the wait, the action still
    // concerns the loan for which the button was pressed.
    const { documentId, propertyNo } = this.loan();
    // Ends the wait of an earlier press, whose finalize also removes its loading bar. Two quick
    // presses thus lead to one action.
    this.press.unsubscribe();
    // Waits until loading has ended, or goes on without that if it takes too long. take(1) keeps
    // later key figures from dispatching again. stay() and show() are called at the press, while
    // the functions they return run later. finalize removes the bar however the wait ends, be it
    // by a result, a new press or leaving the page.
    this.press = this.keyFigures.isLoading$
      .pipe(
        filter((isLoading) => !isLoading),
        emitIfLate(false),
        switchMap(() => this.keyFigures.homes$),
        take(1),
        filter(this.presses.stay()),
        takeUntilDestroyed(this.destroyRef),
        finalize(this.loadingBar.show()),
      )
      .subscribe((homes) => {
        // A loan that isn't found, for instance because the key figures are late, is treated as
        // changeable. If a loan is both being processed and in the frozen zone, the processing is
        // reported.
        const loan = homes.flatMap(({ loans }) => loans ?? []).find((loan) => loan.documentId === documentId);
        if (loan?.beingProcessed) this.keyFigures.dispatch(loanIsBeingProcessed());
        else if (loan?.inFrozenZone)
          this.keyFigures.dispatch(loanDetailsInFrozenZone({ firstRateFixingDate: loan.firstRateFixingDate ?? '' }));
        else this.keyFigures.dispatch(initializeRefinance({ propertyNo, documentId }));
      });
  }
}

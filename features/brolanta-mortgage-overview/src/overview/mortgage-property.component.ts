/*
 * Shows one home: a header with its address, a button that starts a calculation, and a card for
 * each loan. The parent passes in observables for the address and the instalments, and this
 * component subscribes to them through the async pipe. Both go through orElse, which reports a
 * failure to the parent and supplies a fallback, so one failed request does not remove the rest.
 * Each loan is joined by its id with its instalments and its surveillance flag before it reaches a
 * card.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitSectionHeader } from '@tx-q7700/kit';
import { ClickTelemetryDirective } from '@tx-q7700/mortgage';
import { catchError, map, NEVER, type Observable, of } from 'rxjs';
import type { BqId, CalculationsOfLoan, LoanSummary, RealPropertyAddress } from '../gateway/records';
import { CalculationStarter } from '../shared/calculation-starter';
import { findCalculationsOfLoan } from '../surveillance/loan-surveillance-calculations.service';
import {
  findInterestingCalculation,
  LoanSurveillanceFlagService,
} from '../surveillance/loan-surveillance-flag.service';
import { MortgageLoanComponent } from './mortgage-loan.component';
import type { InstalmentsEntry } from './mortgage-overview.service';

@Component({
  selector: 'app-mortgage-property',
  imports: [
    AsyncPipe,
    ClickTelemetryDirective,
    KitButton,
    KitIcon,
    KitSectionHeader,
    MortgageLoanComponent,
    TranslatePipe,
  ],
  providers: [CalculationStarter],
  template: `
    @let address = address$() | async;
    @let calculateText = 'housing.mortgage-calculation-button-text' | translate;
    <kit-section-header
      [title]="address ? address.street || ('housing.unknown-address' | translate) : ''"
      [subtitle]="address?.city ?? ''"
      [reservedLines]="address ? 0 : 2"
    >
      <button
        slot="end"
        kitButton
        attentionLevel="3"
        size="sm"
        appClicked="calculate"
        [attr.aria-label]="address?.street ? calculateText + ', ' + address?.street : null"
        [class.is-busy]="isStarting()"
        (click)="calculate()"
      >
        <kit-icon name="swap" />{{ calculateText }}
      </button>
    </kit-section-header>
    @for (row of rows(); track row.loan.bqLoanId) {
      <app-mortgage-loan [loan]="row.loan" [instalments]="row.instalments$ | async" [loanSurveillanceFlag]="row.flag" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MortgagePropertyComponent {
  readonly bqRealPropertyId = input.required<BqId>();
  /**
   * Until it emits, the header has an empty title and keeps room for two lines, so that the cards
   * do not jump when the address arrives.
   */
  readonly propertyAddress = input.required<Observable<RealPropertyAddress>>();
  readonly loans = input.required<readonly LoanSummary[]>();
  /**
   * May hold the entries of all the customer's loans. Each row picks its own by bqLoanId.
   */
  readonly instalments = input<readonly InstalmentsEntry[]>([]);
  readonly loanSurveillanceCalculations = input<readonly CalculationsOfLoan[]>([]);

  /** A request for the home, or for one of its loans, has failed. */
  readonly failed = output();

  private readonly flags = inject(LoanSurveillanceFlagService);
  /**
   * Provided by this component, so every home has its own starter and only the pressed button
   * looks busy.
   */
  private readonly starter = inject(CalculationStarter);
  protected readonly isStarting = this.starter.isLoading;

  /**
   * Being computed, the observable stays the same until the input changes, and the async pipe does
   * not subscribe anew at each check. A failed request gives an empty address, so the street
   * becomes '' and the template shows the text for an unknown address.
   */
  protected readonly address$ = computed(() =>
    this.orElse(this.propertyAddress(), {}).pipe(
      map((address: RealPropertyAddress) => ({
        street: join(address.streetName, address.houseNumber, address.floor, address.doorNumber),
        city: join(address.postalCode, address.postalDistrict),
      })),
    ),
  );
  /**
   * A loan without an entry gets NEVER, so its card stays in the loading state, while a failed
   * request gives undefined and removes the payment row. A change in any of the inputs read here
   * rebuilds all rows, each with a new instalments$ that is subscribed to again.
   */
  protected readonly rows = computed(() =>
    this.loans().map((loan) => ({
      loan,
      instalments$: this.orElse(
        this.instalments().find(({ bqLoanId }) => bqLoanId === loan.bqLoanId)?.instalments ?? NEVER,
        undefined,
      ),
      flag: this.flags.getSurveillanceFlag(
        findInterestingCalculation(findCalculationsOfLoan(this.loanSurveillanceCalculations(), loan.bqLoanId)),
      ),
    })),
  );

  /**
   * Replaces an error with one last value and then completes. The fallback has a type of its own,
   * so that callers can choose between an empty address and undefined.
   */
  private orElse<T, Otherwise>(answer$: Observable<T>, otherwise: Otherwise): Observable<T | Otherwise> {
    return answer$.pipe(
      catchError(() => {
        // Runs for every failed subscription, so the parent may hear of several failures from one
        // home.
        this.failed.emit();
        return of(otherwise);
      }),
    );
  }

  /**
   * The id is read at the press and not inside the callback, so the calculation is for the home
   * that was shown then, even if the input changes before the API is ready.
   */
  protected calculate(): void {
    const bqRealPropertyId = this.bqRealPropertyId();
    this.starter.start((api) =>
      api.showStartMortgageCalculationModal({ bqRealPropertyId, calculationScenarioType: 'PRODUCT_LINES' }),
    );
  }
}

/**
 * Skips undefined and empty parts, so no double spaces appear: 'Lindealle', '4' and two missing
 * parts give 'Lindealle 4'. If all parts are missing, the result is '', which the template relies
 * on.
 */
const join = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' ');

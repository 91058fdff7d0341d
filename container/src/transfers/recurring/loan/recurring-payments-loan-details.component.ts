/*
 * Shows one loan payment, combining two parts of the store: the payment from the overview, which
 * fills the header, and the loan details, which fill the list. When the page comes into view, load
 * makes sure that the payment is known before it asks for the details, since the effect behind
 * that request fails without it. The retry button runs the same method.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage, loadInView } from '@tx-q7700/kit';
import { filter, firstValueFrom, map } from 'rxjs';
import { ErrorDisplayComponent, SpinnerWrapperComponent } from '../../../core';
import { injectAsk } from '../../transfer/ask-store';
import {
  getPaymentIntoLoan,
  getRecurringLoanDetails,
  getRecurringLoanDetailsError,
  loadRecurringPaymentsLoanDetails,
  overviewLoadRecurringPayments,
  overviewLoadRecurringPaymentsFailed,
  overviewLoadRecurringPaymentsResponse,
} from '../contract';
import { toDetailRows } from '../detail-rows';
import { RecurringPaymentsDetailsComponent } from '../elements/recurring-payments-details.component';
import { PaymentDetailsHeaderComponent } from '../elements/payment-details-header.component';

/** The page of a recurring payment into one of the customer's loans. */
@Component({
  selector: 'tmq-recurring-payments-loan-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ErrorDisplayComponent,
    KitPage,
    PaymentDetailsHeaderComponent,
    RecurringPaymentsDetailsComponent,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  template: `
    @let windowTitle = 'recurring-payments.loan-details.title' | translate;
    <kit-page [windowTitle]="windowTitle" [title]="error() && !payment() ? windowTitle : ''">
      <div class="kit-stack">
        @if (payment(); as payment) {
          <tmq-loan-details-header
            [title]="payment.toAccountName"
            [amount]="payment.amount"
            nextDateKey="recurring-payments.loan-details.next-transfer-date"
            [nextTransferDate]="loanDetails()?.nextDate"
          />
        }
        <tmq-spinner-wrapper shape="cards" timingKey="tmq-team-2_loan-details" [loading]="!loanDetails() && !error()">
          @if (error(); as error) {
            <tmq-error-display
              [error]="error"
              [subtitle]="'recurring-payments.loan-details.error' | translate"
              (retrySelect)="load()"
            />
          } @else {
            <tmq-recurring-payments-details [items$]="detailLines$" [showHeader]="false" />
          }
        </tmq-spinner-wrapper>
      </div>
    </kit-page>
  `,
})
export class RecurringPaymentsLoanDetailsComponent {
  private readonly store = inject(Store);
  /**
   * A snapshot is read once, so an instance of this page stays with the loan it was opened for.
   */
  private readonly route = inject(ActivatedRoute).snapshot.paramMap;
  /**
   * The same object is the key for the selectors below and the payload of the request, which keeps
   * the two in step.
   */
  private readonly loan = { regNo: this.route.get('regNo') ?? '', accountNo: this.route.get('accountNo') ?? '' };

  /**
   * The filter holds back empty values, so the map further down can take detailLines from the
   * details without a check.
   */
  private readonly loanDetails$ = this.store
    .select(getRecurringLoanDetails(this.loan))
    .pipe(filter((details) => !!details));
  /**
   * Undefined until the first details arrive. After that it keeps the latest ones, as the filter
   * lets no empty value through.
   */
  protected readonly loanDetails = toSignal(this.loanDetails$);
  /**
   * Null, for details without lines, makes the list component render nothing.
   */
  protected readonly detailLines$ = this.loanDetails$.pipe(
    map(({ detailLines }) => (detailLines ? toDetailRows(detailLines) : null)),
  );
  /**
   * An error takes the place of the list and ends the loading state, while the header stays if the
   * payment is known.
   */
  protected readonly error = this.store.selectSignal(getRecurringLoanDetailsError(this.loan));

  /** Comes from the overview, which isn't loaded yet if the page was opened by its address. */
  protected readonly payment = this.store.selectSignal(getPaymentIntoLoan(this.loan));
  private readonly ask = injectAsk();

  constructor() {
    loadInView(() => this.load());
  }

  protected async load(): Promise<void> {
    const overview$ = this.ask(
      overviewLoadRecurringPayments(),
      overviewLoadRecurringPaymentsResponse,
      overviewLoadRecurringPaymentsFailed,
    );
    // Without a payment the details request would fail, so the overview is awaited first.
    if (!this.payment()) await firstValueFrom(overview$);
    else if (this.loanDetails()) overview$.subscribe();
    // Dispatched in each case, so details that are already shown are requested again too.
    this.store.dispatch(loadRecurringPaymentsLoanDetails({ payload: this.loan }));
  }
}

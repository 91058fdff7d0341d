/*
 * Loads the loan named in the address and frames its tabs. The id from the route drives two
 * resources, one for the loan and one for the dot on the suggestions tab, and both reload when the
 * page comes into view. The selected tab isn't stored: choosing one navigates, and the index is
 * derived from the address that results. A calculation is started through `CalculationStarter`,
 * with the loan's id in the partner's form.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitButton, KitFailed, KitIcon, KitPage, KitPageHeader, KitSegments, type SegmentItem } from '@tx-q7700/kit';
import { ClickTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { filter, map, startWith, switchMap } from 'rxjs';
import { MortgageCustomerService } from '../customer/mortgage-customer.service';
import { reloadInView } from '../gateway/request-cache';
import { BqAmountPipe } from '../shared/bq-amount.pipe';
import { CalculationStarter } from '../shared/calculation-starter';
import { LoanSurveillanceResultsService } from '../surveillance/loan-surveillance-results.service';
import { LoanPageService } from './loan-page.service';
import { OutstandingDebtPipe } from './outstanding-debt.pipe';

const DETAILS = 'housing.loan-segments.details';
const SUGGESTIONS = 'housing.loan-segments.loan-surveillance';

/** The page of a loan, with its debt and two tabs: the details, and suggestions for another loan. */
@Component({
  selector: 'app-loan',
  imports: [
    AsyncPipe,
    BqAmountPipe,
    ClickTelemetryDirective,
    KitButton,
    KitFailed,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitSegments,
    OutstandingDebtPipe,
    RouterOutlet,
    TimedLoadingOverlayComponent,
    TimingDirective,
    TranslatePipe,
  ],
  providers: [CalculationStarter, LoanPageService, LoanSurveillanceResultsService],
  templateUrl: './loan-page.component.html',
  styles: `
    .name {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    kit-segments {
      max-width: 720px;
    }
    .is-loading {
      min-height: 12rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanPageComponent {
  private readonly service = inject(LoanPageService);
  private readonly customers = inject(MortgageCustomerService);
  private readonly starter = inject(CalculationStarter);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);

  protected readonly isCustomer = inject(STATIC_MODULE_PROPS).role === 'customer';
  /**
   * Undefined until the route gives an id. A resource with undefined params stays idle and sends
   * nothing, which is why `isLoading` counts idle as loading.
   */
  private readonly bqLoanId = toSignal(this.service.getBqLoanId$());
  protected readonly loanById = rxResource({
    params: this.bqLoanId,
    stream: ({ params }) => this.service.getLoanById$(params),
  });
  /** Also true until `bqLoanId` is known. */
  protected readonly isLoading = computed(
    () => !this.loanById.hasValue() && (this.loanById.isLoading() || this.loanById.status() === 'idle'),
  );
  protected readonly isStarting = this.starter.isLoading;

  private readonly hasSuggestions = rxResource({
    params: this.bqLoanId,
    stream: ({ params }) => this.service.getHasLoanSurveillanceResults$(params),
  });
  /**
   * `stream` emits again when the language changes, so the tab labels follow it.
   */
  private readonly texts = toSignal<Record<string, string>>(this.translate.stream([DETAILS, SUGGESTIONS]));
  /** A dot marks the tab if one of the suggestions is interesting. */
  protected readonly segments = computed((): SegmentItem[] => {
    // The value is read only if there is one, as a failed resource can throw here. A failure thus
    // just leaves the dot away.
    const isMarked = this.hasSuggestions.hasValue() && this.hasSuggestions.value();
    // The ids are also the last part of the tab's address, so renaming one changes where
    // `onSegmentSelect` goes. While the translations load, the labels are empty.
    return [
      { id: 'details', text: this.texts()?.[DETAILS] ?? '' },
      { id: 'loan-surveillance', text: this.texts()?.[SUGGESTIONS] ?? '', ...(isMarked && { badge: '' }) },
    ];
  });
  /** While another page covers this one, the address belongs to that page, so it is ignored. */
  private readonly selectedSegmentId = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(undefined),
      map(() => this.router.url.split(/[/?#]/)),
      filter((urlSegments) => this.service.isLoanRoute(urlSegments)),
      map((urlSegments) => urlSegments.filter(Boolean)[2]),
    ),
  );
  /**
   * For `/loans/7/details?a=1` the split gives an empty text, loans, 7, details and a=1; without
   * the empty text, the item at 2 is details, so the index is 0. An address that ends after the id
   * has no such item and gives -1.
   */
  protected readonly selectedSegmentIndex = computed(() =>
    this.service.findSegmentIndex(this.selectedSegmentId(), this.segments()),
  );

  constructor() {
    reloadInView(this.loanById, this.hasSuggestions);
  }

  /**
   * Replaces the history entry, so going back leaves the page instead of stepping through the
   * tabs.
   */
  protected onSegmentSelect({ id }: SegmentItem): void {
    void this.router.navigate(['/loans', this.bqLoanId(), id], { replaceUrl: true });
  }

  /**
   * The address holds the id as text, such as '7', but the partner may use the number 7.
   * `getGivenLoanId$` looks it up in the customer's loans and falls back to the text if that fails
   * or takes too long, so the calculation can still start.
   */
  protected goToMortgageCalculation(): void {
    this.starter.start((api) =>
      this.service.getGivenLoanId$(this.bqLoanId()!).pipe(
        switchMap((bqLoanId) =>
          api.navigateToMortgageCalculation({
            bqLoanIds: [bqLoanId],
            refNumber: this.customers.getCustomerRef()?.toString(),
            calculationScenarioType: 'PRODUCT_LINES',
          }),
        ),
      ),
    );
  }

  protected leavePage(): void {
    this.starter.cancel();
  }
}

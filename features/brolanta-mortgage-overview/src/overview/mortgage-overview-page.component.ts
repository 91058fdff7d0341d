/*
 * Loads the customer's homes, instalments and surveillance results together and shows one block
 * per home. The page has content only when all three streams have emitted, but a slow or failed
 * surveillance answer is replaced by an empty list, so only the first two can hold up or fail the
 * page. Addresses and instalments are requested later, when the home blocks subscribe to them. If
 * one of these fails, the block reports it, and a message with a retry button appears above the
 * homes that are kept.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { catchError, combineLatest, map, merge, type Observable, of, takeUntil, timer } from 'rxjs';
import type { BqId, LoanSummary } from '../gateway/records';
import { reloadInView } from '../gateway/request-cache';
import { ContactAdvisorComponent } from '../shared/contact-advisor.component';
import { MortgageOverviewService } from './mortgage-overview.service';
import { MortgagePropertyComponent } from './mortgage-property.component';

/** In milliseconds. The cards wait this long for their flags, then they are shown without. */
const LONGEST_WAIT_FOR_FLAGS = 2000;

/** The customer's loans from the partner, grouped by home. */
@Component({
  selector: 'app-mortgage-overview',
  imports: [
    AsyncPipe,
    ContactAdvisorComponent,
    KitFailed,
    KitPage,
    KitPlaceholder,
    MortgagePropertyComponent,
    TimingDirective,
    TranslatePipe,
  ],
  providers: [MortgageOverviewService],
  template: `
    <kit-page maxWidth="optimized" cvxTiming="rkp-showing-overview" [title]="'housing.overview-title' | translate">
      @if (overview.hasValue()) {
        @let content = overview.value();
        @if (isPartMissing()) {
          <kit-failed
            kept
            [what]="'housing.all-details' | translate"
            [subtitle]="'housing.other-details' | translate"
            [busy]="overview.isLoading()"
            (retry)="overview.reload()"
          />
        }
        @if (content.properties.length) {
          <div class="homes">
            @for (property of content.properties; track property.bqRealPropertyId) {
              <app-mortgage-property
                [bqRealPropertyId]="property.bqRealPropertyId"
                [propertyAddress]="property.address"
                [loans]="(property.loans$ | async) ?? []"
                [instalments]="content.instalments"
                [loanSurveillanceCalculations]="content.surveillances"
                (failed)="isPartMissing.set(true)"
              />
            }
          </div>
        } @else {
          <app-contact-advisor
            [title]="'housing.no-loans.title' | translate"
            [subtitle]="'housing.no-loans.subtitle' | translate"
          />
        }
      } @else if (overview.error()) {
        <kit-failed
          size="page"
          [what]="'housing.your-loans' | translate"
          [busy]="overview.isLoading()"
          (retry)="overview.reload()"
        />
      } @else {
        <div class="homes">
          <kit-placeholder shape="cards" cvxTiming="rkp-loading-overview" [what]="'housing.your-loans' | translate" />
        </div>
      }
    </kit-page>
  `,
  styles: `
    /* Two columns if there is room. */
    .homes {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 24rem), 1fr));
      align-items: start;
      gap: var(--kit-space-m) var(--kit-space-l);
    }
    .homes > * {
      max-width: 720px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MortgageOverviewPageComponent {
  private readonly service = inject(MortgageOverviewService);

  /**
   * These streams are created once, but each load subscribes to them again. The service then
   * builds new entries, and these repeat the address and instalment requests that failed.
   */
  private readonly bqRealProperties$ = this.service.getRealPropertiesForCustomer$();
  private readonly bqInstalments$ = this.service.getInstalmentsForCustomer$();
  /**
   * The error is caught before withinTime, so a failure gives an empty list at once and also stops
   * the timer. An answer after 2.5 seconds comes second: the empty list is emitted at 2 seconds
   * and the real one replaces it. withinTime subscribes to its source twice, once for the values
   * and once to stop the timer, so the source should share its request.
   */
  private readonly rkpLoanSurveillances$ = withinTime(
    this.service.getLoanSurveillanceCalculations$().pipe(catchError(() => of([]))),
  );

  /**
   * Set when a home block reports a failed request. Several failures lead to the same single
   * message.
   */
  protected readonly isPartMissing = signal(false);
  /**
   * The template tests for a value before it tests for an error, so the homes stay on the page
   * during a reload and only the retry button shows that it is busy.
   */
  protected readonly overview = rxResource({
    stream: () => {
      // Must be cleared at the start of a load. Otherwise the message would remain after a retry
      // that succeeded. A request that fails again sets it once more.
      this.isPartMissing.set(false);
      // Emits again when late surveillance results arrive. The instalment entries are then the
      // same objects as before, but each home gets a new loans$.
      return combineLatest([this.bqRealProperties$, this.bqInstalments$, this.rkpLoanSurveillances$]).pipe(
        map(([properties, instalments, surveillances]) => ({
          properties: properties.map((property) => ({
            ...property,
            loans$: this.getLoansForRealProperty$(property.bqRealPropertyId),
          })),
          instalments,
          surveillances,
        })),
      );
    },
  });

  constructor() {
    reloadInView(this.overview);
  }

  /**
   * Keeps the order of the loans: with loan 1 in home A, 2 in B and 3 in A, home A gets 1 and 3.
   * Each home subscribes separately, and the template passes an empty list until its loans arrive.
   */
  private getLoansForRealProperty$(bqRealPropertyId: BqId): Observable<LoanSummary[]> {
    return this.service
      .getLoansForCurrentCustomer$()
      .pipe(map(({ loans }) => loans.filter((loan) => loan.bqRealPropertyId === bqRealPropertyId)));
  }
}

/** Emits an empty list first if the answer takes too long. */
const withinTime = <T>(answer$: Observable<readonly T[]>): Observable<readonly T[]> =>
  merge(
    answer$,
    timer(LONGEST_WAIT_FOR_FLAGS).pipe(
      map(() => []),
      takeUntil(answer$),
    ),
  );

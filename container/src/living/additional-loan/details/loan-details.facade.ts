/*
 * Requests the details of one loan and keeps the latest result in a single state subject, from
 * which the public streams are derived. A call to load cancels the request before it, resets the
 * state if another loan is wanted and writes the answer back to the subject. The page picks its
 * template from templateState$, while each section reads its own part of the details. Until load
 * is called, the state is loading and no request is sent.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, map, type Subscription } from 'rxjs';
import { type Behaviours, failedBehaviours, loadedBehaviours, loadingBehaviours } from '../../base/contract';
import { LoansKeyFiguresService } from '../../base/requests/clients';
import type { LoanDetails } from '../contract';

export const EBaseTemplate = {
  EMPTY_OR_HAS_ERROR: 'EMPTY_OR_HAS_ERROR',
  OUT_OF_HOURS: 'OUT_OF_HOURS',
  CONTENT: 'CONTENT',
} as const;
/**
 * Takes the keys as the type of the values, which holds only while each key equals its value.
 */
export type EBaseTemplate = keyof typeof EBaseTemplate;

export interface LoanKey {
  readonly propertyNo: string;
  readonly documentId: string;
  readonly loanId?: string;
  readonly accountNo?: string;
}
/**
 * Compares the serialized keys, so both must list their properties in the same order. A property
 * that is undefined counts as absent.
 */
export const isSameLoan = (one: LoanKey, other: LoanKey) => JSON.stringify(one) === JSON.stringify(other);

interface State {
  readonly details?: LoanDetails;
  readonly behaviours: Behaviours;
}

/**
 * The order decides when several flags are set: loading comes first, and outOfHours goes before
 * error, so closing hours get their own template.
 */
const toTemplate = ({ behaviours }: State): EBaseTemplate | undefined => {
  if (behaviours.loading) return undefined;
  if (behaviours.outOfHours) return 'OUT_OF_HOURS';
  return behaviours.noContent || behaviours.error ? 'EMPTY_OR_HAS_ERROR' : 'CONTENT';
};

/** Loads the details of one loan. Lives as long as its page. */
@Injectable()
export class LoanDetailsFacade {
  /**
   * Passed to takeUntilDestroyed, because load runs outside an injection context, where the
   * operator can't find it by itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly service = inject(LoansKeyFiguresService);
  private readonly state$ = new BehaviorSubject<State>({ behaviours: loadingBehaviours() });
  private loan?: LoanKey;
  private request?: Subscription;
  private readonly details$ = this.state$.pipe(map(({ details }) => details));

  /** Undefined while the details load. */
  readonly templateState$ = this.state$.pipe(map(toTemplate));
  readonly loanDetailsShortLoanName$ = this.details$.pipe(map((details) => details?.shortLoanName));
  readonly creditorName$ = this.details$.pipe(map((details) => details?.creditorName));
  readonly isIrregularPayment$ = this.details$.pipe(map((details) => !!details?.irregularPayment));
  readonly loanDetailsNextPayment$ = this.details$.pipe(map((details) => details?.nextPayment));
  readonly loanDetailsLoanStatus$ = this.details$.pipe(map((details) => details?.loanStatus));
  readonly loanDetailsRedemption$ = this.details$.pipe(map((details) => details?.redemption));
  readonly loanDetailsMoreDetails$ = this.details$.pipe(map((details) => details?.moreDetails));
  readonly paymentPlan$ = this.details$.pipe(map((details) => details?.paymentPlan));

  /** The details on screen stay there while they load again, and if that fails. */
  load(loan: LoanKey): void {
    // Must come first: a late answer for the previous loan would otherwise overwrite the state of
    // the new one.
    this.request?.unsubscribe();
    // Compares with the previous loan, so this has to run before the field is assigned below.
    // Details of another loan are dropped at once.
    if (!this.state$.value.details || !this.loan || !isSameLoan(loan, this.loan))
      this.state$.next({ behaviours: loadingBehaviours() });
    this.loan = loan;
    this.request = this.service
      .getLoansDetails(loan.propertyNo, loan.documentId, loan.loanId, loan.accountNo)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (details) => {
          // Null and undefined count as no content, but false doesn't: {} gives true, {
          // irregularPayment: false } gives false.
          const noContent = Object.values(details).every((value) => (value ?? undefined) === undefined);
          this.state$.next({ details, behaviours: { ...loadedBehaviours(), noContent } });
        },
        error: (error: unknown) => {
          // Details that are still in the state belong to this loan, since load has cleared those
          // of any other.
          if (!this.state$.value.details) this.state$.next({ behaviours: failedBehaviours(error) });
        },
      });
  }
}

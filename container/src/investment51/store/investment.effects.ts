/*
 * Does the work that the investment actions ask for: it talks to the bank and the phone's storage
 * through the service, and opens pages and modals. Most results go back to the reducers as
 * response or failure actions; the effects marked with dispatch: false end in a side effect
 * instead. A response from the bank also sets off a second effect, which stores the agreements for
 * the next time.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, filter, map, mergeMap, of, switchMap, takeUntil, tap, withLatestFrom } from 'rxjs';
import { Go } from '../../core/contract';
import { SignAgreementAlertComponent } from '../cards/sign-agreement-alert.component';
import { logouts } from './forget-agreements.effects';
import { AgreementsActions, ContactScreeningActions } from './actions';
import { InvestmentService } from './investment.service';
import { AgreementsSelectors } from './selectors';
import { type AccountKey, AgreementStatus } from './state';

@Injectable()
export class InvestmentEffects {
  private readonly actions$ = inject(Actions);
  private readonly location = inject(Location);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly service = inject(InvestmentService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * A new request cancels the one still running, so an older answer can't overwrite a newer one.
   * The error is caught inside the inner stream; caught further out, it would end the effect and
   * later requests would go unanswered.
   */
  readonly getAgreements$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgreementsActions.getAgreementsRequest),
      switchMap(() =>
        this.service.getAgreements().pipe(
          map((agreements) => AgreementsActions.getAgreementsResponse({ agreements })),
          catchError((error: unknown) => of(AgreementsActions.getAgreementsFailed({ error }))),
          // After a log-out the answer must not be stored: the phone has just deleted the agreements.
          takeUntil(this.actions$.pipe(ofType(...logouts))),
        ),
      ),
    ),
  );

  /** Shows the agreements that the phone has stored, unless the bank has already answered. */
  readonly getPreviousAgreements$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgreementsActions.getPreviousAgreementsRequest),
      switchMap(() => this.service.getStoredAgreements()),
      withLatestFrom(this.store.select(AgreementsSelectors.getAgreements)),
      filter(([, present]) => present === null),
      map(([agreements]) => AgreementsActions.getPreviousAgreementsResponse({ agreements })),
    ),
  );

  /**
   * Listens to the bank's response only. The agreements read from the phone have their own action,
   * so they aren't written straight back.
   */
  readonly storeAgreements$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgreementsActions.getAgreementsResponse),
        switchMap(({ agreements }) => this.service.storeAgreements(agreements)),
      ),
    { dispatch: false },
  );

  readonly getContactScreening$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ContactScreeningActions.getContactScreeningRequest),
      switchMap(() =>
        this.service.getContactScreening().pipe(
          map((contactScreening) => ContactScreeningActions.getContactScreeningResponse({ contactScreening })),
          catchError((error: unknown) => of(ContactScreeningActions.getContactScreeningFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Uses mergeMap so that a second request wouldn't drop the outcome of an order that has already
   * been placed, as switchMap would.
   */
  readonly saveContactScreeningAnswer$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ContactScreeningActions.saveContactScreeningAnswerRequest),
      mergeMap(async ({ wantsContact }) => {
        // The service call is handed over as a stream for the order to send. The check turns the
        // screening around: show = false counts as done, and show = true as not done.
        const { outcome, error } = await this.orders.place(
          {
            name: this.translate.instant('qz-investment.contact-screening-question.order') as string,
            about: 'offer of advice',
            change: wantsContact,
            // The bank no longer shows the offer once it has an answer.
            checkIfDone: () => this.service.getContactScreening().pipe(map(({ show }) => !show)),
          },
          ({ send }) => send(this.service.saveContactScreeningAnswer(wantsContact)),
        );
        // Every outcome other than "done" becomes a failure, so the page never stays in the saving
        // state once the order has returned.
        return outcome === 'done'
          ? ContactScreeningActions.saveContactScreeningAnswerResponse()
          : ContactScreeningActions.saveContactScreeningAnswerFailed({ error });
      }),
    ),
  );

  /** An agreement has no custody account until it is signed. */
  readonly openQnvAgreement$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgreementsActions.navigateToQnvProductDetails),
        tap(({ agreement: { agreementStatus, custodyAccountNumber } }) => {
          // The status may also be undefined, when the bank sends a word that isn't known. Such an
          // agreement takes the else branch and opens if it has an account.
          if (agreementStatus === AgreementStatus.Onboarding)
            this.overlays.showModal({ component: SignAgreementAlertComponent, flavor: 'drawer' });
          else this.openCustodyAccount(custodyAccountNumber);
        }),
      ),
    { dispatch: false },
  );

  readonly openQivAgreement$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgreementsActions.navigateToQivProductDetails),
        tap(({ agreement }) => this.openCustodyAccount(agreement.custodyAccountNumber)),
      ),
    { dispatch: false },
  );

  /** The cards are on the start page of the investments, so the account's address is relative to that page. */
  private openCustodyAccount(account?: AccountKey): void {
    // The bank may leave the account out, and then there is no page to open, so the tap has no
    // effect.
    if (!account) return;
    // The id can contain characters with a meaning in an address. Encoding keeps it as one
    // segment: "a/b=" becomes "a%2Fb%3D" instead of two segments.
    const page = `investment-accounts/custody-accounts/${encodeURIComponent(account.publicId)}`;
    this.store.dispatch(Go.withRelativeUrl(page, this.location));
  }
}

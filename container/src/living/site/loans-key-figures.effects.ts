/*
 * Carries out the requests behind the loans pages and reports each result as a new action. Several
 * triggers lead to one load of the bank's own figures, while loans from other lenders take two
 * steps: the homes are found first, and their numbers form the request for the loans. Slow answers
 * are fetched by a push and a pull that share a guid. Adding a home runs from startFlow through
 * load to success and finishFlow, which in turn reloads the figures and, if they were loaded
 * before, the loans from other lenders.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Order, Orders } from '@tx-q7700/corvelle-sdk';
import { type Outcome, Overlays } from '@tx-q7700/kit';
import { catchError, filter, map, mergeMap, of, switchMap, withLatestFrom } from 'rxjs';
import { AlertConfigBuilder, newGuid, showConfiguredAlert } from '../../core';
import { DashboardActions } from '../../start-page/contract';
import { type Behaviours, failedBehaviours } from '../base/contract';
import { CustomerHomesService, LoansKeyFiguresService, ValuationsService } from '../base/requests/clients';
import { pushPull } from '../base/requests/push-pull';
import { type HomeValuation, selectValuations } from '../homes/contract';
import {
  AddHomeActions,
  type AddHomeAnswer,
  type AddHomeRequest,
  CustomerExternalLiabilitiesActions,
  ExternalLiabilitiesActions,
  ExternalLoanActions,
  LivingSiteActions,
  selectLoansKeyFigures,
} from './contract';
import { hasLoans } from './loans-key-figures.selectors';

/**
 * Each catchError sits inside the inner request stream. A failure thus becomes an error action and
 * the effect keeps listening; on the outer stream the first failure would end it. The loads use
 * switchMap, so a newer trigger discards the answer of an older one and the latest request wins.
 */
@Injectable()
export class LoansKeyFiguresEffects {
  private readonly actions$ = inject(Actions);
  private readonly customerHomes = inject(CustomerHomesService);
  private readonly keyFigures = inject(LoansKeyFiguresService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /**
   * Kept as a signal so that addHome can read the homes known at that moment without subscribing.
   */
  private readonly valuations = this.store.selectSignal(selectValuations);
  private readonly valuationsService = inject(ValuationsService);

  // --- The bank's own loans -------------------------------------------------------------------------------------------

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivingSiteActions.loansKeyFiguresLoad),
      switchMap(() =>
        this.keyFigures.getLoansKeyFigures().pipe(
          map((loansKeyFigures) =>
            loansKeyFigures.homes?.length === 0
              ? LivingSiteActions.loansKeyFiguresNoContent({ loansKeyFigures })
              : LivingSiteActions.loansKeyFiguresLoadSuccess({ loansKeyFigures }),
          ),
          catchError((error: unknown) => of(LivingSiteActions.loansKeyFiguresLoadError({ error }))),
        ),
      ),
    ),
  );

  /**
   * Collects the events after which the bank's figures may be out of date. They all pass through
   * loansKeyFiguresLoad, so triggers in quick succession end in one answer, because the load drops
   * the earlier requests.
   */
  readonly reload$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        LivingSiteActions.entry,
        LivingSiteActions.newLoanListOptionsLoad,
        ExternalLoanActions.reloadAfterCollectConsent,
        AddHomeActions.finishFlow,
        AddHomeActions.error, // The home may have been added although the request failed.
      ),
      map(() => LivingSiteActions.loansKeyFiguresLoad()),
    ),
  );

  /**
   * Effects receive an action after the reducers have handled it, so hasLoans already reflects the
   * answer that has just arrived. It looks at the merged homes, which means that a loan from
   * another lender also makes the card available.
   */
  readonly updateStartPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivingSiteActions.loansKeyFiguresLoadSuccess),
      withLatestFrom(this.store.select(hasLoans)),
      map(([, available]) => DashboardActions.updateAvailability({ cardType: 'LIVING', available })),
    ),
  );

  // --- Loans from other lenders ---------------------------------------------------------------------------------------

  readonly startLiabilities$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ExternalLiabilitiesActions.initializeLoad, ExternalLiabilitiesActions.pullToRefreshInitialize),
      map(({ type }) =>
        type === ExternalLiabilitiesActions.initializeLoad.type
          ? ExternalLiabilitiesActions.load()
          : ExternalLiabilitiesActions.pullToRefreshLoad(),
      ),
    ),
  );

  /** Asks the land register for all homes of the customer, because the bank may have no loans in some of them. */
  readonly findHomes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ExternalLiabilitiesActions.load, ExternalLiabilitiesActions.pullToRefreshLoad),
      switchMap(() => {
        // Created for each search, so that the pull fetches the answer to this push and not that
        // of an earlier one.
        const guid = newGuid();
        return pushPull(
          () => this.customerHomes.pushCustomerHomesList(guid),
          () => this.customerHomes.pullCustomerHomesList(guid),
        ).pipe(
          map(([list]) => {
            // Without a list of homes the request goes out with an empty array, and the second
            // step still runs and ends the loading with its own answer.
            const propertyNos = (list.homes ?? []).map(({ propertyNo }) => propertyNo);
            return ExternalLiabilitiesActions.pushPullLoad({ request: { propertyNos } });
          }),
          catchError((error: unknown) => of(ExternalLiabilitiesActions.pushPullError({ error }))),
        );
      }),
    ),
  );

  /**
   * Second step of the search, for both the button and pull to refresh: the two ways meet in
   * pushPullLoad, which no longer tells which of them began it. A missing answer is stored as an
   * empty object, so the state shows that the loans have been loaded, which refreshLiabilities$
   * checks later.
   */
  readonly loadLiabilities$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ExternalLiabilitiesActions.pushPullLoad),
      switchMap(({ request }) => {
        // A guid of its own, since this is a separate request from the one that found the homes.
        const guid = newGuid();
        return pushPull(
          () => this.keyFigures.pushExternalLiabilities(guid, request),
          () => this.keyFigures.pullExternalLiabilities(guid),
        ).pipe(
          map(([liabilities]) => ExternalLiabilitiesActions.pushPullSuccess({ liabilities: liabilities ?? {} })),
          catchError((error: unknown) => of(ExternalLiabilitiesActions.pushPullError({ error }))),
        );
      }),
    ),
  );

  /** A new home may have loans from other lenders. Loads them only if the customer has loaded such loans before. */
  readonly refreshLiabilities$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AddHomeActions.finishFlow),
      withLatestFrom(this.store.select(selectLoansKeyFigures)),
      filter(([, state]) => !!state?.liabilities),
      map(() => CustomerExternalLiabilitiesActions.pushPullLoad()),
    ),
  );

  /**
   * Used after a home has been added. It asks for homes and loans in one request, so it needs no
   * list of property numbers from a step before it.
   */
  readonly loadCustomerHomes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CustomerExternalLiabilitiesActions.pushPullLoad),
      switchMap(() => {
        const guid = newGuid();
        return pushPull(
          () => this.customerHomes.pushCustomerHomes(guid),
          () => this.customerHomes.pullCustomerHomes(guid),
        ).pipe(
          map(([liabilities]) =>
            CustomerExternalLiabilitiesActions.pushPullSuccess({ liabilities: liabilities ?? {} }),
          ),
          catchError((error: unknown) => of(CustomerExternalLiabilitiesActions.pushPullError({ error }))),
        );
      }),
    ),
  );

  // --- The consent that other lenders ask for -------------------------------------------------------------------------

  readonly startCollectConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ExternalLoanActions.startCollectConsent),
      switchMap(({ creditorType }) =>
        this.keyFigures.startCollectConsent(creditorType).pipe(
          map(() => ExternalLoanActions.startCollectConsentSuccess()),
          catchError((error: unknown) => of(ExternalLoanActions.startCollectConsentError({ error }))),
        ),
      ),
    ),
  );

  /**
   * Ends in an alert and not in an action. Without dispatch: false the store would be given
   * whatever this stream emits.
   */
  readonly startCollectConsentError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ExternalLoanActions.startCollectConsentError),
        map(() =>
          AlertConfigBuilder.forTitleAndMessageKeys(
            'livingSite_eConsent_errorTitle',
            'livingSite_eConsent_errorMessage',
          ),
        ),
        showConfiguredAlert(this.overlays, this.translate),
      ),
    { dispatch: false },
  );

  // --- Adding a home --------------------------------------------------------------------------------------------------

  readonly startAddHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AddHomeActions.startFlow),
      map(({ dawaId }) => AddHomeActions.load({ request: { dawaId } })),
    ),
  );

  /**
   * Uses mergeMap so that a second home doesn't cancel the first. With switchMap the result of a
   * running order would be dropped, although the bank may still carry it out.
   */
  readonly addHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AddHomeActions.load),
      mergeMap(({ request }) => this.addHome(request)),
    ),
  );

  /**
   * Places the order to add a home and turns its outcome into one action, either success or error.
   * Both carry the request, so the receiver knows which home is meant.
   */
  private async addHome(request: AddHomeRequest): Promise<Action> {
    // Created once, outside the callbacks, because the push and the pull must name the same order.
    const guid = newGuid();
    const adding$ = pushPull(
      () => this.customerHomes.pushCustomerHomesAdd(guid, request),
      () => this.customerHomes.pullCustomerHomesAdd(guid),
    ).pipe(map(([answer]) => answer));
    // Read before the order is sent, because the check for a new home compares against the homes
    // from before. It is undefined if the valuations haven't been loaded; the order then gets no
    // checkIfDone, since every home would look new.
    const before = this.valuations()?.valuations.data;
    // With homes 1 and 2 before, a later list of 1, 2 and 3 contains a new home and the check
    // gives true. The same list as before gives false.
    const isNew = ({ propertyNo }: HomeValuation) => !before?.some((home) => home.propertyNo === propertyNo);
    const order: Order = {
      name: this.translate.instant('dawaSearch_order') as string,
      about: 'a new home',
      change: request,
      mayClose: true,
      checkIfDone: before && (() => this.valuationsService.getValuations().pipe(map((homes) => homes.some(isNew)))),
    };
    // The answer of the request is translated by toAdded, which may leave the outcome open. Every
    // outcome other than done ends in the error action below.
    const { outcome, error } = await this.orders.place(order, ({ send }) => send(adding$, toAdded));
    if (outcome === 'done') return AddHomeActions.success(request);
    // A refusal without an error is the bank's own answer that the home wasn't added. A refusal
    // that comes with an error is treated as a failed request.
    const isRefused = outcome === 'refused' && !error;
    // An open outcome may have no error at all. The empty object then takes its place, so that the
    // behaviours still say that something failed and don't look like a success.
    const behaviours = isRefused ? { homeNotAdded: true } : toOutcome(error ?? {});
    return AddHomeActions.error({ ...request, behaviours });
  }

  /**
   * Kept apart from success because finishFlow is what triggers the reload of the figures and of
   * the loans from other lenders.
   */
  readonly finishAddHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AddHomeActions.success),
      map(() => AddHomeActions.finishFlow()),
    ),
  );
}

/** Undefined if the answer doesn't say whether the home was added. */
function toAdded({ homeNotAdded }: AddHomeAnswer): Outcome | undefined {
  // Compares with true and false explicitly. A missing flag must not count as added, so it gives
  // undefined: true is refused, false is done, anything else stays open.
  if (homeNotAdded === true) return 'refused';
  return homeNotAdded === false ? 'done' : undefined;
}

/** If the bank is closed, only `outOfHours` is set, so that one reason is shown. */
const toOutcome = (error: unknown): Behaviours =>
  failedBehaviours(error).outOfHours ? { outOfHours: true } : { error };

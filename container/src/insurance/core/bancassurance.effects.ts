/*
 * Carries out the side effects of the insurance actions: requests to the partner, sending a lead,
 * and opening links, documents and the meeting dialog. Most requests go through `load`, which
 * turns a request action into a success or failure action for the reducer; lists of policies are
 * first put together by `loadPolicies`. `toError` reduces a failed request to what the state
 * holds. The link effects pass addresses to `open`, which reports its own failures, so a failed
 * link doesn't end the effect.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { routerNavigatedAction } from '@ngrx/router-store';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  EXTERNAL_LINKS_API,
  LinkType,
  Orders,
  PressService,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { INSURANCE_MEETING_API, PermissionGroup } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
  withLatestFrom,
} from 'rxjs';
import { SavePermissionsSuccess, WithdrawPermissionsSuccess } from '../../consents/contract';
import { GeneralErrorHandlerService, RoutingFallbackService } from '../../core';
import { Go, selectRouteDataKey } from '../../core/contract';
import { BancassuranceHttpService } from './bancassurance-http.service';
import {
  BancassuranceActions as Ban,
  type BancassuranceError,
  type BancassuranceErrorBody,
  BancassurancePartner,
  BancassuranceRoutePath,
  BancassuranceSelectors,
  BanFeature,
  type InsurancePolicy,
  type InsurancePolicyPage,
  type Lead,
} from './contract';
import { FeatureAvailabilityService } from './feature-availability.service';
import { INSURANCE_PARTNER, type InsurancePartner } from './partners';

/**
 * With `hasMore` set, this is an interim result: `data` and `totalYearlyPrice` cover only the
 * first page, while `totalAmount` is the partner's count for all pages.
 */
interface LoadedPolicies {
  readonly data: readonly InsurancePolicy[];
  readonly totalYearlyPrice: number;
  readonly totalAmount: number;
  readonly hasMore: boolean;
}
/**
 * Needs at least one page, because the total amount is read from the first. A page price of NaN
 * makes the whole sum NaN, so a missing price can't pass for a lower total.
 */
const addUp = (pages: readonly InsurancePolicyPage[], hasMore = false): LoadedPolicies => ({
  data: pages.flatMap(({ data }) => data.insurances),
  totalYearlyPrice: pages.reduce((sum, { data }) => sum + data.totalYearlyPagePrice, 0),
  totalAmount: pages[0].totalElements,
  hasMore,
});

type Failure = (props: { error: BancassuranceError }) => Action;

/**
 * Accepts anything that can be thrown, including null and undefined. A failure with status 404 and
 * a body with an `errorType` keeps both; a plain `Error` gives status 0 and no type.
 */
function toError(failure: unknown): BancassuranceError {
  const { status, error } = (failure ?? {}) as { status?: unknown; error?: Partial<BancassuranceErrorBody> | null };
  return { status: typeof status === 'number' ? status : 0, errorType: error?.errorType };
}

/** Sends the requests to the partner. A `clear…` action cancels the pending request. */
@Injectable()
export class BancassuranceEffects {
  /**
   * The injected fields must stay above the effects: `createEffect` calls its function at once,
   * while the fields are being initialised, and that function already reads `actions$` and
   * `store`.
   */
  private readonly actions$ = inject(Actions);
  private readonly http = inject(BancassuranceHttpService);
  private readonly orders = inject(Orders);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * Dispatches up to two actions for one request. If there are 45 policies and the first page has
   * 20, progress reports 20 of 45, and success follows once all pages are there. The interim
   * policies themselves don't reach the state.
   */
  readonly loadPrimaryInsurancePolicies$ = this.load(
    Ban.loadPrimaryInsurancePolicies,
    Ban.clearLoadedPrimaryInsurancePolicies,
    () =>
      this.loadPolicies().pipe(
        map(({ data, totalYearlyPrice, totalAmount, hasMore }) =>
          hasMore
            ? Ban.primaryInsurancePoliciesProgress({ progress: { currentAmount: data.length, totalAmount } })
            : Ban.loadPrimaryInsurancePoliciesSuccess({ data, totalYearlyPrice }),
        ),
      ),
    Ban.loadPrimaryInsurancePoliciesFailure,
  );

  /** The customer has given or withdrawn the consent to share data, so the partner's answers change. */
  readonly followConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SavePermissionsSuccess, WithdrawPermissionsSuccess),
      filter(({ permissionGroup }) => permissionGroup === PermissionGroup.BANCASSURANCE_DATA_PRIVATE),
      switchMap(() => [
        Ban.clearInsuranceDetails(),
        Ban.clearLoadedPrimaryInsurancePolicies(),
        Ban.loadPrimaryInsurancePolicies(),
      ]),
    ),
  );

  /**
   * Reports no progress: the interim result is filtered out, and success is dispatched only with
   * the complete list.
   */
  readonly loadMastercardInsurancePolicies$ = this.load(
    Ban.loadMastercardInsurancePolicies,
    Ban.clearLoadedMastercardInsurancePolicies,
    () =>
      this.loadPolicies(1, BancassurancePartner.MASTERCARD).pipe(
        filter(({ hasMore }) => !hasMore),
        map(({ data }) => Ban.loadMastercardInsurancePoliciesSuccess({ data })),
      ),
    Ban.loadMastercardInsurancePoliciesFailure,
  );

  readonly loadBenefitsText$ = this.load(
    Ban.loadBenefitsText,
    Ban.clearLoadedBenefitsText,
    () => this.http.getBenefitsText().pipe(map((data) => Ban.loadBenefitsTextSuccess({ data }))),
    Ban.loadBenefitsTextFailure,
  );

  readonly loadInsuranceText$ = this.load(
    Ban.loadInsuranceText,
    Ban.clearLoadedInsuranceText,
    () => this.http.getInsuranceText().pipe(map((data) => Ban.loadInsuranceTextSuccess({ data }))),
    Ban.loadInsuranceTextFailure,
  );

  /** Without these texts, buttons have no labels. If they haven't loaded, each page of the portal tries again. */
  readonly loadMissingInsuranceText$ = createEffect(() =>
    this.actions$.pipe(
      ofType(routerNavigatedAction),
      filter(({ payload }) => payload.event.urlAfterRedirects.includes(`/${BancassuranceRoutePath.BASE}/`)),
      withLatestFrom(this.store.select(BancassuranceSelectors.insuranceText)),
      filter(([, { data, isLoading }]) => !data && !isLoading),
      map(() => Ban.loadInsuranceText()),
    ),
  );

  /**
   * The success action carries no id. Since a newer request cancels the older one, the answer
   * belongs to the id that was asked for last, and the reducer relies on this.
   */
  readonly loadInsuranceDetails$ = this.load(
    Ban.loadInsuranceDetails,
    Ban.clearInsuranceDetails,
    ({ id }) => this.http.getInsuranceDetails(id).pipe(map((data) => Ban.loadInsuranceDetailsSuccess({ data }))),
    Ban.loadInsuranceDetailsFailure,
  );

  readonly loadCustomer$ = this.load(
    Ban.loadCustomer,
    Ban.clearCustomer,
    () => this.http.getCustomer().pipe(map((data) => Ban.loadCustomerSuccess({ data }))),
    Ban.loadCustomerFailure,
  );

  readonly loadPartnership$ = this.load(
    Ban.loadPartnership,
    Ban.clearPartnership,
    () => this.http.getPartnership().pipe(map((data) => Ban.loadPartnershipSuccess({ data }))),
    Ban.loadPartnershipFailure,
  );

  /**
   * Ignores further requests while one is under way, and has no action to cancel it. The error is
   * caught inside, so the effect goes on listening after a failure.
   */
  readonly loadLeadStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Ban.loadLeadStatus),
      exhaustMap(() =>
        this.http.getLeadStatus().pipe(
          map((data) => Ban.loadLeadStatusSuccess({ data })),
          catchError((error: unknown) => of(Ban.loadLeadStatusFailure({ error: toError(error) }))),
        ),
      ),
    ),
  );

  /**
   * Leads are sent side by side: neither a second lead nor `clearLead` stops one that is already
   * under way.
   */
  readonly sendLead$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Ban.sendLead),
      mergeMap(({ lead }) => this.sendLead(lead)),
    ),
  );

  /**
   * Runs the request as an order with a translated name, and the order's outcome decides which
   * action follows.
   */
  private async sendLead(lead: Lead): Promise<Action> {
    const name = this.translate.instant('bancassurance.contact-me.order') as string;
    const { outcome, error } = await this.orders.place({ name, about: 'insurance lead', change: lead }, ({ send }) =>
      send(this.http.sendLead(lead)),
    );
    // Every outcome other than "done" counts as a failure. If it comes without an error, `toError`
    // gives status 0.
    return outcome === 'done' ? Ban.sendLeadSuccess() : Ban.sendLeadFailure({ error: toError(error) });
  }

  /**
   * Builds an effect that answers each `request` action with the actions from `ask`. An action
   * creator has a `type` of its own, so `request` and `clear` can be passed without being called;
   * the call signature only tells the compiler which properties `ask` receives.
   */
  private load<Request extends Action>(
    request: Action<string> & ((...args: never[]) => Request),
    clear: Action,
    ask: (request: Request) => Observable<Action>,
    failure: Failure,
  ) {
    // A new request replaces the pending one through `switchMap`. `catchError` and `takeUntil` sit
    // on the inner stream, so a failure or a clear action ends just this request and the effect
    // keeps listening. After a clear action, neither success nor failure follows.
    return createEffect(() =>
      this.actions$.pipe(
        ofType(request.type),
        switchMap((action) =>
          ask(action as Request).pipe(
            catchError((error: unknown) => of(failure({ error: toError(error) }))),
            takeUntil(this.actions$.pipe(ofType(clear.type))),
          ),
        ),
      ),
    );
  }

  /** Emits the policies of the first page, then those of all pages. The other pages load in parallel. */
  private loadPolicies(first?: number, provider?: BancassurancePartner): Observable<LoadedPolicies> {
    // A failure of any page fails the whole load, even after the interim result has been emitted.
    // A newer request or a clear action also cancels the pages still loading, since they are part
    // of the same stream.
    return this.http.getInsurancePolicies(first, provider).pipe(
      switchMap((page) => {
        // The first page is already there, so the rest start at 2: with 4 pages in total, the
        // indexes 0 to 2 ask for pages 2, 3 and 4.
        const others = Array.from({ length: page.hasMore ? page.totalPages - 1 : 0 }, (_, index) =>
          this.http.getInsurancePolicies(index + 2, provider),
        );
        // `forkJoin` completes without a value for an empty array, so a single page has to be
        // emitted here or the load would never succeed.
        if (!others.length) return of(addUp([page]));
        return forkJoin(others).pipe(
          map((pages) => addUp([page, ...pages])),
          startWith(addUp([page], true)),
        );
      }),
    );
  }
}

/** Opens the partner's pages, and the app's pages that lead to them. */
@Injectable()
export class BancassuranceLinkEffects {
  private readonly actions$ = inject(Actions);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly availability = inject(FeatureAvailabilityService);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly fallbackBase = inject(RoutingFallbackService).fallbackBase;
  /**
   * Can be missing, hence the `?.` wherever a link is read. `open` then receives no address and
   * does nothing.
   */
  private readonly partner = inject(INSURANCE_PARTNER);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  /**
   * These fields call `openPartner` while the class is being created, so they too have to come
   * after the injected fields.
   */
  readonly openBusinessInsuranceLink$ = this.openPartner(Ban.openBusinessInsuranceLink, 'business');
  readonly openAgricultureInsuranceLink$ = this.openPartner(Ban.openAgricultureInsuranceLink, 'agriculture');
  readonly openPrivateInsuranceLink$ = this.openPartner(Ban.openPrivateInsuranceLink, 'private');
  readonly openQuotesCalculatorLink$ = this.openPartner(Ban.openInsuranceQuotesCalculatorLink, 'quotesCalculator');
  readonly openLoginLink$ = this.openPartner(Ban.openLoginLink, 'login');

  readonly openAddress$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Ban.openMastercardTravelLink, Ban.openReportClaimLink),
        tap(({ url }) => void this.open(url, LinkType.HttpNewWindow)),
      ),
    { dispatch: false },
  );

  /**
   * Passes no link type, unlike the partner's web pages, which are opened in a new window.
   */
  readonly openDocument$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Ban.openDocument),
        tap(({ url }) => void this.open(url)),
      ),
    { dispatch: false },
  );

  /**
   * Waits for the first answer about availability that isn't null before it decides. A further
   * press in the meantime starts the wait again, so one page opens, not two.
   */
  readonly openBenefitsLink$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Ban.openBenefitsLink),
      switchMap(() =>
        this.availability.isAvailable(BanFeature.INTERNAL_BENEFITS_PAGE).pipe(
          filter((isAvailable) => isAvailable !== null),
          take(1),
        ),
      ),
      withLatestFrom(this.store.select(selectRouteDataKey<string>('basePath'))),
      switchMap(([isInternal, basePath = this.fallbackBase]) => {
        // `basePath` falls back to `fallbackBase` only if the route has none, that is, if it is
        // undefined.
        const { BASE, BENEFITS } = BancassuranceRoutePath;
        if (isInternal) return of(Go.withUrl(`${basePath}/${BASE}/${BENEFITS}`));
        // The external page is opened as a side effect, and `EMPTY` means that no action follows.
        void this.open(this.partner?.links.benefits, LinkType.HttpNewWindow);
        return EMPTY;
      }),
    ),
  );

  /**
   * Presses are ignored until the modal has been opened or has failed, so a double press doesn't
   * open it twice.
   */
  readonly bookMeeting$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Ban.openBookInsuranceMeetingMFModal),
        exhaustMap(() => this.bookMeeting()),
      ),
    { dispatch: false },
  );

  private openPartner(action: Action, link: keyof InsurancePartner['links']) {
    return createEffect(
      () =>
        this.actions$.pipe(
          ofType(action.type),
          tap(() => void this.open(this.partner?.links[link], LinkType.HttpNewWindow)),
        ),
      { dispatch: false },
    );
  }

  /**
   * Catches failures both of getting the API and of opening the address. Callers start it with
   * `void` and don't wait, so an error that left this method would go unhandled.
   */
  private async open(address: string | undefined, linkType?: LinkType): Promise<void> {
    if (!address) return;
    try {
      await (await this.apis.getApi(EXTERNAL_LINKS_API)).open(address, linkType);
    } catch (error) {
      this.tellFailure(error);
    }
  }

  private async bookMeeting(): Promise<void> {
    try {
      // `meetings` can be undefined, when the customer has left before the API was there; then no
      // modal opens.
      const meetings = await this.presses.unlessCustomerLeft(this.apis.getApi(INSURANCE_MEETING_API));
      await meetings?.openModal();
    } catch (error) {
      this.tellFailure(error);
    }
  }

  /**
   * Records the error for telemetry and shows the customer a general toast.
   */
  private tellFailure(error: unknown): void {
    this.telemetry.trackError(error);
    this.errors.showGeneralToast(error);
  }
}

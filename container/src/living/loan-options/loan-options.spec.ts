/*
 * Tests the loan options from the store to the drawers, with the real reducers, effects and
 * facades and with faked HTTP, overlays and modal. Before each test a new store is built, with
 * small reducers that supply the query parameters and the consent and record the actions. The
 * tests then dispatch actions or press buttons, answer the requests by hand in the order in which
 * the app sends them, and read the result from a facade, the recorded actions or the closed modal.
 * Since a request stays pending until it is answered, the states in between can be checked too.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { type Action, createAction, props, provideStore, Store } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import { type FakeModalRef, type FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import {
  ClearPermissionRedirectUrl,
  CreditPermissionComponent,
  GetCreditPermission,
  type Permission,
  type PermissionView,
  SetCreditPermissionRedirectUrl,
} from '../../consents';
import { generalKey, routerKey } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { livingBaseProviders } from '../base/providers';
import {
  cancelLoanListOptions,
  clearLoanListOptions,
  type FilterConfiguration,
  type FilterProps,
  type GenericOptionType,
  loadQuestionGuide,
  LoanListOptionsFilterActions,
  type LoanListOptionsResult,
  LoanType,
  updateLoanListOptionsFilter,
  updateQuestionGuide,
} from './contract';
import { isOfLoanType, optionProductKey, toCalculationFilter } from './filter';
import { LivingCreditConsentGuard } from './living-credit-consent.guard';
import { LoanDisbursementDateSelectorComponent } from './loan-disbursement-date-selector.component';
import { LoanListOptionsFacade } from './loan-list-options.facade';
import { LoanOptionsFilterDrawerComponent } from './loan-options-filter-drawer.component';
import { LoanTypeDrawerComponent } from './loan-type-drawer.component';
import { ProductGuideFacade } from './product-guide.store';
import { loanOptionsProviders } from './providers';

const A = 'home-and-loans/boliglaan';
const C = `${A}/calculation/loanlistoptions`;
/**
 * Has no term, no loan type and no selected flags, so a calculation with it uses the term it is
 * given and all three periods.
 */
const configuration: FilterConfiguration = {
  instalmentFreedom: {
    disableInstalmentFreedomOptions: false,
    instalmentFreeOptions: [
      { type: 'NONE', text: '0', isCurrent: true },
      { type: 'FIVE', text: '5', isCurrent: false },
      { type: 'TEN', text: '10', isCurrent: false },
    ],
  },
};
/**
 * The term differs from the default of 30, which makes a calculation without a chosen term run
 * twice. The periods contain NONE twice, and THIRTY belongs to the option with nextInterestReset
 * true, so that both the removal of duplicates and the exclusion can be seen.
 */
const result: LoanListOptionsResult = {
  loanForRefinance: { term: 24 },
  interestResetOptions: [
    { interestResetId: '1', interestResetOptionId: '1', instalmentFreedomType: 'THIRTY', nextInterestReset: true },
    { interestResetId: '1', interestResetOptionId: '2', instalmentFreedomType: 'NONE', nextInterestReset: false },
  ],
  refinanceOptions: [
    { instalmentFreedomType: 'TEN', newLoan: { interestRateVariable: true }, productType: 'F5' },
    { instalmentFreedomType: 'NONE', newLoan: { interestRateVariable: false }, productType: 'FIXED' },
  ],
};

/** Sets the consent in the store. */
const setCredit = createAction('credit', props<{ view: Omit<PermissionView, 'isGiven'> }>());

let gateway: HttpTestingController;
let store: Store;
let dispatched: Action[];

beforeEach(() => {
  dispatched = [];
  // A reducer is passed the actions of the effects as well as those of the tests, so recording
  // here catches both. It never changes its own state.
  const record = (state = null, action: Action) => {
    dispatched.push(action);
    return state;
  };
  const router = (state = { state: { root: { queryParams: { propertyNo: '7', documentId: 'doc' } } } }) => state;
  // The consent is absent until setCredit is dispatched, which lets a test begin with a customer
  // whose answer isn't known yet.
  const general = (state: object = {}, action: Action) =>
    action.type === setCredit.type
      ? {
          enrollment: {
            permissions: {
              groups: { kredit: { isValid: true } },
              views: { kredit: (action as ReturnType<typeof setCredit>).view },
            },
          },
        }
      : state;
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideModal(),
      provideGatewayTesting(),
      provideStore({ record, [routerKey]: router, [generalKey]: general }),
      ...livingBaseProviders,
      ...loanOptionsProviders,
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  // Forgets what was dispatched while the store and its effects started, so the tests find just
  // their own actions.
  dispatched.length = 0;
});

/**
 * Fails unless exactly one open request matches. A match is also taken off the list of open
 * requests, so the same path can be expected again for the next calculation.
 */
const requestTo = (path: string) => gateway.expectOne(({ url }) => url.startsWith(path));
const overlays = () => TestBed.inject(Overlays) as FakeOverlays;
const modal = () => TestBed.inject(ModalRef) as FakeModalRef;
const types = () => dispatched.map(({ type }) => type);

describe('the calculation', () => {
  const facade = () => TestBed.inject(LoanListOptionsFacade);
  const load = (documentId = 'doc') =>
    store.dispatch(LoanListOptionsFilterActions.load({ propertyNo: '7', documentId }));
  // Passes 24 as the term, not the default of 30. The effect then doesn't take the term for a
  // guess, so each update in these tests leads to one calculation and not two.
  const update = (filterConfig: FilterConfiguration) =>
    store.dispatch(updateLoanListOptionsFilter({ filterConfig, currentTerm: 24 }));

  test('starts when the filter has loaded, for the loan in the address', async () => {
    load();
    // No calculation has started at this point. The loading state comes from the filter, which the
    // facade passes on as that of the calculation.
    expect(await firstValueFrom(facade().loanListOptionsBehaviours$)).toMatchObject({ loading: true });
    requestTo(`${A}/filterconfiguration/7/doc`).flush(configuration);
    const push = requestTo(`${C}/push`);
    // The id is new for each request, so it is split off before the exact comparison and used to
    // find the matching pull.
    const { calculationId, ...body } = push.request.body as { calculationId: string };
    expect(body).toEqual({
      instalmentFreedomTypes: ['NONE', 'FIVE', 'TEN'],
      propertyNo: '7',
      documentId: 'doc',
      allProducts: false,
      term: 30,
    });
    push.flush({});
    requestTo(`${C}/pull/${calculationId}`).flush(result);

    // The first answer contains the term of the present loan, so the app calculates again.
    const again = requestTo(`${C}/push`);
    expect(again.request.body).toMatchObject({ ...body, term: 24 });
    again.flush({});
    // Answers with 23 although 24 was requested. The verify that follows shows that no third
    // calculation starts, because only a request with the default term is repeated.
    requestTo(`${C}/pull`).flush({ ...result, loanForRefinance: { term: 23 } });
    gateway.verify();
    expect(await firstValueFrom(facade().loanListOptions$)).toHaveLength(4);
    // The last action reports the periods back to the filter: THIRTY is left out, and NONE appears
    // once although two loans have it.
    expect(dispatched.at(-1)).toMatchObject({ instalmentFreedomTypes: ['NONE', 'TEN'] });
    const { currentTerm, filterConfig } = await firstValueFrom(facade().loanListOptionsFilterComponentProps$);
    // The present term comes from the second answer, while the filter still has no term, as the
    // customer hasn't chosen one.
    expect([currentTerm, filterConfig.term]).toEqual([23, undefined]);
    // FIVE occurs in none of the calculated loans, so it is the one marked as missing.
    expect(filterConfig.instalmentFreedom.instalmentFreeOptions.map(({ isMissing }) => isMissing)).toEqual([
      false,
      true,
      false,
    ]);
  });

  test('only returns the result for the latest filter', async () => {
    update({ ...configuration, term: 10 });
    requestTo(`${C}/push`).flush({});
    const late = requestTo(`${C}/pull`);
    // The second update arrives while the first pull is still open. Switching to the new request
    // unsubscribes from the old one, which cancels it.
    update({ ...configuration, term: 20 });
    expect(late.cancelled).toBe(true);
    requestTo(`${C}/push`).flush({});
    // An empty answer is a valid result without loans, so it ends in noContent and not in an
    // error.
    requestTo(`${C}/pull`).flush({});
    expect(await firstValueFrom(facade().loanListOptionsBehaviours$)).toMatchObject({ noContent: true });
  });

  test('is cancelled when the customer leaves the page, with all pending requests', async () => {
    load();
    const choices = requestTo(`${A}/filterconfiguration`);
    // Cancels twice, at different stages: here while the filter is loading, and further down while
    // the push is pending. The second needs the takeUntil around the whole chain, since no pull
    // has started yet.
    store.dispatch(cancelLoanListOptions());
    expect(choices.cancelled).toBe(true);
    update(configuration);
    const push = requestTo(`${C}/push`);
    store.dispatch(cancelLoanListOptions());
    expect(push.cancelled).toBe(true);
    expect(await firstValueFrom(facade().loanListOptionsBehaviours$)).toMatchObject({ loading: false });
  });

  test('reports a failure, and starts again with the next change of the filter', async () => {
    update(configuration);
    requestTo(`${C}/push`).flush('closed', { status: 503, statusText: 'closed' });
    expect(await firstValueFrom(facade().loanListOptionsBehaviours$)).toMatchObject({ outOfHours: true });
    update(configuration);
    // Finding this request is the check itself. It would not be sent if the failure had ended the
    // effect.
    requestTo(`${C}/push`);
  });

  test('is skipped if the filter has not changed, and the loan type is still applied', async () => {
    update(configuration);
    requestTo(`${C}/push`).flush({});
    requestTo(`${C}/pull`).flush(result);
    // Marked as unchanged, so no request may go out, but the new loan type has to narrow the
    // result that is already there. Of the four options one new loan has a fixed rate. An interest
    // reset would show up as undefined in the list of product types.
    update({ ...configuration, loanType: { type: LoanType.FixedRate }, isUnchanged: true });
    gateway.verify();
    const options = await firstValueFrom(facade().loanListOptions$);
    expect(options.map(({ refinanceOption }) => refinanceOption?.productType)).toEqual(['FIXED']);
    // The flag describes one update and must not stay in the stored filter, where it could make
    // later updates look unchanged.
    expect(await firstValueFrom(facade().filterConfig$)).not.toHaveProperty('isUnchanged');
  });

  test('keeps the first filter as the default until another loan is opened', async () => {
    const defaultTerm = async () =>
      (await firstValueFrom(facade().loanListOptionsFilterComponentProps$)).defaultFilterConfig.term;
    const open = (documentId: string, term: number) => {
      load(documentId);
      requestTo(`${A}/filterconfiguration`).flush({ ...configuration, term });
    };
    // Opening loan a twice, with 11 and then 12, keeps 11 as the default that the drawer resets
    // to. Loan b brings its own default of 13.
    open('a', 11);
    open('a', 12);
    expect(await defaultTerm()).toBe(11);
    open('b', 13);
    expect(await defaultTerm()).toBe(13);
    store.dispatch(clearLoanListOptions());
    expect(await firstValueFrom(facade().loanListOptions$)).toEqual([]);
  });
});

test('a filter without a selected period uses all periods', () => {
  const { instalmentFreeOptions } = configuration.instalmentFreedom;
  const chosen = (selected: boolean[]) =>
    toCalculationFilter({
      instalmentFreedom: {
        disableInstalmentFreedomOptions: false,
        instalmentFreeOptions: instalmentFreeOptions.map((option, index) => ({ ...option, selected: selected[index] })),
      },
    }).instalmentFreedomTypes;
  expect(chosen([false, true, false])).toEqual(['FIVE']);
  // With nothing selected the calculation would have no periods to work with, so this case gives
  // the same list as selecting them all.
  expect(chosen([false, false, false])).toEqual(['NONE', 'FIVE', 'TEN']);
});

test('a loan is identified by its rate and product', () => {
  // The gap in the destructuring skips the undefined entry, so variable is the third element.
  const [reset, , variable] = [
    { type: 'INTEREST_RESET_OPTION' as const },
    undefined,
    { type: 'REFINANCE_OPTION' as const, refinanceOption: result.refinanceOptions![0] },
  ];
  // An option without its details still gets a key: an interest reset counts as variable, a new
  // loan as not variable. An unknown type throws instead of ending up in either group.
  expect(optionProductKey(reset)).toEqual({ interestRateVariable: true, productType: '' });
  expect(optionProductKey(variable)).toEqual({ interestRateVariable: true, productType: 'F5' });
  expect(optionProductKey({ type: 'REFINANCE_OPTION' })).toEqual({ interestRateVariable: false, productType: '' });
  expect(() => optionProductKey({ type: 'OTHER' as GenericOptionType })).toThrow('Unknown loanListOption type OTHER');

  // Both loans have a variable rate, as the advice asks for. The product decides between them: F5
  // is in the advice, and the interest reset has no such product.
  const advised = {
    type: LoanType.GuidedProduct,
    adviceResult: { adviceLoanType: LoanType.VariableRate, adviceProductTypes: ['F5'] },
  };
  expect(isOfLoanType(advised, optionProductKey(variable))).toBe(true);
  expect(isOfLoanType(advised, optionProductKey(reset))).toBe(false);
});

describe('the guide', () => {
  const questions = () => firstValueFrom(TestBed.inject(ProductGuideFacade).selectQuestionGuide$);
  // Reads the present list first, because the dispatched question has to carry all its data along
  // with the new answer. The index counts the questions shown at that moment.
  const answer = async (index: number, answer: boolean) =>
    store.dispatch(updateQuestionGuide({ updateQuestion: { ...(await questions())[index], answer } }));

  test('leads through the questions to an advice, and an earlier answer can be changed', async () => {
    const advice = { adviceText: 'F5', adviceLoanType: LoanType.VariableRate };
    store.dispatch(loadQuestionGuide());
    // Both questions have the same text on purpose, so an answer can't be matched to its question
    // by the text alone.
    requestTo(`${A}/advice/questiontree`).flush({
      question: 'Safe?',
      yes: { adviceText: 'Fixed' },
      no: { question: 'Safe?', yes: advice, no: advice },
    });
    expect(await questions()).toMatchObject([{ question: 'Safe?' }]);
    await answer(0, false);
    await answer(1, true);
    expect(await questions()).toMatchObject([{ answer: false }, { answer: true }, advice]);
    // Changing the first answer to yes moves to the other branch. The second question and its
    // advice must disappear, and the comparison of arrays also checks the length, so leftovers
    // would fail the test.
    await answer(0, true);
    expect(await questions()).toMatchObject([{ answer: true }, { adviceText: 'Fixed' }]);
  });
});

describe('the consent', () => {
  // Fills in a complete view, so a test names just the part that matters to it.
  const know = (view: Partial<PermissionView>) =>
    store.dispatch(setCredit({ view: { loading: false, isPending: false, permissions: [], footnotes: [], ...view } }));
  const answered = (answer: boolean) =>
    know({ permissions: [{ id: 'kredit', answer: { number: 1, answer } } as Permission] });
  // Returns the array at once and fills it as the guard emits. A test can therefore see that a
  // visit is still waiting, as an empty array, and later find the answer in the same array.
  const visit = () => {
    const answers: boolean[] = [];
    TestBed.inject(LivingCreditConsentGuard)
      .canActivate({} as ActivatedRouteSnapshot, { url: '/tmq/living/site' } as RouterStateSnapshot)
      .subscribe((answer) => answers.push(answer));
    return answers;
  };

  test('is asked for, and then the page opens', async () => {
    const first = visit();
    expect(types()).toContain(GetCreditPermission.type);
    answered(false);
    // A refusal ends this visit with false and opens the question, with the address stored for the
    // way back.
    expect(first).toEqual([false]);
    const [question] = overlays().modals;
    expect(question.config).toMatchObject({
      component: CreditPermissionComponent,
      componentProps: { hideIntro: true },
    });
    expect(dispatched).toContainEqual(SetCreditPermissionRedirectUrl('/tmq/living/site'));
    const second = visit();
    answered(false);
    expect(second).toEqual([false]);
    // Still one modal after the second refusal: the question that is already open is not stacked.
    expect(overlays().modals).toHaveLength(1);

    const third = visit();
    // The refusal in the store is not reused as an answer. The visit waits until the consent has
    // been loaded again, and then yes opens the page and closes the question.
    expect(third).toEqual([]);
    answered(true);
    expect(third).toEqual([true]);
    expect(question.ref.isClosed).toBe(true);
    await vi.waitFor(() => expect(types()).toContain(ClearPermissionRedirectUrl.type));
  });

  // An error is not a refusal, so the question must stay closed. After the customer agrees to try
  // again, the consent is requested a second time, and the visit that was waiting all along gets
  // its answer.
  test('that could not be loaded shows an alert, and is loaded again when the customer wants it', async () => {
    const answers = visit();
    know({ loading: true });
    know({ error: {} });
    await vi.waitFor(() => expect(overlays().alerts).toHaveLength(1));
    expect(overlays().modals).toHaveLength(0);
    overlays().alerts[0].answer(true);
    await vi.waitFor(() => expect(types().filter((type) => type === GetCreditPermission.type)).toHaveLength(2));
    answered(true);
    expect(answers).toEqual([true]);
  });
});

describe('the drawers', () => {
  const open = (props: Partial<FilterProps> = {}) => {
    const fixture = TestBed.createComponent(LoanOptionsFilterDrawerComponent);
    const all = { defaultTerm: 24, filterConfig: configuration, defaultFilterConfig: configuration, ...props };
    // The required inputs must be set before the first change detection, because reading them
    // earlier throws.
    for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return fixture;
  };
  const press = (page: ParentNode, id: string) => page.querySelector<HTMLElement>(`[data-testid=${id}]`)!.click();

  test('filter: reports when nothing has changed', () => {
    open();
    press(document, 'confirm-filter');
    expect(modal().result).toEqual({ ...configuration, isUnchanged: true });
  });

  test('filter: closes with the term that the customer has chosen', async () => {
    const fixture = open({ currentTerm: 24 });
    press(fixture.nativeElement as HTMLElement, 'terms');
    const [{ config, ref }] = overlays().modals;
    const terms = config.componentProps as { isSelected: boolean; isCurrent: boolean }[];
    // The present term of 24 is sorted in between 20 and 25, which puts it fourth, and it is both
    // selected and current.
    expect(terms.findIndex(({ isSelected, isCurrent }) => isSelected && isCurrent)).toBe(3);
    await ref.close(terms[0]);
    // The drawer applies the term after awaiting the closed modal. Without waiting here, confirm
    // could run before the change and return the old term.
    await fixture.whenStable();
    press(document, 'confirm-filter');
    expect(modal().result).toMatchObject({ term: 10, isUnchanged: false });
  });

  test('filter: "as soon as possible" selects the first available day', () => {
    // The first day has a time part while the choices below have none. Both forms have to lead to
    // the same day.
    const disbursementDates = { minDate: '2024-05-31T00:00:00Z', maxDate: '2024-08-30', bankHolidays: [] };
    const text = (selectedDisbursementDate?: string) => {
      const fixture = open({ disbursementDates, filterConfig: { ...configuration, selectedDisbursementDate } });
      return (fixture.nativeElement as HTMLElement).querySelector('[data-testid=disbursement-date]')!.textContent;
    };
    expect(text()).toContain('as_soon_as_possible');
    expect(text('2024-05-31')).toContain('31.05.2024');
    expect(text('2024-06-03')).not.toContain('as_soon_as_possible');
  });

  test('loan type: closes at once, except for the guide', () => {
    const fixture = TestBed.createComponent(LoanTypeDrawerComponent);
    fixture.componentRef.setInput('selectedLoanType', LoanType.GuidedProduct);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    expect(page.querySelector('qzl-product-selection-guide')).not.toBeNull();
    // Pressing the guide leaves the drawer open, as its questions still have to be answered. The
    // fixed rate needs nothing more and closes it with the choice.
    press(page, 'loan-type-GUIDED_PRODUCT');
    expect(modal().result).toBeUndefined();
    press(page, 'loan-type-FIXED_RATE');
    expect(modal().result).toEqual({ type: LoanType.FixedRate });
  });

  test('day: disables weekends, holidays and past days', async () => {
    // Fakes the date alone, so timers keep running and whenStable can finish.
    vi.useFakeTimers({ now: new Date('2024-05-07T12:00:00Z'), toFake: ['Date'] });
    const fixture = TestBed.createComponent(LoanDisbursementDateSelectorComponent);
    const dates = { minDate: '2024-05-06T00:00:00Z', maxDate: '2024-05-31', bankHolidays: ['2024-05-09T00:00:00Z'] };
    for (const [name, value] of Object.entries(dates)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    await fixture.whenStable();
    const day = (date: string) =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>(`[data-day="${date}"]`)!;
    // The clock stands on the seventh. The sixth is therefore past although minDate allows it, the
    // ninth is a holiday and the eleventh is a Saturday.
    const closed = ['2024-05-06', '2024-05-09', '2024-05-11'].map((date) => day(date).disabled);
    expect(closed).toEqual([true, true, true]);
    // The last day of the range can still be chosen, so maxDate is inclusive.
    day('2024-05-31').click();
    expect(modal().result).toBe('2024-05-31');
    vi.useRealTimers();
  });
});

/*
 * Checks the budget pages as a customer sees them, with the real routes and a real store but
 * made-up answers from the gateway. For the pages, `answers` holds what the bank sends, `open` and
 * `press` act and then let `settle` answer requests until the page is quiet, and the tests read
 * the rendered result. The two dialogs at the end are created alone: the one for a month's amount
 * is judged by its field and the actions it dispatches, the one for the calculation basis by what
 * it closes with.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { provideStore, ScannedActionsSubject } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { AmountInputComponent, ModalRef } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CustomRouterStateSerializer, GeneralErrorHandlerService } from '../../core';
import { provideGatewayTesting } from '../../core/testing';
import {
  BudgetAmountSign,
  BudgetCalculationBasis as Basis,
  BudgetPlanActions,
  type BudgetPlanManualVM,
  BudgetRuleFrequency as Frequency,
} from './contract';
import { BudgetPlanCalculationBasisComponent } from './plan/budget-plan-calculation-basis.component';
import { BudgetPlanManualAmountComponent } from './plan/budget-plan-manual-amount.component';
import { budgetRoutes } from './routes';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const failure = { status: 500, statusText: 'Server error' };

describe('pages', () => {
  /** Begins in July 2026. In the first hours of a Danish month it is still the month before in other time zones. */
  const months = (first: number, amount: number) =>
    Array.from({ length: 12 }, (_, index) => {
      // `Date` carries months across years: from 6 the list runs from July 2026 to June 2027, and
      // from -6 it runs from July 2025 to June 2026.
      const date = new Date(2026, first + index);
      const [month, year] = [date.getMonth() + 1, date.getFullYear()];
      // The budgeted amount grows month by month while the spent one stays the same. With 100 the
      // budget is 100, 200 and so on up to 1,200, together 7,800.
      return { month, year, budgetValue: dkk(amount * (index + 1)), spendValue: { amount } };
    });
  const category = (id: number, amount: number, own: object = {}) => ({
    id,
    isIncluded: true,
    isActive: false,
    calculationBasis: Basis.PREVIOUS_YEAR,
    budgetItems: months(6, amount),
    spendItems: months(-6, amount),
    ...own,
  });
  const main = (id: string, name: string, categoryType: string, ...subs: string[]) => ({
    id,
    name,
    categoryType,
    subCategories: subs.map((sub) => ({ id: sub, name: `${name} ${sub}`, parentId: Number(id), categoryType })),
  });

  // Maps a part of an address to the body sent for it. A key whose value is undefined still
  // matches and makes the request fail. The tests of this block share the object, so a key that
  // `beforeEach` doesn't set stays for the tests that follow.
  const answers: Record<string, object | undefined> = {};
  let harness: RouterTestingHarness;

  beforeEach(async () => {
    // The order of the keys matters, because the first one found in an address wins:
    // 'categories/consent' has to stand before 'categories'. The sums expected below follow from
    // these categories: 7,800 for 101 and −780 for 201 give 7,020, while 202 adds 0 and 203, with
    // −78, is excluded.
    Object.assign(answers, {
      'categories/consent': { isOptedIn: true },
      included: undefined,
      'budgets/overview': [{ id: 12, name: 'Everyday', accountNames: 'Salary' }],
      'budgets/12': {
        id: 12,
        startDate: { epochMilli: new Date(2026, 6).getTime() },
        publicIds: ['a'],
        categories: [
          category(101, 100),
          category(201, -10, { calculationBasis: Basis.MANUAL }),
          category(202, 0, { spendItems: undefined }),
          category(203, -1, { isIncluded: false }),
        ],
      },
      categories: {
        mainCategories: [main('1', 'Income', 'Income', '101'), main('2', 'Home', 'Expenses', '201', '202', '203')],
      },
    });
    // The empty catch-all route is where a test goes to leave the budget. The error service is
    // replaced by mocks, so a failed request shows no real toast.
    TestBed.configureTestingModule({
      providers: [
        provideSdkTesting(),
        provideGatewayTesting(),
        provideKitTesting(),
        provideRouter([
          { path: 'tmq/budget', children: budgetRoutes },
          { path: '**', children: [] },
        ]),
        provideStore({ router: routerReducer }),
        provideRouterStore({ serializer: CustomRouterStateSerializer }),
        provideEffects(),
        { provide: GeneralErrorHandlerService, useValue: { showFailedChange: vi.fn(), showGeneralToast: vi.fn() } },
      ],
    });
    harness = await RouterTestingHarness.create();
  });

  /** Answers the page's requests until there are no more. */
  async function settle(): Promise<void> {
    const gateway = TestBed.inject(HttpTestingController);
    // Three rounds in a row without a request count as quiet. A request sets the counter to -1,
    // which the loop raises to 0, so requests that follow from an answer are met as well.
    for (let quiet = 0; quiet < 3; quiet++) {
      await harness.fixture.whenStable();
      await new Promise((resolve) => setTimeout(resolve, 5));
      // `match` also takes the requests out of the controller, so none is answered twice.
      // Cancelled ones are left out because flushing them throws.
      const asked = gateway.match(() => true).filter(({ cancelled }) => !cancelled);
      for (const request of asked) {
        const body = Object.entries(answers).find(([path]) => request.request.url.includes(path))?.[1];
        if (body) request.flush(body);
        else request.flush(null, failure);
      }
      if (asked.length > 0) quiet = -1;
    }
  }
  // The navigation has to finish before `settle` starts to answer, so a route that waited for a
  // response would hang here.
  const open = async (path = '') => {
    await harness.navigateByUrl(`/tmq/budget/12${path}`);
    await settle();
  };
  const page = () => harness.routeNativeElement!;
  const text = () => page().textContent.replace(/\s+/g, ' ');
  const balance = () => page().querySelector('kit-balance')?.textContent.trim();
  const press = async (name: string) => {
    // Takes the first element whose label or text contains the name. If there is none, the test
    // fails at `click`.
    [...page().querySelectorAll<HTMLElement>('button, kit-item')]
      .find((each) => `${each.ariaLabel} ${each.textContent}`.includes(name))!
      .click();
    await settle();
  };
  const chart = (): KitChart => harness.fixture.debugElement.query(By.directive(KitChart)).componentInstance;
  // Emits the chart's output directly in place of a click on a bar. Index 0 is July 2026.
  const choose = async (index: number) => {
    chart().pointSelect.emit({ datasetIndex: 0, index });
    await settle();
  };

  it('shows a budget as a whole and by month, and its hint until the customer has closed it', async () => {
    await open();
    expect(page().querySelector('h1')?.textContent).toContain('Everyday');
    expect(balance()).toBe('7.020,00');
    expect(page().querySelector('tmq-sub-header-total')!.textContent).toMatch(/7\.800,00.*−780,00/s);
    await press('show-monthly-overview-button');
    // July has 100 − 10 = 90, and the twelfth month, chosen below, has 1,200 − 120 = 1,080.
    expect(balance()).toBe('90,00');
    expect(text()).toContain('Juli 2026');
    await choose(11);
    expect(balance()).toBe('1.080,00');
    expect(text()).toContain('Juni 2027');

    await press('close-hint');
    expect(text()).not.toContain('Tilpas Budget');
    // Leaving and coming back shows what is remembered: the hint stays closed, but the chosen
    // month is forgotten and the sum of all twelve is back.
    await harness.navigateByUrl('/');
    await open();
    expect(text()).not.toContain('Tilpas Budget');
    expect(balance()).toBe('7.020,00');
  });

  // 203 is the category with `isIncluded: false`. Its row skips the category's own page.
  it('opens the transactions of an excluded category at once', async () => {
    await open();
    await press('Home 203');
    expect(TestBed.inject(Router).url).toBe('/tmq/budget/12/2/203/transactions');
    expect(page().querySelector('h1')?.textContent).toContain('Home 203');
  });

  it.each([
    ['budgets/12', '', '7.020,00'],
    ['categories', '', '7.020,00'],
    ['categories', '/2', '−780,00'],
    ['categories', '/1/101', '7.800,00'],
  ])('offers a retry when %s fails for the page "%s"', async (address, path, sum) => {
    const { [address]: answer } = answers;
    // Setting the value to undefined keeps the key in its place, so the order of matching is the
    // same once the answer is put back.
    answers[address] = undefined;
    await open(path);
    expect(text()).toContain('load-error');
    answers[address] = answer;
    await press('Prøv igen');
    expect(balance()).toBe(sum);
  });

  it('shows a budget even if the consent to categories can’t be loaded', async () => {
    answers['categories/consent'] = undefined;
    await open();
    expect(balance()).toBe('7.020,00');
  });

  it('also loads the transactions when a failed budget is loaded again', async () => {
    const { 'budgets/12': budget } = answers;
    answers['budgets/12'] = undefined;
    await open('/2/201/transactions');
    // One failure is shown and not two, although the transactions have no answer yet either.
    expect(page().querySelectorAll('kit-failed')).toHaveLength(1);
    answers['budgets/12'] = budget;
    // Has to be there before the press, because the retry loads the transactions as well as the
    // budget.
    answers['transactions/booked'] = { transactions: [], hasMoreTransactions: false };
    await press('Prøv igen');
    expect(page().querySelector('kit-failed')).toBeNull();
    expect(page().querySelector('tmq-category-transaction-list')).not.toBeNull();
  });

  it('shows the categories of a main category for a month, and for all twelve again', async () => {
    await open('/2');
    const rows = () => [...page().querySelectorAll('tmq-budget-category-item')];
    // The badge's label is cut down to the part after its last dot. 201 is manual, 202 has no
    // badge and 203 is excluded.
    expect(rows().map((row) => row.querySelector('kit-badge')?.ariaLabel?.split('.').pop())).toEqual([
      'manual',
      undefined,
      'excluded',
    ]);
    expect(balance()).toBe('−780,00');
    const { data, readableData } = chart();
    // In August, the second month, 201 has a budget of −20 and −10 spent. The bars get positive
    // heights, while the readable data keeps the signs. Counting the excluded 203 would give 22
    // and 11.
    const ofSecondMonth = [data(), readableData()!].map(({ datasets }) => datasets.map((bars) => bars.data[1]));
    expect(ofSecondMonth).toEqual([[20, 10], [-20, -10]]); // prettier-ignore
    await choose(1);
    expect(balance()).toBe('−20,00');
    expect(rows()[0].textContent).toContain('−20,00');
    // Choosing the same bar again clears the choice.
    await choose(1);
    expect(balance()).toBe('−780,00');
  });

  it('excludes a category from the budget, and includes it again if the bank refuses', async () => {
    const actions: string[] = [];
    // Records what reaches the store, so that a change sent by the page itself, when it sets the
    // switch back, would be counted too.
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => actions.push(type));
    await open('/2/201');
    const toggle = () => page().querySelector('ion-toggle')!;
    const change = async (checked: boolean) => {
      toggle().dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await settle();
    };
    const changes = () => actions.filter((type) => type === BudgetPlanActions.categoryIncludedChanged.type).length;
    // 'included' has no answer yet, so this request fails and the category has to stay in the
    // budget.
    await change(false);
    expect(text()).not.toContain('budget-description-disabled-category');
    await change(true); // setting the switch back sends no further change
    expect(changes()).toBe(1);

    answers['included'] = {};
    // The budget's answer is changed as well, so that loading it again agrees with the change that
    // was accepted.
    const { categories, ...budget } = answers['budgets/12'] as { categories: readonly { id: number }[] };
    answers['budgets/12'] = {
      ...budget,
      categories: categories.map((each) => (each.id === 201 ? { ...each, isIncluded: false } : each)),
    };
    await change(false);
    expect(text()).toContain('budget-description-disabled-category');
    // An excluded category loses its chart but keeps its heading and the way to its account
    // entries.
    expect(page().querySelector('kit-chart')).toBeNull();
    expect(page().querySelector('h1')?.textContent).toContain('Home 201');
    expect(text()).toContain('view-account-entries');
  });

  it('opens the amount of a month that the customer has set', async () => {
    await open('/2/201');
    await press('Oktober 2026: ');
    const [{ config }] = TestBed.inject(FakeOverlays).modals;
    // October is the fourth month from July, so its budget is 4 × −10 = −40.
    expect(config.componentProps).toMatchObject({ budgetPlanManualVM: { month: 10, budgetValue: dkk(-40) } });
    expect(text()).not.toContain('beregnes ud fra dit forbrug');
  });
});

describe('amount of a month', () => {
  // Creates the dialog for July 2026 with −1,234.5 in a category of negative sign, unless `own`
  // says otherwise. It configures the test bed itself, so a second call in the same test needs a
  // reset first.
  async function edit(own: Partial<BudgetPlanManualVM> = {}) {
    TestBed.configureTestingModule({
      providers: [provideSdkTesting(), provideKitTesting(), provideModal(), provideStore()],
    });
    const fixture = TestBed.createComponent(BudgetPlanManualAmountComponent);
    fixture.componentRef.setInput('budgetPlanManualVM', {
      budgetId: 12,
      categoryId: 201,
      categoryTypeSign: BudgetAmountSign.negative,
      budgetValue: dkk(-1234.5),
      spendValue: { amount: -300 },
      month: 7,
      year: 2026,
      ...own,
    });
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const field: AmountInputComponent = fixture.debugElement.query(
      By.directive(AmountInputComponent),
    ).componentInstance;
    const sent: unknown[] = [];
    // Actions aren't replayed, so `sent` holds what is dispatched from here on and not what the
    // store did at its start.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => sent.push(action));
    const tell = async (control: string, detail: object) => {
      element.querySelector(control)!.dispatchEvent(new CustomEvent('ionChange', { detail }));
      await fixture.whenStable();
    };
    return {
      element,
      field,
      sent,
      press: async (name: string) => {
        const buttons = [...element.querySelectorAll('button')];
        buttons.find((each) => `${each.ariaLabel} ${each.textContent}`.includes(name))!.click();
        await fixture.whenStable();
        return field.value();
      },
      repeat: (checked: boolean) => tell('ion-toggle', { checked }),
      chooseFrequency: (value: Frequency) => tell('ion-radio-group', { value }),
    };
  }

  // A press goes to the next multiple of 10 and not by a fixed 10: 1,234.5 becomes 1,240 or 1,230,
  // and 7 becomes 10 or 0. At 0 the amount can't go lower.
  it.each([
    [1234.5, 1240, 1230],
    [1240, 1250, 1230],
    [7, 10, 0],
    [0, 10, 0],
  ])('goes from %d up to %d and down to %d', async (amount, more, less) => {
    const { field, press } = await edit({ budgetValue: dkk(-amount) });
    // The field shows the amount without its sign. In the last row the dialog gets −0, which
    // `toBe` tells from 0, so the field has to give a plain 0.
    expect(field.value()).toBe(amount);
    expect(await press('+10')).toBe(more);
    // The second press has to begin with the original amount, which takes a new dialog and
    // therefore a new test bed.
    TestBed.resetTestingModule();
    expect(await (await edit({ budgetValue: dkk(-amount) })).press('−10')).toBe(less);
  });

  it.each([
    [BudgetAmountSign.negative, -1234.5],
    [BudgetAmountSign.positive, 1234.5],
  ])('sends the amount with the sign %d of its category once the modal has closed', async (categoryTypeSign, value) => {
    const { press, sent } = await edit({ categoryTypeSign });
    await press('OK');
    expect(TestBed.inject(ModalRef)).toMatchObject({ isClosed: true });
    // The dialog gets −1,234.5 in both cases, so the sign sent comes from the category and not
    // from the old amount. Without the repeat switch the frequency is ANNUALLY.
    const rule = { year: 2026, month: 7, frequency: Frequency.ANNUALLY, value };
    expect(sent).toEqual([BudgetPlanActions.addBudgetRules({ budgetId: 12, categoryId: 201, rule })]);
  });

  it('repeats the amount every month by default, whatever was chosen before', async () => {
    const { press, repeat, chooseFrequency, sent } = await edit();
    await repeat(true);
    // This choice has to be dropped when the switch goes off, so that switching it on again starts
    // from MONTHLY.
    await chooseFrequency(Frequency.QUARTERLY);
    await repeat(false);
    await repeat(true);
    await press('OK');
    expect(sent).toMatchObject([{ rule: { frequency: Frequency.MONTHLY } }]);
  });

  it.each([
    [-300, BudgetAmountSign.negative, ' 300,00'],
    [300, BudgetAmountSign.negative, '+ 300,00'],
    [-300, BudgetAmountSign.positive, '- 300,00'],
  ])(
    'shows the sign of last year’s amount %d only if it is unusual for the category',
    async (amount, categoryTypeSign, shown) => {
      const { element } = await edit({ spendValue: { amount }, categoryTypeSign });
      expect(element.querySelector('p')?.textContent).toContain(shown);
      // ' 300,00' is also a part of '+ 300,00', so the check above would accept a plus sign in the
      // first row. This one rules it out.
      expect(element.querySelector('p')?.textContent).not.toContain(shown === ' 300,00' ? '+' : '−');
    },
  );
});

it.each([
  [Basis.PREVIOUS_YEAR, false],
  [Basis.MANUAL, true],
])('closes with the basis %s, and says whether it has changed', async (calculationBasics, hasChanged) => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting(), provideKitTesting(), provideModal()] });
  // The `closed` promise of `opened` gives what the component created below closes with.
  const opened = TestBed.inject(FakeOverlays).showModal({ component: BudgetPlanCalculationBasisComponent });
  const fixture = TestBed.createComponent(BudgetPlanCalculationBasisComponent);
  const bases = [Basis.PREVIOUS_YEAR, Basis.MANUAL];
  fixture.componentRef.setInput(
    'calculationBasis',
    bases.map((each) => ({ calculationBasis: each, selected: each === Basis.PREVIOUS_YEAR })),
  );
  await fixture.whenStable();
  // Clicks by position, which relies on the items being shown in the order of the input.
  (fixture.nativeElement as HTMLElement)
    .querySelectorAll<HTMLElement>('kit-item')
    [bases.indexOf(calculationBasics)].click();
  // Clicking the basis that is already selected closes the dialog too, with `hasChanged` false.
  expect(await opened.closed).toEqual({ calculationBasics, hasChanged });
});

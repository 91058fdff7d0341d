/*
 * Builds budgets and categories for tests and opens a budget page on them with a fake gateway. A
 * test makes a budget with `budgetOf` and `budgetCategory`, passes it to `openBudgetPage`, and
 * then works with the returned helpers. The category ids in the budget have to match those in
 * `categoryGroups` for the categories to have names.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import {
  type Budget,
  type BudgetCategory,
  CalculationBasis,
  type CategoryGroup,
  CategoryType,
  type TransactionCategory,
} from '../contract';
import { features } from '../features';
import { provideBudgetTesting } from '../testing';

export const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });

/** Creates a category with these amounts. The first one is for January. */
export function budgetCategory(id: number, amounts: number[], own: Partial<BudgetCategory> = {}): BudgetCategory {
  // `own` comes last, so it can replace any default. With the amounts -100 and -200, the budget
  // items are -100 for January 2027 and -200 for February 2027.
  return {
    id,
    isIncluded: true,
    isActive: false,
    calculationBasis: CalculationBasis.AVERAGE_YEAR,
    budgetItems: amounts.map((amount, index) => ({ month: index + 1, year: 2027, budgetValue: kroner(amount) })),
    spendItems: [],
    ...own,
  };
}

/**
 * The id has to stay 7, because `openBudgetPage` uses it in the page's address and in the
 * gateway's answer.
 */
export const budgetOf = (...categories: BudgetCategory[]): Budget => ({
  id: 7,
  name: 'Every day',
  startDate: { epochMilli: new Date(2027, 0, 1).getTime() },
  categories,
  excludedCategories: [],
});

/**
 * An expense unless a type is given, which is why only the income categories below name one.
 */
const category = (id: number, name: string, categoryType = CategoryType.Expenses): TransactionCategory => ({
  id,
  name,
  categoryType,
});

export const categoryGroups: CategoryGroup[] = [
  { id: 405, name: 'Income', categories: [category(1, 'Salary', CategoryType.Income)] },
  { id: 404, name: 'Gains', categories: [category(2, 'Interest', CategoryType.Income)] },
  { id: 413, name: 'Food', categories: [category(10, 'Supermarket'), category(11, 'Baker')] },
  { id: 407, name: 'Home', categories: [category(20, 'Rent'), category(21, 'Furniture')] },
];

export const URL = 'cvx/micro/budget';

/** Opens a page of the budget with the id 7. */
export async function openBudgetPage(
  path: string,
  budget: unknown,
  state?: object,
  categories: unknown = categoryGroups,
) {
  const { routes } = features;
  TestBed.configureTestingModule({ providers: [provideBudgetTesting(), provideRouter(routes)] });
  const gateway = TestBed.inject(FakeGateway);
  // Set before the navigation, because the page sends its first requests while it opens.
  gateway.answers = { [`GET ${URL}/7`]: budget, [`GET ${URL}/categories`]: categories };
  const { fixture } = await RouterTestingHarness.create();
  // Uses the router itself, because the harness's own `navigateByUrl` has no parameter for the
  // state. `path` is added directly after the 7, so it has to bring its own leading slash.
  await TestBed.inject(Router).navigateByUrl(`/categorygroups/7${path}`, { state });
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    element,
    fixture,
    gateway,
    overlays: TestBed.inject(FakeOverlays),
    // Reads the page anew at each call, so it also gives the rows after a `press`.
    rows: () => [...element.querySelectorAll('app-category-item')].map((row) => row.textContent.trim()),
    async press(text: string) {
      // Takes the first match in document order, and part of the text is enough. Choose a text
      // that no earlier button or item contains.
      const found = [...element.querySelectorAll<HTMLElement>('button, kit-item')].find((each) =>
        each.textContent.includes(text),
      );
      found!.click();
      await fixture.whenStable();
    },
    // Gives pairs of request and body in the order in which the gateway holds them. For GET, these
    // include the requests that loaded the page.
    sent: (method: string) =>
      gateway.requests.filter(({ request }) => request.startsWith(method)).map(({ request, body }) => [request, body]),
  };
}

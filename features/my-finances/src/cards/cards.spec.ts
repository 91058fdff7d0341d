/*
 * Renders the cards and the view selector with Angular's `TestBed` and compares their visible
 * texts with what a customer should read. `show` prepares the state, the English texts and the
 * component, and returns helpers to find, click and change inputs, each waiting until the page is
 * stable where needed. Factories build items, messages and views from defaults. Services are spied
 * on after rendering, through the same injector that the component uses.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { beforeEach, expect, test, vi } from 'vitest';
import baseTexts from '../base/texts/en.json';
import { NEW_WEALTH_ITEM, ViewFilter, type ViewInfo, type WealthItem, type WealthMessage } from '../contract';
import { WealthItemEditorService } from '../editors/wealth-item-editor.service';
import { type MyFinancesTestingOptions, provideMyFinancesTesting } from '../testing';
import { AccountCardComponent } from './account-card.component';
import { InvestmentCardComponent } from './investment-card.component';
import { OtherCardComponent } from './other-card.component';
import { PensionCardComponent } from './pension-card.component';
import { RealEstateCardComponent } from './real-estate-card.component';
import texts from './texts/en.json';
import { VehicleCardComponent } from './vehicle-card.component';
import { ViewSelectorComponent } from './view-selector.component';

const anna = 'anna';
const bo = 'bo';

/**
 * The description doubles as the id, so a message can refer to an item by its description. The
 * item belongs to Anna alone unless `more` says otherwise.
 */
const item = (description: string, amount: number, more: Partial<WealthItem> = {}): WealthItem => ({
  id: description,
  classType: 'AccountWealthItem',
  category: 'ACCOUNT',
  externalSource: true,
  ownership: { shares: [{ customerId: anna, share: 1 }] },
  description,
  value: kroner(amount),
  ...more,
});
/**
 * A manual pension that counts as savings, so by default its amount is part of the sum.
 */
const pension = (description: string, amount: number, more: Partial<WealthItem> = {}) =>
  item(description, amount, {
    classType: 'PensionWealthItem',
    category: 'PENSION',
    externalSource: false,
    calculatedAsSavings: true,
    ...more,
  });
const message = (messageCode: string, more: Partial<WealthMessage> = {}): WealthMessage => ({
  message: '',
  category: 'PENSION',
  type: 'ERROR',
  messageCode,
  reference: '',
  ...more,
});
/**
 * Splits the ownership evenly: one customer gets a share of 1, two get 0.5 each.
 */
const ownedBy = (...customerIds: string[]): Partial<WealthItem> => ({
  ownership: { shares: customerIds.map((customerId) => ({ customerId, share: 1 / customerIds.length })) },
});
const view = (id: string, more: Partial<ViewInfo> = {}): ViewInfo => ({
  id,
  type: 'PERSONAL',
  sharedWith: [],
  status: 'COMPLETED',
  hasActiveBankConsent: false,
  ...more,
});
const withBo: Partial<ViewInfo> = { type: 'SHARED', sharedWith: [{ customerId: bo, identifier: 'Bo' }] };

/**
 * Creates the component in a test module with its own state. Options are laid over the defaults
 * key by key, so a test names just what differs.
 */
async function show(component: Type<unknown>, inputs: object = {}, options: MyFinancesTestingOptions = {}) {
  const state = { customerId: anna, customerName: 'Anna', refNo: 7, currentView: view('own'), ...options.state };
  const staticProps = { locale: 'en', role: 'customer', ...options.staticProps } as const;
  // The module has to be configured before the first `inject`, which creates the injector and
  // fixes the providers.
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting({ ...options, state, staticProps }) });
  const translate = TestBed.inject(TranslateService);
  // Both sets of texts are merged at the top level. If they share a key, the card's text wins.
  translate.setTranslation('en', { ...baseTexts, ...texts });
  translate.use('en');
  const fixture = TestBed.createComponent(component);
  // Inputs go through `setInput`, as from a parent, so signals and change detection react. Waiting
  // for stability makes the new texts readable.
  const set = async (changed: object) => {
    for (const [name, value] of Object.entries(changed)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set(inputs);
  const element = fixture.nativeElement as HTMLElement;
  const find = (selector: string) => element.querySelector<HTMLElement>(selector);
  return {
    element,
    find,
    set,
    // A selector without a match throws here, so a missing button fails the test at the click.
    press: async (selector: string) => {
      find(selector)!.click();
      await fixture.whenStable();
    },
    /** The visible texts of each element that matches. */
    texts: (selector: string) => [...element.querySelectorAll(selector)].map(textOf),
  };
}

/**
 * Collects the text nodes one by one and joins them with single spaces. Plain `textContent` would
 * run the texts of neighbouring elements together, as in "Value4 items".
 */
function textOf(element: Element): string {
  const nodes = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: string[] = [];
  while (nodes.nextNode()) texts.push(nodes.currentNode.nodeValue!.trim());
  return texts.filter(Boolean).join(' ').replace(/\s+/g, ' ');
}
const SUMS = 'my-finances-summed-card-value-display';
const ROWS = 'my-finances-card-item';
const HEADER = 'h2 button';

beforeEach(() => {
  // Only `Date` is faked, so that ages of reports are fixed. Timers stay real, because the card
  // items use `setTimeout` to add their portions.
  vi.useFakeTimers({ now: new Date('2026-05-20T12:00'), toFake: ['Date'] });
});

test('a card shows its sums, and its items when it is open', async () => {
  const accounts = [
    item('Salary', 1000),
    item('Budget', 0),
    item('Attic', 500, { category: 'ACCOUNT', defaultCategory: 'OTHER' }),
    item('Holiday', 9000, { excludeValueFromTotal: true }),
    item('Loan', -300),
  ];
  const { find, press, texts } = await show(AccountCardComponent, { accounts });
  const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  // The value is 1000 + 0 + 500 = 1,500. Holiday is excluded from the amount but still counted as
  // one of the four items. A single item, such as the loan, is shown by name instead of a number.
  expect(texts(SUMS)).toEqual(['Value 4 items 1,500', 'Debt Loan −300']);
  // Rows are not created before the card is opened for the first time.
  expect(texts(ROWS)).toEqual([]);

  await press(HEADER);
  expect(find(HEADER)!.ariaExpanded).toBe('true');
  // Values come before debts and are sorted by description. Attic would be first by name, but
  // follows the others because it was moved here from another category.
  expect(texts(ROWS)).toEqual(['Budget 0', 'Holiday Not counted', 'Salary 1,000', 'Attic 500', 'Loan −300']);
  // A click on a sum does not close the card.
  await press(`${SUMS} kit-item`);
  expect(find(HEADER)!.ariaExpanded).toBe('true');
  await press(HEADER);
  expect(find(HEADER)!.ariaExpanded).toBe('false');
  // The header click that opens the card and the click on the sum are both logged. The header
  // click that closes it is not.
  expect(track.mock.calls).toEqual(Array(2).fill([{ type: 'wea_total_values_show_more_for_account_clicked' }]));
});

test('hundreds of items are added in portions', async () => {
  const accounts = Array.from({ length: 80 }, (_, index) => item(`Account ${index}`, index));
  const { press, texts } = await show(AccountCardComponent, { accounts });
  await press(HEADER);
  // The first portion has 25 rows. The check leaves room for more, since real timers may already
  // have added some by now.
  expect(texts(ROWS).length).toBeLessThan(80);
  // Polls until the last portion is in: 75 rows are followed by the remaining 5.
  await vi.waitFor(() => expect(texts(ROWS)).toHaveLength(80));
});

test('a card keeps its items while the input is undefined, and shows when it is empty or has failed', async () => {
  const { find, set, texts } = await show(OtherCardComponent, { otherItems: [item('Loan', -5)] });
  expect(texts(SUMS)).toEqual(['Debt Loan −5']);
  // Undefined means that there is no new answer yet, so the loan must stay visible. The empty list
  // further down is an answer, and brings up the empty text.
  await set({ otherItems: undefined });
  expect(texts(SUMS)).toHaveLength(1);
  await set({ otherItems: [] });
  expect(texts('kit-item')).toEqual(['You haven’t added anything else']);
  // The error takes the place of the empty text, although the list of items is still empty.
  await set({ messages: [message('UNKNOWN_ERROR')] });
  expect(texts('kit-failed').join()).toContain('We can’t load your other assets right now');
  expect(find('h2 kit-icon')).toBeNull();
});

test('opens an item, and passes on whether it may be changed', async () => {
  const loan = item('Loan', -5, { externalSource: false });
  const { find, press } = await show(AccountCardComponent, { accounts: [loan], manipulationAllowed: false });
  // The stub keeps the real editor from opening. It replaces the method on the instance that the
  // row has injected, so it works even after rendering.
  const open = vi.spyOn(TestBed.inject(WealthItemEditorService), 'open').mockResolvedValue();
  await press(HEADER);
  expect(find(`${ROWS} kit-item`)!.dataset['itemType']).toBe('Manual');
  await press(`${ROWS} kit-item`);
  // The arguments are the item, whether it is a debt, and whether it may be changed. The amount of
  // -5 makes the second one true.
  expect(open).toHaveBeenCalledWith(loan, true, false);
});

test('shows the amount in the original currency, and the date of the next instalment', async () => {
  // All three are in the account category, so one card can show them. The second has an original
  // amount in the same currency as its value, and repeating it would tell the customer nothing
  // new.
  const accounts = [
    item('Dollars', 700, { originalCurrencyValue: { amount: 100, currencyCode: 'USD' } }),
    item('Kroner', 700, { originalCurrencyValue: kroner(700) }),
    item('Mortgage', -9, {
      classType: 'MortgageWealthItem',
      name: 'Fixed',
      creditor: 'Some bank',
      nextInstallmentDate: '2026-06-11',
      showNextInstallmentDateInfo: true,
    }),
  ];
  const { press, texts } = await show(AccountCardComponent, { accounts });
  await press(HEADER);
  // Only the dollars get a second amount. The mortgage takes its title from the name and its
  // subtitle from the creditor, and the note about the payment comes from the instalment date and
  // its flag.
  expect(texts(ROWS)).toEqual(['Dollars 700 100 USD', 'Kroner 700', 'Fixed Some bank −9 After the payment on 11 Jun']);
});

test('shows homes without their loans, and asks for the home that a loan belongs to', async () => {
  // The home has no value of its own, so its 900 must come from the appraisal.
  const house = item('House', 0, {
    classType: 'RealEstateWealthItem',
    category: 'REAL_ESTATE',
    address: 'Birch Road 1',
    value: undefined,
    appraisals: [{ value: kroner(900) }],
  });
  const loan = item('Loan', -400, { classType: 'MortgageWealthItem', category: 'REAL_ESTATE', name: 'Loan' });
  const { find, press, set, texts } = await show(RealEstateCardComponent, {
    wealthItems: [house],
    messages: [message('MORTGAGE_UNAVAILABLE', { category: 'REAL_ESTATE' })],
  });
  // The message says that mortgages couldn't be fetched. The debt line then says so, instead of
  // leaving the impression that there are no loans.
  expect(texts(SUMS)).toEqual(['Value Birch Road 1 900', 'Debt Not available right now']);

  await set({ wealthItems: [loan], messages: [] });
  // A loan without a home turns the value line into an invitation to add one.
  expect(texts(SUMS)).toEqual(['Value Add home', 'Debt Loan −400']);
  const newItem = TestBed.inject(NEW_WEALTH_ITEM);
  // Stands for data left over from an item that was begun earlier. `add` must clear it before
  // setting the category, or it would end up in the new home.
  newItem.carInfo = { year: 1999 };
  const navigate = vi.spyOn(TestBed.inject(Overlays), 'navigateToModal');
  await press(`${SUMS} button`);
  expect(navigate).toHaveBeenCalledWith('/add-real-estate-item');
  expect(newItem).toMatchObject({ category: 'REAL_ESTATE', carInfo: undefined });
  // The button sits inside the sum, and its click must not open the card as a click on the sum
  // would.
  expect(find(HEADER)!.ariaExpanded).toBe('false');

  // Without permission to change anything the add button disappears, even though there is still no
  // home.
  await set({ manipulationAllowed: false });
  expect(find(`${SUMS} button`)).toBeNull();
  // When the only debt is excluded, the line says so instead of showing an amount.
  await set({ wealthItems: [{ ...loan, excludeValueFromTotal: true }] });
  expect(texts(SUMS)).toEqual(['Debt Loan Not counted']);
});

// An error always fails the card. The custody account warning fails it only when there are no
// investments to show, and the unrelated warning has no effect even with an empty list.
test.each([
  ['ERROR', 'UNKNOWN_ERROR', [], true],
  ['WARNING', 'CUSTODY_ACCOUNT_UNAVAILABLE', [], true],
  ['WARNING', 'CUSTODY_ACCOUNT_UNAVAILABLE', [item('Shares', 700)], false],
  ['WARNING', 'OTHER', [], false],
] as const)(
  'after %s %s with the investments %j the card shows an error: %s',
  async (type, code, investments, hasFailed) => {
    const messages = [message(code, { category: 'INVESTMENT', type })];
    const { find } = await show(InvestmentCardComponent, { investments, messages });
    expect(find('kit-failed') !== null).toBe(hasFailed);
  },
);

test('a customer without vehicles can add one', async () => {
  const { texts } = await show(VehicleCardComponent, { vehicles: [] });
  // An empty card has two rows: one offers to add a vehicle, the other says that there is none.
  expect(texts('kit-item')).toEqual(['Value Add vehicle', 'You haven’t added a vehicle']);
});

test('a customer without pensions gets a button to fetch them', async () => {
  // An entry without a `reportDate` is a customer whose pensions have not been fetched. That
  // differs from having no entries at all, which a later test covers.
  const state = { pensionInfoReportDates: [{ customerId: anna }] };
  const { find, press, texts } = await show(PensionCardComponent, { pension: [] }, { state });
  // The offer replaces the usual header, so there is nothing to open or close.
  expect(find(HEADER)).toBeNull();
  expect(texts('kit-item')).toEqual(['Include your pensions Fetch them from all your pension providers Fetch']);
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  await press('#navigate-to-pension-button');
  // The number 7 is the `refNo` from the default state in `show`. It is passed on as text.
  expect(dispatch).toHaveBeenCalledWith({
    type: '[Wea/State/Navigation]',
    url: 'wea-mf/wealth/pensions',
    refNr: '7',
  });
});

// Counted from the fixed date of 20 May, 18 February is 91 days back and 19 February exactly 90.
// Only the first is older than 90 days.
test.each([
  ['2026-02-18', 'an old report has a button to renew it, even if the card is closed', true],
  ['2026-02-19', 'for a report of 90 days the button is inside the card', false],
])('%s: %s', async (reportDate, _, isOld) => {
  const state = { pensionInfoReportDates: [{ customerId: anna, reportDate }] };
  const { find } = await show(PensionCardComponent, { pension: [pension('Savings', 10)] }, { state });
  const footer = find('#update-pension-info-footer')!;
  // The content of a closed card is in the page but lies under an `inert` element. A footer
  // without such an ancestor can be used while the card is closed.
  expect(!footer.closest('[inert]')).toBe(isOld);
  expect(!!footer.querySelector('kit-flag')).toBe(isOld);
  expect(find('kit-avatar kit-badge')).toBeNull();
});

test('shows nothing about pension reports if none are known', async () => {
  // The state has no report dates here, so neither an age nor a missing report can be claimed,
  // even though there is a pension.
  const { find, press } = await show(PensionCardComponent, { pension: [pension('Savings', 10)] });
  await press(HEADER);
  expect([find('kit-avatar kit-badge'), find('#update-pension-info-footer')]).toEqual([null, null]);
});

test('pensions without an amount are not part of the sum', async () => {
  const { find, press, texts } = await show(
    PensionCardComponent,
    {
      pension: [
        pension('Whole', 100),
        pension('Part', 50, { externalSource: true, provider: 'Company' }),
        pension('Cover', 7, { calculatedAsSavings: false }),
      ],
      messages: [message('PENSION_PARTIAL_CONTENT', { type: 'WARNING', reference: 'Part' })],
    },
    { state: { pensionInfoReportDates: [{ customerId: anna, reportDate: '2026-05-01' }] } },
  );
  // Only Whole adds to the sum: Part is known in part and Cover is not savings. All three still
  // count as items.
  expect(texts(SUMS)).toEqual(['! Value 3 items 100']);
  expect(find('kit-avatar kit-badge')).not.toBeNull();
  await press(HEADER);
  // The external pension is shown under its provider, with a note in place of its 50. The pension
  // that is not savings comes last, with a dash instead of its 7.
  expect(texts(ROWS)).toEqual(['Company Details missing', 'Whole 100', 'Cover Not savings –']);
});

// Shared pensions come first, then one section for each person. The missing report of Bo is
// mentioned in both roles, while the date of Anna's is shown to an adviser only. The colour of the
// flag depends on the role as well.
test.each([
  ['customer', ['Shared Both 30', 'Bo His 20 Updated Not fetched', 'Anna Hers 10'], 'semi-light'],
  ['advisor', ['Shared Both 30', 'Bo His 20 Updated Not fetched', 'Anna Hers 10 Updated 01.01.2026'], 'warning'],
] as const)('a view of two customers groups the pensions by person (role: %s)', async (role, sections, color) => {
  const { find, press, texts } = await show(
    PensionCardComponent,
    {
      pension: [pension('Hers', 10), pension('His', 20, ownedBy(bo)), pension('Both', 30, ownedBy(anna, bo))],
    },
    {
      state: {
        currentView: view('shared', withBo),
        pensionInfoReportDates: [{ customerId: anna, reportDate: '2026-01-01' }, { customerId: bo }],
      },
      staticProps: { role },
    },
  );
  await press(HEADER);
  expect(texts('section')).toEqual(sections);
  expect(find('#last-updated kit-flag')!.className).toContain(color);
});

test('an adviser can choose among the views of his customer', async () => {
  const shared = view('shared', { ...withBo, hasActiveBankConsent: true });
  const drafts = [
    view('draft', { type: 'ADVISOR' }),
    view('offered', { type: 'ADVISOR', status: 'WAITING' }),
    view('refused', { type: 'ADVISOR', status: 'REJECTED' }),
  ];
  // A shared view that is still waiting for an answer. It is in the list of views but must not get
  // a button.
  const invited = view('invited', { ...withBo, status: 'WAITING' });
  const { element, find, press, texts } = await show(
    ViewSelectorComponent,
    {},
    { state: { viewId: 'shared', viewFilter: ViewFilter.SELF, allViews: [shared, invited, ...drafts] } },
  );
  // The shared view takes three buttons: both customers, Anna alone and Bo alone. The three drafts
  // follow with one each, named after Anna.
  expect(texts('button')).toEqual(['Anna and Bo', 'Anna', 'Bo', 'Anna', 'Anna', 'Anna']);
  // The shared view has the same badge on its three buttons. The drafts get an icon by status:
  // completed, waiting and rejected, in that order.
  expect([...element.querySelectorAll('.badge')].map(({ className }) => className)).toEqual([
    ...Array<string>(3).fill('badge icon-view-editable'),
    'badge icon-edit',
    'badge icon-clock',
    'badge icon-close',
  ]);
  // The pressed button must match both the current view and its filter, since the view alone would
  // fit three buttons.
  expect(find('[aria-pressed=true]')!.closest('#view-shared-self')).not.toBeNull();
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  await press('#view-shared-other button');
  // Switching to Bo keeps the view's id and changes only the filter. `objectContaining` leaves
  // other properties of the action unchecked.
  expect(dispatch).toHaveBeenCalledWith(
    expect.objectContaining({ type: '[Wea/GetBffResponse] request', viewId: 'shared', viewFilter: ViewFilter.OTHER }),
  );
});

/*
 * Checks how `MenuItemsService` turns a table of rows into the menu, and how `ShellMenuService`
 * then changes finished rows. `setUp` puts the table and a customer into a new injector and
 * returns the service with its spies, so a test calls it before it injects anything else. The
 * rules of a row are tested through the ids that remain; translation, sections and updates have
 * their own tests. The stream in `toggles` is shared by the whole module, and the test that
 * replaces it puts an empty one back at its end.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { API_ACQUISITION_STRATEGY, FEATURE_TOGGLING_STRATEGY, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, concat, firstValueFrom, lastValueFrom, NEVER, type Observable, of, throwError } from 'rxjs';
import { describe, expect, test, vi } from 'vitest';
import { ENVIRONMENT } from '../app-state/contract';
import { BancassuranceMenuService } from './bancassurance-menu.service';
import { MENU_TABLE, MenuDeviceType, type MenuItem, type MenuItemToggle } from './contract';
import { MenuItemsService } from './menu-items.service';
import { ShellMenuService } from './shell-menu.service';

const row = (id: string, more: Partial<MenuItem> = {}): MenuItem => ({ id, title: `title-${id}`, ...more });
const divider = (id: string) => row(id, { isDivider: true });

/**
 * The stub reads this variable when `getFeatureToggles` is called, so a test must assign its own
 * stream before the service asks for it.
 */
let toggles: Observable<Record<string, boolean>> = of({});

interface Customer {
  readonly bankNumber?: number;
  readonly employeeStatus?: ReturnType<BancassuranceMenuService['getCustomerEmployeeStatus']>;
  readonly isPrivateBanking?: () => unknown;
}

/**
 * Without a customer the bank number is 1, the employee status is undefined and the API has no
 * `isPrivateBanking`. A rule that needs one of these must get it from the test.
 */
function setUp(table: readonly MenuItem[], { bankNumber = 1, employeeStatus, isPrivateBanking }: Customer = {}) {
  const getApi = vi.fn(async () => ({ isPrivateBanking }));
  const getCustomerEmployeeStatus = vi.fn(() => employeeStatus);
  const trackError = vi.fn();
  const environment = stagingEnvironment(bank);
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService({ lang: 'en' }),
      { provide: API_ACQUISITION_STRATEGY, useValue: { getApi } },
      { provide: BancassuranceMenuService, useValue: { getCustomerEmployeeStatus } },
      { provide: ENVIRONMENT, useValue: { ...environment, bank: { ...environment.bank, bankNumber } } },
      // A toggle never completes, because it emits every change.
      {
        provide: FEATURE_TOGGLING_STRATEGY,
        useValue: {
          // The key "on" is the one feature that is active; "off" or another key gives false.
          isFeatureEnabled: (key: string) => concat(of(key === 'on'), NEVER),
          getFeatureToggles: () => toggles,
        },
      },
      { provide: MENU_TABLE, useValue: table },
      { provide: TELEMETRY_STRATEGY, useValue: { trackError } },
    ],
  });
  const service = TestBed.inject(MenuItemsService);
  // `lastValueFrom` waits for completion, so this also checks that `getMenuItems` completes
  // although the toggles stay open. A rule that waited for the end of a toggle would let the test
  // time out.
  const ids = async (device = MenuDeviceType.Web) =>
    (await lastValueFrom(service.getMenuItems(device))).map(({ id }) => id);
  return { service, ids, getApi, getCustomerEmployeeStatus, trackError };
}

describe('a row of the menu', () => {
  const web: MenuItemToggle = { key: 'showOnlyForDevice', value: MenuDeviceType.Web };
  const employees: MenuItemToggle = { key: 'showOnlyEmployeesIfFeatureActive', value: 'on' };
  const privateBanking: MenuItemToggle = { key: 'showOnlyForPrivateBanking', value: true };

  // The columns are the expected result, the rules of one row, and the customer. All rules of a
  // row must agree: with "on" and the device Mobile the row is hidden, because `ids` asks for Web.
  // A bank rule without a list restricts nothing, while a rule with an unknown key hides the row.
  // A status without `isEmployee` and a failed private banking check also hide it.
  test.each<[boolean, MenuItemToggle[], Customer?]>([
    [true, []],
    [true, [{ key: 'showForBanks', value: [51] }], { bankNumber: 51 }],
    [false, [{ key: 'showForBanks', value: [51] }], { bankNumber: 9 }],
    [true, [{ key: 'showForBanks' }]],
    [false, [{ key: 'hideForBanks', value: [51] }], { bankNumber: 51 }],
    [true, [{ key: 'hideForBanks', value: [51] }], { bankNumber: 9 }],
    [true, [{ key: 'hideForBanks' }]],
    [true, [{ key: 'showIfFeatureActive', value: 'on' }, web]],
    [false, [{ key: 'showIfFeatureActive', value: 'off' }, web]],
    [
      false,
      [
        { key: 'showIfFeatureActive', value: 'on' },
        { ...web, value: MenuDeviceType.Mobile },
      ],
    ],
    [false, [{ key: 'hideIfFeatureActive', value: 'on' }]],
    [true, [{ key: 'hideIfFeatureActive', value: 'off' }]],
    [true, [employees], { employeeStatus: of({ isEmployee: true }) }],
    [false, [employees], { employeeStatus: of({}) }],
    [true, [privateBanking], { bankNumber: 51, isPrivateBanking: () => concat(of(true), NEVER) }],
    [false, [privateBanking], { bankNumber: 51, isPrivateBanking: () => throwError(() => new Error('closed')) }],
    [false, [{ key: 'showOnlyForStubbedMode', value: true }]],
    [false, [{ key: 'unknown' } as never]],
  ])('is shown: %s, with the rules %j', async (isShown, toggles, customer) => {
    // These `toggles` are the rules from the table above; they hide the module's stream of the
    // same name.
    const { ids } = setUp([row('a', { toggles })], customer);
    expect(await ids()).toEqual(isShown ? ['a'] : []);
  });

  test('sends a request only if a rule needs it', async () => {
    // With its feature off, the employee rule lets everyone through, so row "a" is shown without a
    // request for the status. Row "b" is hidden at bank 13 before the API is even acquired, unlike
    // at bank 51 in the table above.
    const open: MenuItemToggle = { ...employees, value: 'off' };
    const { ids, getApi, getCustomerEmployeeStatus } = setUp(
      [row('a', { toggles: [open] }), row('b', { toggles: [privateBanking] })],
      { bankNumber: 13 },
    );
    expect(await ids()).toEqual(['a']);
    expect(getCustomerEmployeeStatus).not.toHaveBeenCalled();
    expect(getApi).not.toHaveBeenCalled();
  });

  test("is hidden if its rule can't be checked; the other rows stay", async () => {
    const failure = new Error('503');
    const { ids, trackError } = setUp([row('a'), row('b', { toggles: [employees] }), row('c')], {
      employeeStatus: throwError(() => failure),
    });
    expect(await ids()).toEqual(['a', 'c']);
    // `toBe` compares identity: the tracked error must be the original object, not a copy or a
    // wrapper.
    expect(trackError.mock.calls[0][0]).toBe(failure);
  });
});

test('the menu is updated when the bank switches a feature on later', () => {
  // A `BehaviorSubject` emits its value on subscription, which causes the first build of the menu.
  const late = new BehaviorSubject<Record<string, boolean>>({});
  toggles = late;
  const { service } = setUp([row('a')]);
  const built = vi.fn();
  service.getWebMenuItems().subscribe(built);
  // This is a new object with the same content. It must not cause a second build, so the toggles
  // have to be compared by content and not by reference.
  late.next({});
  expect(built).toHaveBeenCalledTimes(1);
  late.next({ on: true });
  expect(built).toHaveBeenCalledTimes(2);
  toggles = of({});
});

test('translates the texts of all rows, and keeps their order', async () => {
  const { service } = setUp([row('a', { children: [row('b')] }), divider('d'), row('c')]);
  // The texts must be set before the menu is requested below. "title-d" is left out on purpose: a
  // key without a translation is shown as it is.
  TestBed.inject(TranslateService).setTranslation('en', {
    'title-a': 'Loans',
    'title-b': 'Your loans',
    'title-c': 'Cards',
  });
  const items = await firstValueFrom(service.getWebMenuItems());
  expect(items.map(({ title }) => title)).toEqual(['Loans', 'title-d', 'Cards']);
  expect(items[0].children?.[0].title).toBe('Your loans');
});

test("divides the phone's menu into sections", async () => {
  // A divider ends the section before it and is not among the `menuItems` itself. Divider "1"
  // comes first and so leaves an empty section, "2" ends the one with "a" and "b", and "3" follows
  // directly, which gives another empty one before "c".
  const { service } = setUp([divider('1'), row('a'), row('b'), divider('2'), divider('3'), row('c')]);
  const sections = await firstValueFrom(service.getMobileMenuSections());
  expect(sections.map(({ menuItems }) => menuItems.map(({ id }) => id))).toEqual([[], ['a', 'b'], [], ['c']]);
});

describe('the web menu', () => {
  // The tests below depend on the order: index 4 is the inbox and index 5 the old web bank, with
  // the ids "3" and "28" that `ShellMenuService` looks for. "home" starts as selected, to show
  // what happens if a path has no row.
  const items = [
    row('home', { link: { relativeLink: '/tmq/for-you' }, selected: true }),
    row('budget', { link: { relativeLink: '/tmq/budget' } }),
    row('loans', { children: [row('new', { link: { relativeLink: '/tmq/loans/new' } })] }),
    row('cards', { link: { relativeLink: '/tmq/micro/cards', alternativeLinks: ['card-details', 'budget/cards'] } }),
    row('3', { badge: { value: '', themeColor: 'primary' } }),
    row('28', { link: { target: '_blank' } }),
  ];
  // The table is empty because the tests pass their rows directly to the update methods.
  const menu = () => {
    setUp([]);
    return TestBed.inject(ShellMenuService);
  };

  // A deeper page belongs to the row above it, so "/tmq/budget/7/food" marks "budget". But
  // "/tmq/budget/cards" also fits an alternative link of "cards", and that link wins. For
  // "/tmq/nowhere" the earlier selection stays.
  test.each([
    ['/tmq/budget', 'budget'],
    ['/tmq/budget/7/food', 'budget'],
    ['/tmq/loans/new', 'new'],
    ['/tmq/for-you/micro/card-details/4', 'cards'],
    ['/tmq/budget/cards', 'cards'],
    ['/tmq/nowhere', 'home'],
  ])('at %s the row "%s" is marked', (path, expected) => {
    const all = menu()
      .updateActiveMenuPath(items, path)
      .flatMap((item) => [item, ...(item.children ?? [])]);
    // The whole list is compared, so the old selection must be gone, and the parent "loans" must
    // not be marked along with its child "new".
    expect(all.filter(({ selected }) => selected).map(({ id }) => id)).toEqual([expected]);
  });

  test('shows the number of unread items, and a link to the old web bank', () => {
    const service = menu();
    const updated = service.updateOldNetbankLink(service.updateInboxUnread(items, 12), 'https://old.example/');
    expect(updated[4].badge).toEqual({ value: '12', themeColor: 'primary' });
    expect(updated[5].link).toEqual({ target: '_blank', url: 'https://old.example/' });
    // A count of 0 gives an empty text instead of "0".
    expect(service.updateInboxUnread(updated, 0)[4].badge?.value).toBe('');
    // The updates return new rows. The rows passed in must stay unchanged, because other tests use
    // them too.
    expect(items[4].badge?.value).toBe('');
  });
});

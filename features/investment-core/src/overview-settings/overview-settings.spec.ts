/*
 * Tests the settings modal through its rendered page with faked services, and the sorting drawer,
 * `overviewOrderOf` and the enum pipe on their own. `openSettings` puts the fakes in place and
 * opens the modal; a test that needs something other than a successful save prepares
 * `saveSettings` beforehand. Changes are made by DOM events or by calling the callbacks meant for
 * a drawer. The mocks are shared between tests and therefore reset after each one.
 */
import { TestBed } from '@angular/core/testing';
import { FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { NEVER, of, Subject, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import {
  CustodyAccountsSortOrder,
  defaultPreferences,
  InvestmentPreferenceKey as Key,
  type InvestmentPreferences,
} from '../contract';
import { InvestmentModalsService } from '../shell';
import { SettingsService } from '../gateway';
import { type CustodyAccount, CustodyAccountsService } from '../gateway';
import { openContent, provideInvestmentTesting } from '../testing';
import { CustodyAccountsSortingDrawerComponent } from './custody-accounts-sorting-drawer.component';
import { EnumToArrayPipe } from './enum-to-array.pipe';
import { overviewOrderOf, type SortingSettings } from './overview-settings';
import { OverviewSettingsModalComponent } from './overview-settings-modal.component';

/**
 * Records the request to open a drawer instead of opening it, so that tests can take the drawer's
 * props from the first call.
 */
const showModal = vi.fn<InvestmentModalsService['showModal']>();

// Only configures the TestBed. Nothing may be injected here, since `overrideProvider` is no longer
// allowed once the TestBed has been instantiated.
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting(),
      provideModal(),
      { provide: InvestmentModalsService, useValue: { showModal } },
    ],
  });
});
afterEach(() => {
  showModal.mockReset();
  vi.useRealTimers();
});

/**
 * Imitates the event of Ionic's controls, which carry their new state in `detail`.
 */
const ionChange = (detail: object) => new CustomEvent('ionChange', { detail });

describe('the settings of the overview', () => {
  // Without an owner's name the account is the customer's own: `owner` is true only if the second
  // argument is missing.
  const account = (publicId: string, ownerName?: string) =>
    ({
      name: `Depot ${publicId}`,
      accountNumber: { publicId },
      value: { amount: 10, currencyCode: 'DKK' },
      owner: !ownerName,
      ownerName,
    }) as CustodyAccount;
  const saveSettings = vi.fn<SettingsService['saveSettings']>();
  const onClose = vi.fn();

  // Account a is listed under both keys, which gives the test of the sorting list a duplicate to
  // remove.
  const custodyAccounts = { pension: [account('a')], misc: [account('a'), account('b')] };
  // The overrides have to come before `openContent`, because the modal injects its services on
  // creation. Here `poolAccounts` is null, so each modal opened this way also uses the fallback
  // for missing lists.
  const openSettings = (others: CustodyAccount[] = [], preferences: InvestmentPreferences = defaultPreferences) => {
    TestBed.overrideProvider(SettingsService, {
      useValue: { getSettings: () => of(preferences), saveSettings, takeBack: () => {} },
    });
    TestBed.overrideProvider(CustodyAccountsService, {
      useValue: {
        getOverview: () => of({ data: { holdings: { custodyAccounts } } }),
        getPowersOfAttorney: () => of({ data: { holdings: [{ custodyAccounts: others, poolAccounts: null }] } }),
      },
    });
    return openContent(OverviewSettingsModalComponent, { onClose });
  };

  // `void` matters: Vitest takes a function returned by `beforeEach` as a clean-up, and the mock
  // that `mockReturnValue` returns is a function.
  beforeEach(() => void saveSettings.mockReturnValue(of({})));
  afterEach(() => {
    saveSettings.mockReset();
    onClose.mockReset();
  });

  it('hide and move sections, and report the change when they close', async () => {
    const { count, modal, send } = await openSettings();
    // There are no accounts of other people here, so the power of attorney section is missing.
    expect([count('ion-toggle'), count('cx3-settings-power-of-attorney')]).toEqual([3, 0]);
    await send('ion-toggle', ionChange({ checked: false }), 2);
    // One step down puts HOLDING behind YOUR_ORDERS. The save contains the whole new order, not
    // just the section that moved.
    await send('.kit-reorder-handle', new KeyboardEvent('keydown', { key: 'ArrowDown' }));
    expect(saveSettings.mock.calls).toEqual([
      [{ [Key.overviewYourOrders]: false }],
      [{ [Key.overviewSortOrder]: ['YOUR_ORDERS', 'HOLDING'] }],
    ]);
    await modal.close();
    expect(onClose).toHaveBeenCalledExactlyOnceWith(true);
  });

  // Status 400 is a clear refusal, so nothing can have changed. Status 0 stands for a request
  // without an answer, where the bank may have saved the change all the same.
  it.each([
    { what: 'without a change if the bank has refused it', status: 400, mayHaveChanged: false },
    { what: 'with a possible change if the answer is lost', status: 0, mayHaveChanged: true },
  ])('close $what', async ({ status, mayHaveChanged }) => {
    saveSettings.mockReturnValue(throwError(() => ({ status })));
    const { modal, page, send } = await openSettings();
    await send('ion-toggle', ionChange({ checked: false }), 2);
    // The event asked for false, but the failed save has put the loaded value back.
    expect(page.querySelectorAll<HTMLIonToggleElement>('ion-toggle')[2]!.checked).toBe(true);
    expect(TestBed.inject(FakeOverlays).toasts).toHaveLength(1);
    await modal.close();
    expect(onClose).toHaveBeenCalledExactlyOnceWith(mayHaveChanged);
  });

  it("reset the choice in an open drawer if it can't be saved", async () => {
    // Keeps the save open, so that the settings can be read both before and after it fails.
    const answer = new Subject<unknown>();
    saveSettings.mockReturnValue(answer);
    const { send, settle } = await openSettings();
    await send('[data-testid=sort-securities]', 'click');
    const { settings, selectionChange } = showModal.mock.calls[0]![1]!.modalConfig!.componentProps as {
      settings(): SortingSettings;
      selectionChange(order: string): void;
    };
    selectionChange('NAME');
    await settle();
    // The choice is visible while the bank has yet to answer.
    expect(settings().securitiesAndPools).toBe('NAME');
    answer.error({ status: 503 });
    await settle();
    // The same function now returns the loaded value again, which is how an open drawer learns of
    // the reset.
    expect(settings().securitiesAndPools).toBe('STANDARD');
  });

  it('finish saving even if they are closed before', async () => {
    const first = new Subject<unknown>();
    // Holds back the first save only; the second gets the default answer and succeeds at once.
    saveSettings.mockReturnValueOnce(first);
    const { modal, send } = await openSettings();
    await send('ion-toggle', ionChange({ checked: false }), 2);
    await send('ion-toggle', ionChange({ checked: true }), 2);
    await modal.close();
    // Both saves have been sent and the modal is closed, but `onClose` still waits for the first
    // save.
    expect([saveSettings.mock.calls.length, onClose.mock.calls.length]).toEqual([2, 0]);
    first.next({});
    // The value alone is not enough: the merged stream ends only when this inner stream completes.
    first.complete();
    expect(onClose).toHaveBeenCalledExactlyOnceWith(true);
  });

  it("list each of the customer's own accounts once, so that he can sort them", async () => {
    const { send } = await openSettings([account('x', 'Ingrid')]);
    await send('[data-testid=sort-custody-accounts]', 'click');
    const { settings } = showModal.mock.calls[0]![1]!.modalConfig!.componentProps as {
      settings(): SortingSettings;
    };
    // Account a is in two lists but appears once. Account x belongs to someone else and isn't
    // shown as own, so it is left out.
    expect(settings().customSorting.map(({ name }) => name)).toEqual(['Depot a', 'Depot b']);
  });

  it("show accounts of other people among the customer's own, one by one", async () => {
    const others = [account('x', 'Ingrid'), account('y', 'Villads')];
    // Starts with x shown as own and y not.
    const { send, settle } = await openSettings(others, { [Key.powerOfAttorneyCustodyAccountsShowAsOwn]: ['x'] });
    await send('[data-testid=show-as-own]', 'click');
    const [key, options] = showModal.mock.calls[0]!;
    expect(key).toBe('OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SHOW_AS_OWN');
    const { toggleCustodyAccount } = options!.modalConfig!.componentProps as {
      toggleCustodyAccount(account: CustodyAccount, checked: boolean): void;
    };
    toggleCustodyAccount(others[1]!, true);
    // Lets the first change take effect, as the second builds on its list: x is taken from x, y,
    // which leaves y.
    await settle();
    toggleCustodyAccount(others[0]!, false);
    expect(saveSettings.mock.calls).toEqual([
      [{ [Key.powerOfAttorneyCustodyAccountsShowAsOwn]: ['x', 'y'] }],
      [{ [Key.powerOfAttorneyCustodyAccountsShowAsOwn]: ['y'] }],
    ]);
  });

  it('show an error as soon as one request fails, even if others are still running', async () => {
    TestBed.overrideProvider(SettingsService, { useValue: { getSettings: () => throwError(() => new Error()) } });
    // These requests never end, so the failed state can only appear if the error is passed on
    // without waiting for them.
    TestBed.overrideProvider(CustodyAccountsService, {
      useValue: { getOverview: () => NEVER, getPowersOfAttorney: () => NEVER },
    });
    const { count } = await openContent(OverviewSettingsModalComponent);
    expect([count('cx3-investment-failed-loading'), count('cx3-settings-sorting')]).toEqual([1, 0]);
  });

  it("put sections first that are missing in the customer's order", () => {
    const order = overviewOrderOf({
      [Key.overviewSortOrder]: [],
      [Key.holdingSortOrder]: ['POOL_ACCOUNTS', 'SECURITIES'],
    });
    expect(order.map(({ id }) => id)).toEqual(['HOLDING', 'YOUR_ORDERS']);
    // The two entries that the stored order lacks come first; POOL_ACCOUNTS stays ahead of
    // SECURITIES, as stored.
    expect(order[0]!.items!.map(({ id }) => id)).toEqual([
      'PORTAL_INVESTMENT',
      'CUSTODY_ACCOUNTS',
      'POOL_ACCOUNTS',
      'SECURITIES',
    ]);
    // HOLDING has no on or off state. YOUR_ORDERS has one, and without a stored preference it is
    // off.
    expect(order.map(({ enabled }) => enabled)).toEqual([undefined, false]);
  });

  it("show the owner's name only for accounts of other people", async () => {
    const customSortingChange = vi.fn();
    const { send, textOf } = await openContent(CustodyAccountsSortingDrawerComponent, {
      settings: () => ({
        custodyAccounts: CustodyAccountsSortOrder.Custom,
        customSorting: [account('a'), account('x', 'Ingrid')],
      }),
      customSortingChange,
    });
    // Looks at the last paragraph, which belongs to the other person's account in the second row.
    expect(textOf('kit-reorder kit-item p').at(-1)).toBe('Ingrid');
    expect(textOf('kit-reorder cx3-investment-account-row-label h3')).toEqual(['Depot a']);
    await send('.kit-reorder-handle', new KeyboardEvent('keydown', { key: 'ArrowDown' }));
    expect(customSortingChange).toHaveBeenCalledExactlyOnceWith(['x', 'a']);
  });
});

test('returns the values or the keys of an enum, and throws for anything else', () => {
  // The pipe injects nothing, so it can be created without the TestBed.
  const pipe = new EnumToArrayPipe();
  const colors = { Red: 'r', Blue: 'b' };
  expect([pipe.transform(colors), pipe.transform(colors, 'keys')]).toEqual([
    ['r', 'b'],
    ['Red', 'Blue'],
  ]);
  // The cast gets a wrong mode past the overloads, so that the check at run time is what fails.
  expect(() => pipe.transform(colors, 'names' as 'keys')).toThrow('Argument to pipe must be one of "keys", "values"');
});

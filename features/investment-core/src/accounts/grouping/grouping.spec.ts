/*
 * Tests the account and holding groupings through their rendered Danish texts and their outputs.
 * Small factories build accounts, groups and holdings with sensible defaults, and each test
 * overrides just what it is about. `open` renders a component at a given width and adds helpers
 * for pressing buttons and listening to outputs. The expected figures follow from the factory
 * defaults, so a changed default affects many assertions.
 */
import { type OutputRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { isBond, SecurityType } from '../../contract';
import kitTexts from '../../kit/texts/da.json';
import type { AccountGroup, CustodyAccount, PoolAccount, SecurityGroup, SecurityInHolding } from '../../gateway';
import { type InvestmentTestingOptions, provideInvestmentTesting, show, useTexts } from '../../testing';
import { AccountsGroupingComponent, COLLAPSE_VISIBLE_LIMIT, SecuritiesInHoldingGroupingComponent } from './index';
import texts from './texts/da.json';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The name doubles as `publicId`, while the account number is the same for every account. Tests
 * tell accounts apart by name.
 */
const identity = (name: string) => ({
  name,
  accountNumber: { regNo: '4217', accountNo: '0001', publicId: name },
  value: dkk(2000),
  owner: true,
});
/**
 * `change` is spread last, so it can replace any default, including those from `identity`.
 */
const custody = (name: string, change: Partial<CustodyAccount> = {}): CustodyAccount => ({
  ...identity(name),
  cashValue: dkk(77),
  closedCircuit: true,
  returnTodayPercentage: 0.25,
  returnThisYear: dkk(10),
  returnThisYearPercentage: 0.5,
  returnSinceBought: dkk(300),
  ...change,
});
/**
 * Has no returns or deposits unless a test adds them, which makes it the case for unknown figures.
 */
const pool = (name: string, change: Partial<PoolAccount> = {}): PoolAccount => ({ ...identity(name), ...change });
const accounts = (groupName: string, change: Partial<AccountGroup> = {}): AccountGroup => ({
  groupName,
  type: 'pension',
  value: dkk(1500),
  ...change,
});
/**
 * The market value equals the id: holding '3' is worth 3 DKK. This makes the order by value easy
 * to predict, but ids must be numeric.
 */
const holding = (id: string, change: Partial<SecurityInHolding> = {}): SecurityInHolding => ({
  id,
  name: `Share ${id}`,
  type: SecurityType.Share,
  amount: 1200,
  containedInPortfolios: 1,
  marketValue: dkk(Number(id)),
  ...change,
});
/**
 * The count is derived from the list so that the two cannot disagree.
 */
const securities = (type: string, held: SecurityInHolding[]): SecurityGroup => ({
  title: isBond(type) ? 'Obligationer' : 'Aktier',
  type,
  securities: held,
  securitiesCount: held.length,
});

/**
 * The providers must be configured before `show` creates the component. On equal top-level keys,
 * the texts of this folder replace those of the kit.
 */
async function open<T>(type: Type<T>, inputs: object, options: InvestmentTestingOptions = {}) {
  TestBed.configureTestingModule({ providers: provideInvestmentTesting(options) });
  useTexts({ ...kitTexts, ...texts }, 'da');
  const shown = await show(type, inputs);
  return {
    ...shown,
    // Presses the first button whose label starts with the text, since a label may go on with a
    // count. An unknown text gives index -1 and so fails at `click`. Waiting for stability lets
    // the view update before the next assertion.
    press: async (text: string) => {
      shown.all('button')[shown.texts('button').findIndex((label) => label.startsWith(text))]!.click();
      await shown.fixture.whenStable();
    },
    // Outputs do not replay, so call this before the action that should be heard.
    heard: <V>(output: (component: T) => OutputRef<V>) => {
      const listener = vi.fn<(value: V) => void>();
      output(shown.component).subscribe(listener);
      return listener;
    },
  };
}

// Forgets calls recorded by mocks in earlier tests, so that exact call counts hold.
beforeEach(() => vi.clearAllMocks());

describe('accounts', () => {
  // Negative returns show that the minus sign is kept in lists and in the table.
  const paidInto = pool('q', {
    depositsYearToDate: dkk(50),
    unsettledReturn: dkk(-6),
    unsettledReturnPercentage: -0.75,
  });
  // Three groups for three cases: both kinds of account, none at all (once as an empty list, once
  // as null), and a pool account alone.
  const groups = [
    accounts('Frie midler', { custodyAccounts: [custody('a'), custody('b')], poolAccounts: [pool('p')] }),
    accounts('Tom', { custodyAccounts: [], poolAccounts: null }),
    accounts('Pension', { poolAccounts: [paidInto] }),
  ];

  it('are shown as lists on a phone, with more details on request', async () => {
    const { all, texts, press, heard } = await open(
      AccountsGroupingComponent,
      { accountGroups: groups },
      { width: 390 },
    );
    // The empty group 'Tom' gets no heading.
    expect(texts('h2')).toEqual(['Frie midler', 'Pension']);
    expect(texts('.kit-section-header p')).toEqual(['Værdi 1.500', 'Værdi 1.500']);
    // The accounts a, b, p and q, one row each.
    expect(all('cx3-account-list-item-simple')).toHaveLength(4);
    const viewMode = heard((component) => component.viewModeSelected);
    const custodyAccount = heard((component) => component.custodyAccountSelected);
    const poolAccount = heard((component) => component.poolAccountSelected);

    // One selector serves all groups, so it is not repeated for 'Pension'.
    expect(all('cx3-list-item-view-mode-selector')).toHaveLength(1);
    await press('Vis afkast');
    expect(viewMode).toHaveBeenCalledExactlyOnceWith('extended');
    // Texts of neighbouring elements are joined without a space: account number '4217 0001' and
    // value '2.000' read as '4217 00012.000'.
    expect(texts('cx3-custody-account-list-item-extended')[1]).toBe(
      'b4217 00012.000+0,25% i dag Kontanter 77 Afkast i år +10+0,50%',
    );
    // Account p has neither deposits nor returns: the deposit row is missing, and the return shows
    // one dash for the percentage and one for the amount. Account q has both.
    expect(texts('cx3-pool-account-list-item-extended')).toEqual([
      'p4217 00012.000 Afkast i år --',
      'q4217 00012.000 Indbetalt i år 50 Afkast i år −6−0,75%',
    ]);
    // Clicks the card inside the host element, which shows that the click bubbles up to the
    // parent's handler.
    all('cx3-custody-account-list-item-extended .kit-card')[1]!.click();
    // The index runs across groups: the second pool card is q, from the third group.
    all('cx3-pool-account-list-item-extended .kit-card')[1]!.click();
    expect(custodyAccount).toHaveBeenCalledExactlyOnceWith(groups[0]!.custodyAccounts![1]);
    expect(poolAccount).toHaveBeenCalledExactlyOnceWith(groups[2]!.poolAccounts![0]);
  });

  // Without the first group of `groups`, the empty one leads the list. The check for 'Pension'
  // makes sure that the page did render, as otherwise the missing selector would prove nothing.
  it('have no button for details if the first group is empty', async () => {
    const { all, read } = await open(AccountsGroupingComponent, { accountGroups: groups.slice(1) }, { width: 1024 });
    expect(read()).toContain('Pension');
    expect(all('cx3-list-item-view-mode-selector')).toHaveLength(0);
  });

  it('are shown as tables on a wide screen, with cash only if it belongs to the account', async () => {
    // Keeps the default `cashValue` of 77, so the test shows that `closedCircuit: false` alone
    // hides the amount. The value of 3000 moves it ahead of the other account.
    const elsewhere = custody('b', { closedCircuit: false, value: dkk(3000) });
    const { all, rows, heard } = await open(
      AccountsGroupingComponent,
      { accountGroups: [accounts('', { custodyAccounts: [custody('a'), elsewhere] })] },
      { width: 1025 },
    );
    // The second account comes first because the table starts with the highest value, 3000 before
    // 2000.
    expect(rows()).toEqual([
      expect.objectContaining({ Kontanter: 'Ikke en del af depotet' }),
      {
        Navn: 'a4217 0001',
        Værdi: '2.000',
        'I dag': '+0,25%',
        Kontanter: '77',
        'I år': '+0,50%',
        'Afkast i år': '+10',
      },
    ]);
    expect(all('cx3-pool-account-table')).toHaveLength(0);
    const selected = heard((component) => component.custodyAccountSelected);
    // The top row is not the first account of the input, so this proves that a row reports its own
    // account and not the one at its index.
    all('tbody tr')[0]!.click();
    expect(selected).toHaveBeenCalledExactlyOnceWith(elsewhere);
  });

  // Deposits of 50 appear as '+50' and the unsettled return of -6 as '−6', with a true minus sign.
  // Mixed-up columns would swap the two.
  it('show the deposits and returns of pools in the right columns', async () => {
    const { rows } = await open(AccountsGroupingComponent, { accountGroups: [groups[2]] }, { width: 1025 });
    expect(rows()).toEqual([expect.objectContaining({ 'Indbetalt i år': '+50', 'Afkast i år': '−6' })]);
  });

  // The owner's name moves from the `h2` into the paragraph of the section header, in place of the
  // value.
  it('are grouped by owner with powers of attorney', async () => {
    const { all, texts, heard } = await open(AccountsGroupingComponent, {
      context: 'powers-of-attorney',
      accountGroups: [accounts('Ingrid', { type: 'powerOfAttorney', custodyAccounts: [custody('a')] })],
    });
    expect(all('h2')).toHaveLength(0);
    expect(texts('.kit-section-header p')).toEqual(['Ingrid']);
    const information = heard((component) => component.openInformationModal);
    all('.kit-section-header button')[0]!.click();
    expect(information).toHaveBeenCalledExactlyOnceWith('TEXT_POWERS_OF_ATTORNEY');
  });
});

describe('holdings', () => {
  // Builds ids from '1' upwards, while `change` receives the index from 0. Index 0 is therefore
  // holding '1'.
  const many = (count: number, change?: (no: number) => Partial<SecurityInHolding>) =>
    Array.from({ length: count }, (_, no) => holding(String(no + 1), change?.(no)));

  it('are shortened in each group, with the number of hidden orders', async () => {
    const limit = COLLAPSE_VISIBLE_LIMIT;
    // The first group is two over the limit, and just one of its two holdings with orders ends up
    // hidden. The second is one over the limit and has no orders. The third is exactly at the
    // limit and needs no button.
    const securityGroups = [
      securities(
        SecurityType.Share,
        many(limit + 2, (no) => ({ hasTrades: no === 0 || no === limit })),
      ),
      { ...securities(SecurityType.Share, many(limit + 1)), title: 'Udenlandske aktier' },
      securities(SecurityType.Fund, many(limit)),
    ];
    const { all, texts, press, set } = await open(
      SecuritiesInHoldingGroupingComponent,
      { securityGroups },
      { width: 390 },
    );
    // Counts per section, so that opening one group can be told apart from opening them all.
    const rows = () => all('section').map((section) => section.querySelectorAll('.kit-item').length);
    // Two buttons for three groups. The label uses the group's title in lower case, and the number
    // of orders counts hidden holdings only.
    expect(texts('section > .kit-center')).toEqual([
      'Vis alle aktier 1Ordrer i gang: 1',
      'Vis alle udenlandske aktier',
    ]);
    expect(rows()).toEqual([limit, limit, limit]);
    await press('Vis alle aktier');
    expect(rows()).toEqual([limit + 2, limit, limit]);
    // The clone has equal content but new objects, as after a reload. The opened group must stay
    // open, so its state may not depend on object identity. The second group has the same type and
    // stays short, so the type alone does not identify a group either.
    await set({ securityGroups: structuredClone(securityGroups) });
    expect(rows()).toEqual([limit + 2, limit, limit]);
    await press('Vis færre aktier');
    expect(rows()).toEqual([limit, limit, limit]);
  });

  // With one holding more than the limit, the cheapest one, 'Share 1', is hidden at first. Sorting
  // by value the other way must bring it to the top, which works only if the whole list is sorted
  // before it is cut.
  it('are sorted before the table is shortened', async () => {
    const { texts, press } = await open(SecuritiesInHoldingGroupingComponent, {
      securityGroups: [securities(SecurityType.Share, many(COLLAPSE_VISIBLE_LIMIT + 1))],
    });
    const first = () => texts('tbody button')[0];
    expect(first()).toBe(`Share ${COLLAPSE_VISIBLE_LIMIT + 1}`);
    await press('Værdi');
    expect(first()).toBe('Share 1');
    // Sorting does not open the group: the number of rows stays at the limit.
    expect(texts('tbody tr')).toHaveLength(COLLAPSE_VISIBLE_LIMIT);
    await press('Vis alle aktier');
    expect(texts('tbody tr')).toHaveLength(COLLAPSE_VISIBLE_LIMIT + 1);
  });

  it('show their quantity and the number of accounts', async () => {
    // Listed by falling market value, 3, 2, 1, so the rows of the table keep this order.
    const held = [
      holding('3', {
        containedInPortfolios: 3,
        totalAveragePurchasePrice: dkk(95.5),
        returnThisYear: dkk(12),
        returnThisYearPercentage: 1.5,
        returnSinceBought: dkk(40),
        deltaQuotePercent: -0.75,
        quote: dkk(99.25),
      }),
      holding('2', { totalAveragePurchasePrice: dkk(1) }),
      holding('1', { containedInPortfolios: 0 }),
    ];
    const { texts, rows } = await open(SecuritiesInHoldingGroupingComponent, {
      securityGroups: [securities('bond', held)],
    });
    // Three accounts are named in the text, a single one is not, and with 0 accounts the quantity
    // is left out altogether. Bonds are counted in nominal value instead of pieces.
    expect(texts('cx3-holding-quantity')).toEqual(['1.200 nominelt i 3 depoter', '1.200 nominelt', '']);
    // Prices carry their currency, '95,50 DKK', while the value and the return do not.
    expect(rows()[0]).toEqual({
      Navn: 'Share 3 1.200 nominelt i 3 depoter',
      Værdi: '3',
      'I år': '+1,50%',
      'Afkast i år': '+12',
      'Købt til': '95,50 DKK',
      'I dag': '−0,75%',
      Kurs: '99,25 DKK',
    });
  });

  it('leave out unknown figures on a phone', async () => {
    // Goes into the first holding alone. The second has nothing beyond the factory defaults.
    const bought = { quote: dkk(99.25), totalAveragePurchasePrice: dkk(95.5), returnThisYear: dkk(12) };
    const held = [holding('1', bought), holding('2')];
    const { texts, all, heard } = await open(
      SecuritiesInHoldingGroupingComponent,
      { securityGroups: [securities(SecurityType.Share, held)], securitiesViewMode: 'extended' },
      { width: 390 },
    );
    const cards = 'cx3-securities-in-holding-list-item-extended';
    expect(texts(cards).map((text) => text.includes('Gennemsnitlig købskurs'))).toEqual([true, false]);
    // The first card shows value, purchase price and return. The second leaves out the row for the
    // price but keeps the return, as a dash. The cards follow the input, although the second
    // holding is worth more.
    expect(texts(`${cards} .kit-amount`)).toEqual(['1', '95,50 DKK', '+12', '2', '-']);
    const selected = heard((component) => component.securitySelected);
    all(`${cards} .kit-card`)[1]!.click();
    expect(selected).toHaveBeenCalledExactlyOnceWith(held[1]);
  });
});

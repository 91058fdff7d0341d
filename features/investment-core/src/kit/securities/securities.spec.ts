/*
 * Renders the security row, list and table with the real Danish texts and checks what the customer
 * reads. One sample security carries its own values and the other keeps them in its holdings,
 * which covers both sources that rowValuesOf chooses from. A mocked ErrorHandler records what the
 * row reports, so the tests can tell a reported gap from a value that is just empty.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, test, vi } from 'vitest';
import { SecurityType } from '../../contract';
import { provideInvestmentTesting, show, useTexts } from '../../testing';
import { SecurityListComponent, SecurityRowComponent, SecurityTableWithHoldingComponent } from '../index';
import texts from '../texts/da.json';

/**
 * Has its own amount, market value and return, so no holding is consulted for them.
 */
const held = {
  id: '7',
  name: 'Havgus Rederi',
  type: SecurityType.Share,
  quote: kroner(312.5),
  deltaQuotePercent: 1.24,
  marketValue: kroner(12500),
  amount: 40,
  returnSinceBought: kroner(2500.4),
  returnThisYear: kroner(-310),
};
/**
 * Has no amount or market value of its own. The total holding is 3 with a value of 300, and the
 * account "second" has 200 and a quantity that is present but null.
 */
const withPage = {
  id: '8',
  name: 'Grøn Obligation',
  type: SecurityType.Bond,
  quote: kroner(98),
  securityHoldings: {
    marketValue: kroner(300),
    quantity: 3,
    returnSinceBought: kroner(30),
    byCustodyAccount: [
      {
        accountNumber: { publicId: 'second' },
        marketValue: kroner(200),
        quantity: null,
        returnSinceBought: kroner(20),
      },
    ],
  },
};

const handleError = vi.fn();
beforeEach(() => {
  // The mock is shared by the whole file, so calls left from an earlier test would break the
  // checks on it.
  handleError.mockClear();
  TestBed.configureTestingModule({
    providers: [provideInvestmentTesting(), { provide: ErrorHandler, useValue: { handleError } }],
  });
  useTexts(texts, 'da');
});

// Each row gives a name, the inputs, the texts that must appear and those that must not. A null
// amount still reads "0 stk.", because the property exists, and likewise the null quantity of the
// account gives "Nom. 0". An explicit hasTrades of false wins over a filled list of trades.
it.each<[string, object, string[], string[]]>([
  ['its own values', { security: held }, ['12.500,00 DKK', '40 stk.', '+1,24%', '312,50 DKK'], ['depoter', 'Ordre']],
  [
    'a price without its record',
    { security: { ...held, quote: 0.5, currencyCode: 'DKK', accumulatedAmount: 2 } },
    ['0,50 DKK', '40 stk. i 2 depoter'],
    [],
  ],
  ['no price, no quantity', { security: { ...held, quote: null, amount: null } }, ['Kurs: -', '0 stk.'], []],
  ['open orders', { security: { ...held, trades: [{}] } }, ['Ordre i gang'], []],
  ['no open orders', { security: { ...held, trades: [{}], hasTrades: false } }, [], ['Ordre']],
  ['all holdings', { security: withPage, extended: true }, ['300,00 DKK', 'Nom. 3', 'Siden køb 30', 'I år -'], []],
  [
    'the holding of its account',
    { security: withPage, context: { publicId: 'second' }, extended: true },
    ['200,00 DKK', 'Nom. 0', 'Siden køb 20'],
    ['300'],
  ],
])('a row shows %s', async (_, inputs, present, absent) => {
  const { read } = await show(SecurityRowComponent, inputs);
  for (const part of present) expect(read()).toContain(part);
  for (const part of absent) expect(read()).not.toContain(part);
  // A null or known return must not be reported; only undefined is.
  expect(handleError).not.toHaveBeenCalled();
});

test('a row without a return reports the error, and shows the other values', async () => {
  // No holding matches the account "third", so the return is undefined and is reported once, while
  // the name is still shown.
  const { read } = await show(SecurityRowComponent, { security: withPage, context: { publicId: 'third' } });
  expect(read()).toContain('Grøn Obligation');
  expect(handleError.mock.calls).toEqual([
    [new Error('Unable to acquire "returnSinceBought" from security with id: 8')],
  ]);
});

test('a list and a table emit the selected security, and the table keeps the given order until it is sorted', async () => {
  // Aalund comes first in the input but has the lower market value, so the given order and the
  // sorted order differ.
  const securities = [{ ...held, id: '9', name: 'Aalund', marketValue: kroner(1), returnSinceBought: null }, held];
  const list = await show(SecurityListComponent, { securities });
  const table = await show(SecurityTableWithHoldingComponent, { securities });
  const chosen = vi.fn();
  list.fixture.componentInstance.securitySelected.subscribe(chosen);
  table.fixture.componentInstance.securitySelected.subscribe(chosen);

  expect(table.rows()[1]).toMatchObject({
    Markedsværdi: '12.500,00 40 stk.',
    'Afkast siden køb': '2.500,40',
    'Afkast i år': '−310,00',
  });
  list.root.querySelectorAll<HTMLElement>('kit-item')[0].click();
  // Reads the names anew at each call, since sorting changes the order of the rows.
  const names = () => Array.from(table.root.querySelectorAll('td button'), ({ textContent }) => textContent.trim());
  expect(names()).toEqual(['Aalund', 'Havgus Rederi']);
  // Sorts by the second column, which puts the market value 12500 before 1.
  table.root.querySelectorAll<HTMLElement>('th button')[1].click();
  await table.fixture.whenStable();
  expect(names()).toEqual(['Havgus Rederi', 'Aalund']);
  // The new record is put first in the input but has the value 0, so it must end up last: the
  // chosen sorting also applies to new data.
  table.fixture.componentRef.setInput('securities', [{ ...held, id: '1', marketValue: kroner(0) }, ...securities]);
  await table.fixture.whenStable();
  expect(names()).toEqual(['Havgus Rederi', 'Aalund', 'Havgus Rederi']);
  // The second row is now Aalund with id 9, the same security that was pressed in the list. Both
  // components must therefore emit 9, whatever the row's place in the input was.
  table.root.querySelectorAll<HTMLElement>('td button')[1].click();
  expect(chosen.mock.calls.map(([{ id }]) => id)).toEqual(['9', '9']);
});

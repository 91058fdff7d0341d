/*
 * Checks the mock bank's calendar, payments and translations through the public index. State lives
 * on the session object passed as the visit, so each payment test makes its own sessions and
 * starts from untouched balances.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { accountsOf, dayFromToday, isBankDay, pay, paymentsOf, productInEnglish, takeBack, toIsoDay } from '.';

// The first test freezes the clock, which would otherwise stay frozen for the tests after it.
afterEach(() => vi.useRealTimers());

test("the bank's day changes at midnight in Denmark", () => {
  // Denmark is two hours ahead of UTC in summer, so this is 23:59 there, one minute before the day
  // changes.
  vi.useFakeTimers({ now: new Date('2026-06-30T21:59Z') });
  expect([dayFromToday(0), new Date()].map(toIsoDay)).toEqual(['2026-06-30', '2026-06-30']);
  vi.setSystemTime(new Date('2026-06-30T22:00Z'));
  expect([dayFromToday(0), dayFromToday(-1), new Date()].map(toIsoDay)).toEqual([
    '2026-07-01',
    '2026-06-30',
    '2026-07-01',
  ]);
});

// Easter Sunday is 28 March in 2027, so 25 March is day -3, 29 March day 1 and 7 May day 40.
test.each([
  ['2026-12-30', true],
  ['2026-12-31', false],
  ['2027-01-01', false],
  ['2027-01-04', true],
  ['2027-03-25', false], // Maundy Thursday
  ['2027-03-29', false], // Easter Monday
  ['2027-03-30', true],
  ['2027-05-07', false], // the day after Ascension Day
  ['2027-06-05', false],
])('%s is a bank day: %s', (day, isOpen) => {
  expect(isBankDay(new Date(day))).toBe(isOpen);
});

test('a payment changes the balances of the account and its shadow account, only for this customer', () => {
  const [karla, jonas] = [{ session: { customer: 'Karla Vestermark' } }, { session: { customer: 'Jonas Vestermark' } }];
  const [, budget] = accountsOf(karla);
  const [bills] = budget.shadowAccounts;
  pay(karla, { publicId: bills.publicId, text: 'Varme', kroner: -100.25 });
  // Both objects were fetched before the payment, so this also requires `pay` to update them in
  // place.
  expect([budget.balance, bills.balance]).toEqual([18_841.85, 9_341.85]);
  expect(paymentsOf(karla, budget.publicId)).toMatchObject([{ text: 'Varme', amount: -100.25, balance: 18_841.85 }]);

  const euro = accountsOf(karla).find(({ currencyCode }) => currencyCode === 'EUR')!;
  // At 7.46 kroner per euro, 746 kroner take exactly 100 euros from the account.
  pay(karla, { publicId: euro.publicId, text: 'Hotel', kroner: -746 });
  expect(euro.balance).toBe(1_175.4);
  expect(accountsOf(jonas).some(({ publicId }) => paymentsOf(jonas, publicId).length > 0)).toBe(false);
});

test("a future payment doesn't change the balance, and is deleted together with its order", () => {
  // A session without a customer falls back to the first one, Karla.
  const visit = { session: {} };
  const [{ publicId, balance }] = accountsOf(visit);
  const date = new Date(Date.now() + 86_400_000);
  // Two orders show that `takeBack` removes just the payment of the order it is given.
  for (const order of ['kept', 'deleted']) pay(visit, { publicId, text: order, kroner: -50, date, order });
  takeBack(visit, 'deleted');
  expect(paymentsOf(visit, publicId).map(({ text }) => text)).toEqual(['kept']);
  expect(accountsOf(visit)[0].balance).toBe(balance);
});

test.each([
  ['F5 2,41 % med afdrag', 'F5 2.41% with instalments'],
  ['Fast rente 4 %, 30 år, 10 års afdragsfrihed', 'Fixed rate 4%, 30 years, without instalments for 10 years'],
  ['−1.240.000,50 kr.', '−1,240,000.50 kr.'],
  ['4. kvartal 2026', 'Quarter 4, 2026'],
  ['Faste udgifter, 1.240', 'Faste udgifter, 1.240'], // the customer's own text
])('translates %s to %s', (danish, english) => {
  expect(productInEnglish(danish)).toBe(english);
});

/*
 * Computes two known assets for the mock, home equity and bank accounts, once when the module
 * loads. Equity is the home values minus their debts.
 */
import { accountsOfKarla, exchangeRateOf, homesOfKarla } from '@tx-q7700/corvelle-sdk/mock';

/**
 * Rounds once, after adding, so that converted balances keep their fractions until the total.
 */
const sum = (amounts: readonly number[]) => Math.round(amounts.reduce((total, each) => total + each, 0));

/** The assets that the bank already knows. */
export const knownWealth = [
  {
    id: 'home',
    description: 'Friværdi i boligen',
    amount: sum(homesOfKarla.flatMap(({ value, loans }) => [value, ...loans.map(({ debt }) => -debt)])),
  },
  {
    id: 'accounts',
    description: 'Konti i banken',
    amount: sum(
      accountsOfKarla
        .filter(({ isVisible, ownerName }) => isVisible && !ownerName)
        .map(({ balance, currencyCode }) => balance * exchangeRateOf(currencyCode)),
    ),
  },
];

import type { ScenarioAnswer } from '../gateway/records';

/** As the overview of the customer's loans has them. */
export const mockLoansInForce = [
  { id: 'bq-loan-id-1', property: 'home', name: '1 % obligationslån', debt: 812_400 },
  { id: 'bq-loan-id-2', property: 'home', name: 'Tilpasningslån', debt: 240_000 },
  { id: 'bq-loan-id-3', property: 'summerhouse', name: 'BrolantaKort', debt: 465_000 },
];

export const loansReplacedIn = ({ effectiveLoans }: ScenarioAnswer) =>
  mockLoansInForce.filter(({ name }) => effectiveLoans.some(({ displayName }) => displayName.startsWith(name)));

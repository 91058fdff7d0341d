import { customerOf, type MockHome, type MockLoan } from '@tx-q7700/corvelle-sdk/mock';
import type { ScenarioAnswer } from '../gateway/records';

/** The loans from the partner, as in the overview of the customer's loans. */
export const loansInForce = (homes: readonly MockHome[]): MockLoan[] =>
  homes.flatMap(({ loans }) => loans.filter(({ isOfBank }) => !isOfBank));
export const loansOf = (visit?: object): MockLoan[] => loansInForce(customerOf(visit).homes);

/** The present loan in the default calculation, which opens if the customer hasn't started one. */
export const loanOfScenario = { name: 'Obligationslån med fast rente 1 %', debt: 712_000 };

export const loansReplacedIn = ({ effectiveLoans }: ScenarioAnswer, loans: readonly MockLoan[]) =>
  [...loans, loanOfScenario].filter(({ name }) => effectiveLoans.some(({ displayName }) => displayName === name));

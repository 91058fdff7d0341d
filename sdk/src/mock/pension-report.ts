import { sharedState } from './visit';

const report = sharedState('pension report', (): { fetchedAt?: string } => ({}));

/** PensionsInfo has handed over what it knows: from now on the customer's report is of today. */
export const fetchPensionReport = (asked: object): void => {
  report(asked).fetchedAt = new Date().toISOString();
};
export const pensionReportOf = (asked: object): string | undefined => report(asked).fetchedAt;

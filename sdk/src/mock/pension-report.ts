import { sharedState } from './visit';

const report = sharedState('pension report', (): { fetchedAt?: string } => ({}));

/** Dates the customer's pension report today, after PensionsInfo has sent its data. */
export const fetchPensionReport = (asked: object): void => {
  report(asked).fetchedAt = new Date().toISOString();
};
export const pensionReportOf = (asked: object): string | undefined => report(asked).fetchedAt;

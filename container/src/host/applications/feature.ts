import type { ApplicationFeature } from './application-feature';
import { aktiveLaan } from './aktive-laan/feature';
import { brolantaMitHjem } from './brolanta-mit-hjem/feature';
import { brolantaMortgageCalculation } from './brolanta-mortgage-calculation/feature';
import { brolantaMortgageLoanGuide } from './brolanta-mortgage-loan-guide/feature';
import { brolantaMortgageOverview } from './brolanta-mortgage-overview/feature';
import { budget } from './budget/feature';
import { cardDispute } from './card-dispute/feature';
import { contact } from './contact/feature';
import { investmentCore } from './investment-core/feature';
import { investmentProfiling } from './investment-profiling/feature';
import { myFinances } from './my-finances/feature';
import { notifications } from './notifications/feature';
import { pensionSavings } from './pension-savings/feature';
import { riskInsurance } from './risk-insurance/feature';
import { tmqHelp } from './tmq-help/feature';

/**
 * The filter keeps this order, which is alphabetical, and `host` puts the result after its own
 * runtime.
 */
export const applications: readonly ApplicationFeature[] = [
  aktiveLaan,
  brolantaMitHjem,
  brolantaMortgageCalculation,
  brolantaMortgageLoanGuide,
  brolantaMortgageOverview,
  budget,
  cardDispute,
  contact,
  investmentCore,
  investmentProfiling,
  myFinances,
  notifications,
  pensionSavings,
  riskInsurance,
  tmqHelp,
];

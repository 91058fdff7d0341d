/*
 * Creates two sample profiles together with the answers that led to them. Each risk is looked up
 * from the same answers that the profile stores, so the two stay in step. The profiles are built
 * anew on each call, and the follow-up date is worked out then too.
 */
import { dayFromToday } from '@tx-q7700/corvelle-sdk/mock';
import { type Answers, findRiskProfile } from '../answered-module';
import { knownWealth } from '../known-wealth';
import { createMockProfile, type MockProfile } from '../mock-profile';

const answers: Answers = {
  profileName: 'Frie midler',
  investmentPurpose: 'SAVINGS',
  horizon: 12,
  startAmount: '250000',
  monthlyAmount: '2500',
  wealthValues: knownWealth,
  monthlyIncome: '31250',
  hasDebt: 'NO',
  riskAttitude: 'WAIT',
  riskLevel: '4',
  sustainableInvestment: 'yes',
  paiIndicators: ['c02', 'fossileFuels'],
  environmentalGoals: '50',
  taxAnswer: 'DK',
  taxMethod: 'BANK',
};
/**
 * Overrides purpose, horizon and risk level. The spread is shallow, so `wealthValues` and
 * `paiIndicators` are the same objects in both sets of answers.
 */
const pensionAnswers: Answers = { ...answers, investmentPurpose: 'RETIREMENT', horizon: 5, riskLevel: '3' };

/** One active profile, and one with old answers. */
export const createMockProfiles = (): MockProfile[] => [
  createMockProfile('123', {
    name: 'Frie midler',
    answers,
    isComplete: true,
    activeRisk: findRiskProfile(answers),
    followUpDate: dayFromToday(180).toISOString(),
    products: [
      { name: 'Frie midler', number: '4217 1002003037' },
      { name: 'Lønkonto', number: '7065 0001035364' },
    ],
  }),
  createMockProfile('124', {
    name: 'Ratepension',
    answers: pensionAnswers,
    isComplete: true,
    isOutdated: true,
    activeRisk: findRiskProfile(pensionAnswers),
    products: [{ name: 'Ratepension', number: '4217 1002003074' }],
  }),
];

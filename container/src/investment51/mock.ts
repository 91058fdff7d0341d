/*
 * Answers the requests for agreements and contact screening with mock data, chosen by URL pattern
 * and user id. The default agreements are computed from the custody accounts of the mock customer
 * at the time of the visit, and the special users get fixed states or errors. The answer to the
 * offer is remembered between requests, so the offer disappears after a successful POST.
 */
import { BankNumber } from '@tx-q7700/config';
import {
  custodyAccountsAt,
  custodyNumber,
  customerOf,
  kroner,
  lastTradeAt,
  marketValueOf,
  returnOf,
  startOfYear,
  visitedAt,
} from '@tx-q7700/corvelle-sdk/mock';
import { type MockData, type MockRequestInfo, mockState } from '../mock/contract';
import { investmentProductsMockData } from './mock/products';
import { type Agreements, AgreementStatus, type ContactScreening, ProfilingStatus } from './store/state';

/**
 * The patterns built on this end in `$`, so the one for `/contact-screening` does not match
 * `/contact-screening/answer`.
 */
const BASE = 'wqz/investment';

/** The first custody account belongs to an investment that the bank manages, the last one to a goal. */
function agreementsOf(info: MockRequestInfo): Agreements {
  const accounts = custodyAccountsAt(customerOf(info), BankNumber.KELVORABANK);
  // Needs at least one account; if there is exactly one, the goal and the investment both show it.
  const [free, goal] = [accounts[0], accounts.at(-1)!];
  const now = visitedAt(info);
  // The start is what tells the two returns apart: the start of the year for `returnYtd`, and 0,
  // which sets no real lower limit, for `returnTotal`.
  const since = (time: number) => kroner(returnOf(free.lots, time, lastTradeAt(now)).amount);
  return {
    kelvoraLyngplanAgreements: [
      {
        name: goal.name,
        profileName: 'Middel risiko',
        value: kroner(marketValueOf(goal.lots, now)),
        status: { onTrack: true, progressPercent: 54 },
        agreementStatus: AgreementStatus.Active,
        custodyAccountNumber: goal.accountNumber,
      },
    ],
    kelvoraInvesteringAgreements: [
      {
        name: free.name,
        secondaryName: 'Kelvora Investering',
        value: kroner(marketValueOf(free.lots, now)),
        returnYtd: since(startOfYear(now)),
        returnTotal: since(0),
        custodyAccountNumber: free.accountNumber,
      },
    ],
  };
}

/** Returns one goal in each state. */
function goalsOf(info: MockRequestInfo): Agreements {
  const [goal] = agreementsOf(info).kelvoraLyngplanAgreements!;
  // The later fields replace those of `goal`. The first entry stays Active and with `Warn` meets
  // the condition for the reprofiling warning; the others get account numbers of their own, so the
  // ids differ.
  return {
    kelvoraLyngplanAgreements: [
      { ...goal, status: { onTrack: false, progressPercent: 31 }, profilingStatus: ProfilingStatus.Warn },
      {
        ...goal,
        name: 'Konfirmation',
        custodyAccountNumber: custodyNumber(2),
        status: { onTrack: true, progressPercent: 100 },
        agreementStatus: AgreementStatus.PendingCancellation,
      },
      {
        ...goal,
        name: 'Jorden rundt med hele familien',
        value: kroner(0),
        custodyAccountNumber: custodyNumber(31),
        status: { onTrack: true, progressPercent: 0 },
        agreementStatus: AgreementStatus.Onboarding,
      },
    ],
  };
}

const screening = (daysRemaining: number): ContactScreening => ({ show: true, daysRemaining });
/**
 * Shared by the GET and the POST for contact screening, which both read it through `info`.
 */
const answer = mockState(() => ({ isGiven: false }));
/**
 * One error for several users, so each failing request looks the same to the app.
 */
const fails = { status: 500, body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' } };

export const investmentMockData: MockData = {
  GET: [
    ...investmentProductsMockData.GET!,
    {
      urlPatternRegEx: `${BASE}/agreements$`,
      defaultResponse: {
        create: (info) => ({ body: agreementsOf(info) }),
        mockInfo: { description: 'A goal and an investment' },
      },
      specificResponses: [
        {
          userid: 'Investment agreements - goals in every state',
          response: { create: (info) => ({ body: goalsOf(info) }) },
        },
        { userid: 'Investment agreements - none', response: { body: {} } },
        { userid: 'Investment agreements - load error', response: fails },
      ],
    },
    {
      urlPatternRegEx: `${BASE}/contact-screening$`,
      defaultResponse: {
        // `show` comes after the spread and so overrides the true from `screening`: once an answer
        // is given, it is false.
        create: (info) => ({ body: { ...screening(12), show: !answer(info).isGiven } }),
        mockInfo: { description: 'An offer of investment advice' },
      },
      specificResponses: [
        { userid: 'Investment agreements - goals in every state', response: { body: screening(1) } },
        { userid: 'Investment agreements - none', response: { body: { show: false, daysRemaining: 0 } } },
        { userid: 'Investment agreements - load error', response: fails },
      ],
    },
  ],
  POST: [
    {
      urlPatternRegEx: `${BASE}/contact-screening/answer$`,
      defaultResponse: {
        create: (info) => {
          // Runs only in the default response. For the user whose answer is not saved, the POST
          // fails, the flag stays false and the offer remains.
          answer(info).isGiven = true;
          return { body: '' };
        },
      },
      specificResponses: [{ userid: 'Investment agreements - answer not saved', response: fails }],
    },
  ],
};

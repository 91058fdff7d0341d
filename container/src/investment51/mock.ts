import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { type MockData, mockState } from '../mock/contract';
import { investmentProductsMockData } from './mock/products';
import { type Agreements, AgreementStatus, type ContactScreening, ProfilingStatus } from './store/state';

const BASE = 'wqz/investment';
const custodyAccount = (no: number) => ({
  regNo: '4217',
  accountNo: String(1_002_003_000 + no * 37),
  publicId: `custody-${no}`,
});

const agreements: Agreements = {
  kelvoraLyngplanAgreements: [
    {
      name: 'Sommerhus ved havet',
      profileName: 'Middel risiko',
      value: kroner(218_400),
      status: { onTrack: true, progressPercent: 54 },
      agreementStatus: AgreementStatus.Active,
      custodyAccountNumber: custodyAccount(3),
    },
  ],
  kelvoraInvesteringAgreements: [
    {
      name: 'Frie midler',
      secondaryName: 'Kelvora Investering',
      value: kroner(512_730),
      returnYtd: kroner(18_204.5),
      returnTotal: kroner(-2_310.25),
      custodyAccountNumber: custodyAccount(1),
    },
  ],
};
const [goal] = agreements.kelvoraLyngplanAgreements!;

/** A goal in each state. */
const goals: Agreements = {
  kelvoraLyngplanAgreements: [
    { ...goal, status: { onTrack: false, progressPercent: 31 }, profilingStatus: ProfilingStatus.Warn },
    {
      ...goal,
      name: 'Konfirmation',
      custodyAccountNumber: custodyAccount(2),
      status: { onTrack: true, progressPercent: 100 },
      agreementStatus: AgreementStatus.PendingCancellation,
    },
    {
      ...goal,
      name: 'Jorden rundt med hele familien',
      value: kroner(0),
      custodyAccountNumber: custodyAccount(31),
      status: { onTrack: true, progressPercent: 0 },
      agreementStatus: AgreementStatus.Onboarding,
    },
  ],
};

const screening = (daysRemaining: number): ContactScreening => ({ show: true, daysRemaining });
const answer = mockState(() => ({ isGiven: false }));
const fails = { status: 500, body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' } };

export const investmentMockData: MockData = {
  GET: [
    ...investmentProductsMockData.GET!,
    {
      urlPatternRegEx: `${BASE}/agreements$`,
      defaultResponse: { body: agreements, mockInfo: { description: 'A goal and an investment' } },
      specificResponses: [
        { userid: 'Investment agreements - goals in every state', response: { body: goals } },
        { userid: 'Investment agreements - none', response: { body: {} } },
        { userid: 'Investment agreements - load error', response: fails },
      ],
    },
    {
      urlPatternRegEx: `${BASE}/contact-screening$`,
      defaultResponse: {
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
          answer(info).isGiven = true;
          return { body: '' };
        },
      },
      specificResponses: [{ userid: 'Investment agreements - answer not saved', response: fails }],
    },
  ],
};

/*
 * Describes a simulated insurance partner as rules: a pattern for the address, a default answer,
 * and other answers for certain mock users. Some bodies are fixed; the customer, the partnership,
 * the texts and the consent check are computed from the request, whose address decides which bank
 * and partner are named. The two rules for policies don't overlap: one needs the card query, and
 * the other requires the address to end in insurance-policies.
 */
import { birthdayOf, customerOf, toContact } from '@tx-q7700/corvelle-sdk/mock';
import { hasConsented } from '../../consents/mock';
import type { MockData, MockRequestInfo, MockResponse, SpecificMockResponse } from '../../mock/contract';
import type { BancassuranceCustomer, BancassuranceErrorBody, LeadStatus, Partnership } from './contract';
import {
  cardInsurancesMock,
  insuranceDetailsMock,
  insurancePageMock,
  insurancesMock,
  noInsurancesMock,
} from './mock/policies';
import { benefitsTextsMock, insuranceTextsMock } from './mock/texts';

/**
 * These texts are the user ids that the rules below are keyed on, and the spec repeats several of
 * them word for word, so a changed word breaks the link. A combined case, such as a blocked
 * segment without policies, needs its own id and an entry in each rule concerned.
 */
const NO_POLICIES = 'User has no primary insurance policies';
const ONE_POLICY = 'User has one primary insurance policy';
const BLOCKED = 'User segment is blocked from sending leads';
const NO_BENEFITS_TEXTS = 'User gets an error fetching benefits texts';
const NO_CONSENT = 'User has not given consent to fetch insurance data';
const BLOCKED_WITHOUT_POLICIES = 'User segment is blocked from sending leads and has no primary insurance policies';
const ALL_FAIL = 'User gets an error from all insurance providers';
const MASTERCARD_FAILS = 'User gets an error from mastercard provider';

/**
 * The body is plain text without an errorType, unlike notConsented.
 */
const serverError: MockResponse = { status: 500, body: 'Internal server error', delayInMs: 500 };
/**
 * Ties the server error to one user. ALL_FAIL is used in both rules for policies, MASTERCARD_FAILS
 * in the card rule alone.
 */
const fails = (userid: string): SpecificMockResponse => ({ userid, response: serverError });

interface Names {
  readonly bank: string;
  readonly partner: string;
  readonly partnerId: 'SOR_VANA' | 'TRYVENA';
}
const tryvena = (bank: string): Names => ({ bank, partner: 'Tryvena', partnerId: 'TRYVENA' });
const mirenta: Names = { bank: 'Mirenta', partner: 'Sorvana', partnerId: 'SOR_VANA' };
/**
 * Searched in order, and the first host found in the address wins. An address with ulvanta gives
 * Ulvanta and Tryvena; one with none of these hosts gives mirenta, whose partner is Sorvana.
 */
const banks: readonly (readonly [host: string, names: Names])[] = [
  ['pellorabank', tryvena('Pellora Bank')],
  ['tavosabank', tryvena('Tavosa Bank')],
  ['brevikabank', tryvena('Brevika Bank')],
  ['ulvanta', tryvena('Ulvanta')],
  ['fenhaven', tryvena('Fenhaven Bank')],
];
/** The bank is recognised by the gateway's address. */
const namesOf = ({ url }: MockRequestInfo): Names => banks.find(([host]) => url.includes(host))?.[1] ?? mirenta;

/**
 * The date of birth is set last, so it would replace a field of that name from toContact.
 */
function readCustomer(info: MockRequestInfo): { body: BancassuranceCustomer } {
  const customer = customerOf(info);
  return { body: { ...toContact(customer), dateOfBirth: birthdayOf(customer) } };
}
const notConsented: BancassuranceErrorBody = {
  errorType: 'MISSING_PERMISSION',
  description: 'User has not given concent to fetch primary insurance policies',
};
const leadsBlocked: LeadStatus = { isBlocked: true };

/** Mock answers of the insurance partner. Those about the insurance of a payment card are in `commands`. */
export const insuranceCoreMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'ban/bancassurance/insurance-policies\\?page=1&provider=MASTERCARD',
      defaultResponse: { body: cardInsurancesMock, delayInMs: 1000 },
      specificResponses: [fails(ALL_FAIL), fails(MASTERCARD_FAILS)],
    },
    {
      urlPatternRegEx: 'ban/bancassurance/insurance-policies$',
      defaultResponse: { body: insurancesMock, delayInMs: 4000 },
      specificResponses: [
        { userid: NO_POLICIES, response: { body: noInsurancesMock } },
        { userid: ONE_POLICY, response: { body: insurancePageMock } },
        { userid: BLOCKED_WITHOUT_POLICIES, response: { body: noInsurancesMock } },
        fails(ALL_FAIL),
        {
          userid: NO_CONSENT,
          response: {
            // A function, because the answer depends on the consent at the time of the request:
            // with it the policies are returned, without it status 400 and the error body.
            create: (info) =>
              hasConsented(info, 'bancassurance-data-private')
                ? { body: insurancesMock }
                : { status: 400, body: notConsented },
          },
        },
      ],
    },
    { urlPatternRegEx: 'ban/bancassurance/insurances/.*', defaultResponse: { body: insuranceDetailsMock } },
    {
      urlPatternRegEx: 'ban/bancassurance/partnership',
      defaultResponse: {
        // The provider's id and name come from the same entry, so they can't disagree.
        create: (info) => {
          const { partner, partnerId } = namesOf(info);
          return { body: { insuranceProvider: { id: partnerId, name: partner } } satisfies Partnership };
        },
      },
    },
    { urlPatternRegEx: 'ban/bancassurance/customer$', defaultResponse: { create: readCustomer } },
    {
      urlPatternRegEx: 'ban/bancassurance/customer/employee-status$',
      defaultResponse: { body: { isEmployee: false } },
    },
    {
      urlPatternRegEx: 'ban/bancassurance/leads/is-blocked',
      defaultResponse: { body: { isBlocked: false } satisfies LeadStatus },
      specificResponses: [
        { userid: BLOCKED, response: { body: leadsBlocked } },
        { userid: BLOCKED_WITHOUT_POLICIES, response: { body: leadsBlocked } },
      ],
    },
    {
      urlPatternRegEx: 'ban/bancassurance/texts/benefits',
      defaultResponse: {
        // The partner's name goes first and the bank's second. Both are strings, so the compiler
        // would not notice if they were swapped.
        create: (info) => ({ body: benefitsTextsMock(namesOf(info).partner, namesOf(info).bank) }),
      },
      specificResponses: [fails(NO_BENEFITS_TEXTS)],
    },
    {
      urlPatternRegEx: 'ban/bancassurance/texts/insurance',
      defaultResponse: {
        // Takes its arguments in the same order as the texts about benefits. There is no failing
        // user for this rule.
        create: (info) => ({ body: insuranceTextsMock(namesOf(info).partner, namesOf(info).bank) }),
      },
    },
    { urlPatternRegEx: 'ban/bancassurance/features/.*', defaultResponse: { body: { isAvailable: true } } },
  ],
  POST: [{ urlPatternRegEx: 'ban/bancassurance/leads', defaultResponse: { status: 200, body: {} } }],
};

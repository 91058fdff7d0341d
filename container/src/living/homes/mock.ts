/*
 * Answers the requests for home valuations and address searches with mock data. The base is the
 * homes of the mock customer, and livingMockState adds the homes and valuations saved while the
 * mock runs. The list, its sum and the answer to a save all go through valuationsOf, so a saved
 * value shows up in each of them. The specific responses replace a default answer to simulate
 * failures or unusual lists.
 */
import { addressOf, customerOf, toDanishDay } from '@tx-q7700/corvelle-sdk/mock';
import type { CreatedMockResponse, MockData, MockRequestInfo, SpecificMockResponse } from '../../mock/contract';
import { livingMockState } from '../base/mock/state';
import { mockAddresses, refusedAddress } from '../site/mock/addresses';
import type { HomeValuation } from './contract';

/**
 * The debt is the sum over the loans of a home: 1,000,000 and 500,000 give 1,500,000, and a home
 * without loans gets 0.
 */
const publicHomes = (visit: object): HomeValuation[] =>
  customerOf(visit).homes.map((home) => ({
    propertyNo: home.propertyNo,
    address: addressOf(home),
    outstandingDebt: home.loans.reduce((sum, { debt }) => sum + debt, 0),
    outstandingDebtIsValid: true,
    publicValuation: { value: home.value, date: '01.09.2022' },
  }));

/** The valuations of all homes, including those of the customer. */
function valuationsOf(info: MockRequestInfo): HomeValuation[] {
  const { addedHomes, valuations } = livingMockState(info);
  // An added home has no publicValuation, so it has no value at all until the customer saves one.
  const added = addedHomes.map(({ propertyNo, name }): HomeValuation => ({
    propertyNo,
    address: name,
    outstandingDebt: 0,
    outstandingDebtIsValid: true,
  }));
  // The homes of the customer must come first, in full, because addedHomesOf cuts them off by
  // their number.
  return [...publicHomes(info), ...added].map((home) => {
    // The customer's value is put beside the public one and doesn't replace it. The map holds
    // objects, so a saved value of 0 also passes this check.
    const customerValuation = valuations.get(home.propertyNo);
    return customerValuation ? { ...home, customerValuation } : home;
  });
}

/**
 * With two homes of the customer and one added, valuationsOf gives three and slice(2) leaves the
 * added one, including its saved valuation.
 */
const addedHomesOf = (info: MockRequestInfo) => valuationsOf(info).slice(customerOf(info).homes.length);

/**
 * The value is stored before the list is built, so the answer already contains it. A second save
 * for the same home overwrites the first. The request calls the key propertyNumber, but the homes
 * call it propertyNo; both must hold the same string for the value to be found.
 */
function saveValuation(info: MockRequestInfo): CreatedMockResponse {
  const { propertyNumber, customerValuation } = info.req.body as { propertyNumber: string; customerValuation: number };
  livingMockState(info).valuations.set(propertyNumber, { value: customerValuation, date: toDanishDay(new Date()) });
  return { body: { homes: valuationsOf(info) } };
}

/**
 * Upper and lower case don't matter, and an empty query matches every address. The refused address
 * can be found like the others.
 */
function findAddresses({ req }: MockRequestInfo): CreatedMockResponse {
  const text = (req.body as { query: string }).query.toLowerCase();
  return {
    body: [...mockAddresses, refusedAddress].filter(({ address }) => address.toLowerCase().includes(text)),
  };
}

/**
 * Builds a variant of the list in which change is applied to each home. A variant drops a field by
 * taking it out of the rest object, and can use the index, for instance to give only the first
 * home a debt.
 */
const publicValuations = (
  name: string,
  change: (home: HomeValuation, index: number) => HomeValuation,
  description: string,
): SpecificMockResponse => ({
  userid: `Living site - overblik - offentlige boligværdier - ${name}`,
  response: {
    // Starts from publicHomes, so added homes and saved valuations don't appear in these variants.
    create: (info) => ({ body: { homes: publicHomes(info).map(change) } }),
    delayInMs: 1000,
    mockInfo: { description },
  },
});

/**
 * The $ at the end of the first pattern keeps it from also matching the address of the sum, which
 * starts the same way.
 */
export const homesMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/boliglaan/get/homes/valuations$',
      defaultResponse: {
        create: (info) => ({ body: { homes: valuationsOf(info) } }),
        mockInfo: { description: 'Hent boligværdier.' },
      },
      specificResponses: [
        publicValuations(
          'invalid restgæld',
          ({ outstandingDebt, ...home }) => ({ ...home, outstandingDebtIsValid: false }),
          'Simulér liste med værdier (med invalide restgælde) ved indhentning af offentlige boligværdier.',
        ),
        publicValuations(
          'ingen værdier',
          ({ publicValuation, ...home }, index) => ({ ...home, outstandingDebt: index === 0 ? 1_500_000 : 0 }),
          'Simulér liste med ingen værdier ved indhentning af offentlige boligværdier.',
        ),
        publicValuations(
          'ingen restgæld',
          (home) => ({ ...home, outstandingDebt: 0 }),
          'Simulér to ejendomme - begge uden restgæld.',
        ),
        {
          userid: 'Living site - overblik - offentlige boligværdier - tom liste',
          response: {
            // The list is empty only until a home is added: added homes still appear, so that flow
            // can be tried from an empty start.
            create: (info) => ({ body: { homes: addedHomesOf(info) } }),
            delayInMs: 1000,
            mockInfo: { description: 'Simulér tom liste ved indhentning af offentlige boligværdier.' },
          },
        },
        {
          userid: 'Living site - overblik - offentlige boligværdier - fejl 500',
          response: {
            status: 500,
            body: {},
            delayInMs: 1200,
            mockInfo: { description: 'Simulér serverfejl ved indhentning af offentlige boligværdier.' },
          },
        },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/get/homes/valuations/sum$',
      defaultResponse: {
        // Each home counts once, with the customer's value before the public one. A home with
        // public value 3,000,000 and own value 2,500,000, plus an added home without any value,
        // gives 2,500,000. An own value of 0 counts as 0, because ?? only skips null and
        // undefined.
        create: (info) => ({
          body: {
            value: valuationsOf(info).reduce(
              (sum, { customerValuation, publicValuation }) =>
                sum + (customerValuation?.value ?? publicValuation?.value ?? 0),
              0,
            ),
          },
        }),
        mockInfo: { description: 'Total value of all homes' },
      },
    },
  ],
  POST: [
    {
      urlPatternRegEx: '/boliglaan/post/homes/valuations$',
      defaultResponse: { create: saveValuation, mockInfo: { description: 'The customer saves his own valuation' } },
      specificResponses: [
        { userid: 'Living - save valuation - refused', response: { status: 422, body: {} } },
        { userid: 'Living - save valuation - error 500', response: { status: 500, body: {} } },
      ],
    },
    {
      urlPatternRegEx: '/boliglaan/dawa/search-addresses$',
      defaultResponse: { create: findAddresses, delayInMs: 200, mockInfo: { description: 'Addresses of homes' } },
      specificResponses: [{ userid: 'Living - address search - error 500', response: { status: 500, body: {} } }],
    },
  ],
};

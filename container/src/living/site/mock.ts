/*
 * Answers the requests about homes and loans with invented data while the app runs against mocks.
 * The state lives in `livingMockState`: adding a home, giving consent or ordering a change writes
 * to it, and the next load is built from it. Lookups take two steps, a push that is merely
 * accepted and a pull that delivers the result. Only adding a home must remember something between
 * the two, and it does so by the guid in the address.
 */
import { type CreatedMockResponse, type MockData, type MockRequestInfo, mockState } from '../../mock/contract';
import { pullOf } from '../base/mock/calculation';
import { kroner } from '../base/mock/figures';
import { lastStatus, loanOfOtherLender, mockHomes, mockLoansSummary } from '../base/mock/homes';
import { livingMockState } from '../base/mock/state';
import type { AddHomeRequest, Home, HomeLoan, LoansKeyFigures } from './contract';
import { mockAddresses, refusedAddress } from './mock/addresses';

/**
 * Serves both as the lender type of the mock loans and as the key of the consent, so the two must
 * stay equal.
 */
const MORTGAGE_LENDER = 'REALKREDIT';

/**
 * A function rather than a constant, so that `lastStatus()` is evaluated for each answer.
 */
const bankLoan = (): HomeLoan => ({
  loanId: 901,
  shortName: 'Prioritetslån',
  creditorName: 'Havgården Bank',
  creditorType: 'BANK',
  externalCreditor: true,
  monthlyPaymentBeforeTax: '2.150 kr.',
  outstandingDebt: '184.000 kr.',
  outstandingDebtDate: lastStatus(),
});
/**
 * The loan as it looks before consent: with neither payment nor debt, the page asks for the
 * customer's consent.
 */
const withoutFigures: HomeLoan = {
  loanId: 902,
  shortName: 'Realkreditlån',
  creditorName: 'Solsort Realkredit',
  creditorType: MORTGAGE_LENDER,
  externalCreditor: true,
};
const withFigures = (): HomeLoan => ({
  ...withoutFigures,
  monthlyPaymentBeforeTax: kroner(loanOfOtherLender.payment),
  outstandingDebt: kroner(loanOfOtherLender.debt),
  outstandingDebtDate: lastStatus(),
});

/**
 * Becomes true once `giveConsent` has stored the same lender type from the address of its request.
 */
const hasConsent = (info: MockRequestInfo) => livingMockState(info).consents.has(MORTGAGE_LENDER);

/**
 * The bank's view of the homes. After consent, each home but the first also gets the loan from the
 * other lender. Homes that the customer has added come last and have no loans.
 */
function homesOf(info: MockRequestInfo): Home[] {
  const { addedHomes, loansInProcess } = livingMockState(info);
  // Builds new objects, so that the flags of one answer aren't written into the mock homes.
  const homes = mockHomes(info).map((home, index) => ({
    ...home,
    loans: [
      ...home.loans.map((loan): HomeLoan => ({ ...loan, beingProcessed: loansInProcess.has(loan.documentId) })),
      ...(index > 0 && hasConsent(info) ? [withFigures()] : []),
    ],
  }));
  return [...homes, ...addedHomes];
}

const keyFigures = (info: MockRequestInfo): LoansKeyFigures => ({
  homes: homesOf(info),
  total: mockLoansSummary(info),
  excludedPriorityLoans: [{ productName: 'Prioritetslån Plus', creditorName: 'Kelvora Bank' }],
});
/**
 * What the search at other lenders finds: the first home has a bank loan with figures, and the
 * others have a mortgage loan that shows its figures only after consent.
 */
const liabilitiesOf = (info: MockRequestInfo) => ({
  homes: mockHomes(info).map(({ propertyNo, name }, index) => ({
    propertyNo,
    name,
    loans: [index === 0 ? bankLoan() : hasConsent(info) ? withFigures() : withoutFigures],
  })),
});

/**
 * Takes the path segment after `push` or `pull`: `/homes/add/push/abc?x=1` gives `abc`. Both steps
 * of a calculation must use the same guid.
 */
const guidOf = ({ url }: MockRequestInfo) => /\/(?:push|pull)\/([^/?]+)/.exec(url)?.[1] ?? '';
/** The `dawaId` of each request to add a home, by the guid in its address. */
const additions = mockState(() => new Map<string, string>());

/**
 * Only remembers which address was asked for. Whether the home can be added is decided in
 * `finishAddition`, when the result is pulled.
 */
function startAddition(info: MockRequestInfo): CreatedMockResponse {
  additions(info).set(guidOf(info), (info.req.body as AddHomeRequest).dawaId);
  return { body: {} };
}
/**
 * An unknown guid or an address outside `mockAddresses` is refused. Adding the same address twice
 * succeeds but lists it once.
 */
function finishAddition(info: MockRequestInfo): CreatedMockResponse {
  const id = additions(info).get(guidOf(info));
  const home = mockAddresses.find((address) => address.id === id);
  if (!home || id === refusedAddress.id) return { body: { homeNotAdded: true } };
  // The number of homes added so far becomes the last part of `propertyNo`: the first gets
  // 1000000100, the second 1000000101.
  const { addedHomes } = livingMockState(info);
  if (!addedHomes.some(({ name }) => name === home.address))
    addedHomes.push({ propertyNo: `100000010${addedHomes.length}`, name: home.address });
  return { body: { homeNotAdded: false } };
}

function giveConsent(info: MockRequestInfo): CreatedMockResponse {
  // The lender type is the segment after `externalloans`, so
  // `/externalloans/REALKREDIT/startcollectconsent` stores `REALKREDIT`, which is what
  // `hasConsent` looks for.
  livingMockState(info).consents.add(/externalloans\/([^/]+)\//.exec(info.url)?.[1] ?? '');
  return { body: {} };
}

/**
 * For pushes whose content doesn't matter, because the pull builds its result without it.
 */
const accepted = (urlPatternRegEx: string, description: string) => ({
  urlPatternRegEx,
  defaultResponse: { body: {}, delayInMs: 50, mockInfo: { description } },
});

export const livingSiteMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: '/boliglaan/loans$',
      defaultResponse: {
        // Created for each request, so that added homes, consents and ordered changes show up when
        // the app loads again.
        create: (info) => ({ body: keyFigures(info) }),
        mockInfo: { description: 'Homes with their loans' },
      },
      specificResponses: [
        { userid: 'Living site - no homes', response: {} },
        { userid: 'Living site - homes without loans', response: {} },
        {
          userid: 'Living site - loans being processed',
          response: {
            // Overrides `homes` after the spread. It starts from `mockHomes`, so added homes and
            // the loan shown after consent aren't part of this scenario.
            create: (info) => ({
              body: {
                ...keyFigures(info),
                homes: mockHomes(info).map((home) => ({
                  ...home,
                  loans: home.loans.map((loan) => ({ ...loan, beingProcessed: true })),
                })),
              },
            }),
          },
        },
        { userid: 'Living site - loans - slow', response: { delayInMs: 5000 } },
        { userid: 'Living site - loans - error 500', response: { status: 500, body: {} } },
        { userid: 'Living site - loans - out of hours', response: { status: 503, body: 'Out of hours' } },
      ],
    },
    pullOf(
      '/calculation/externalloans/liabilities/pull/',
      'Living - loans with other lenders',
      (info) => ({
        body: liabilitiesOf(info),
      }),
      [{ userid: 'Living - loans with other lenders - none', response: { body: { homes: [] } } }],
    ),
    pullOf('/calculation/customer/homes/list/pull/', 'Living - homes of the customer', (info) => ({
      body: { homes: homesOf(info).map(({ propertyNo, name }) => ({ propertyNo, name })) },
    })),
    pullOf('/calculation/customer/homes/pull/', 'Living - loans after a new home', (info) => ({
      body: liabilitiesOf(info),
    })),
    pullOf('/calculation/customer/homes/add/pull/', 'Living - add a home', finishAddition),
    {
      urlPatternRegEx: '/calculation/externalloans/[^/]+/startcollectconsent$',
      defaultResponse: { create: giveConsent, mockInfo: { description: 'Consent for loans with other lenders' } },
      specificResponses: [{ userid: 'Living site - consent - error 500', response: { status: 500, body: {} } }],
    },
  ],
  POST: [
    accepted('/calculation/externalloans/liabilities/push/', 'Loans with other lenders are looked up'),
    accepted('/calculation/customer/homes/list/push/', 'Homes of the customer are looked up'),
    accepted('/calculation/customer/homes/push/', 'Loans after a new home are looked up'),
    {
      urlPatternRegEx: '/calculation/customer/homes/add/push/',
      defaultResponse: { create: startAddition, delayInMs: 50, mockInfo: { description: 'A home is added' } },
    },
  ],
};

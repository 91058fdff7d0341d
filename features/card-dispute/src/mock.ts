import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { DestinationType } from './destination';
import type {
  IntroductionViewBundle,
  ListedTransaction,
  TransactionDetails,
  TransactionsBatch,
} from './gateway/models';
import { mockQuestionnaire } from './mock-questionnaire';

/** With links to the pages of the bank that the gateway belongs to. */
const introductionOf = (gateway: string): IntroductionViewBundle => {
  const site = `https://www.${new URL(gateway).hostname.split('.').slice(-2).join('.')}`;
  return {
    url: `${site}/indsigelse`,
    hotline: '70 12 34 56',
    serviceFeePriceListUrl: `${site}/priser/kort`,
    displayServiceFeeAlert: true,
  };
};

const transactionDetails: TransactionDetails = {
  transactionId: '123',
  publicId: '456',
  bookingDate: '18.01.2021',
  transactionAmount: { amount: 22858.03, currencyCode: 'DKK' },
  transactionText: 'Havgården Camping',
  isCardTransaction: true,
  cardTransactionDetails: { cardUseType: 'internetUse', logId: '12345' },
};

const categories = [
  { categoryId: 'goods', title: 'Jeg har ikke fået det, jeg har betalt for' },
  { categoryId: 'amount', title: 'Beløbet er forkert' },
  { categoryId: 'unknown', title: 'Jeg kender ikke betalingen' },
];
const subcategories = [
  { categoryId: 'not-received', title: 'Varen er ikke kommet' },
  { categoryId: 'damaged', title: 'Varen er beskadiget eller forkert' },
  { categoryId: 'cancelled', title: 'Jeg har afbestilt eller sendt varen retur' },
];

const BATCH = 10;
const shops = ['Havgården Camping', 'Grønbo Marked', 'Strømlid Energi', 'Børnehuset', 'Kaffebaren Nord'];
const transactions = Array.from({ length: 24 }, (_, index): ListedTransaction => {
  const day = `${28 - index}`.padStart(2, '0');
  return {
    transactionId: `card-transaction-${index + 1}`,
    transactionText: shops[index % shops.length],
    bookingDate: `${day}.01.2021`,
    transactionAmount: { amount: -(49.5 + 37 * index), currencyCode: 'DKK' },
  };
});
const batch = (number: number): TransactionsBatch => ({
  transactions: transactions.slice((number - 1) * BATCH, number * BATCH),
  smallText: 'Ældre betalinger kan du ikke gøre indsigelse mod.',
  moreTransactionsAvailable: number * BATCH < transactions.length,
  loadOnDemandEnabled: true,
});

const { INTRODUCTION, CATEGORY, SUBCATEGORY, TRANSACTIONS, QUESTION, WEBSITE } = DestinationType;
const previous: Partial<Record<DestinationType, DestinationType>> = {
  [CATEGORY]: INTRODUCTION,
  [SUBCATEGORY]: CATEGORY,
  [TRANSACTIONS]: SUBCATEGORY,
  [QUESTION]: TRANSACTIONS,
};

export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) => {
  const disputes = `${baseUrl}cvx/micro/card-dispute`;
  const dispute = `${disputes}/:publicId/:transactionId`;
  return [
    rest.get(`${disputes}/introduction-view`, () => Response.json(introductionOf(baseUrl))),
    rest.get(`${disputes}/accounts/:publicId/transaction/:transactionId/details`, () =>
      Response.json({ transactionDetails }),
    ),
    rest.get(`${dispute}/initialdestination`, () => Response.json({ initialDestination: CATEGORY })),
    rest.post(`${disputes}/previousdestination`, async ({ request }) => {
      const { currentDestination } = (await request.json()) as { currentDestination: DestinationType };
      return Response.json({ previousDestination: previous[currentDestination] ?? INTRODUCTION });
    }),

    rest.get(`${disputes}/${CATEGORY}-list/:publicId/:transactionId`, () => Response.json({ categories })),
    rest.get(`${disputes}/${SUBCATEGORY}-list/:publicId/:transactionId`, () =>
      Response.json({ categories: subcategories }),
    ),
    rest.post(`${disputes}/${CATEGORY}`, async ({ request }) => {
      const { categoryId } = (await request.json()) as { categoryId: string };
      return Response.json({ nextDestination: categoryId === 'unknown' ? WEBSITE : SUBCATEGORY });
    }),
    rest.post(`${disputes}/${SUBCATEGORY}`, () => Response.json({ nextDestination: TRANSACTIONS })),

    rest.get(`${dispute}/transactionsview`, () =>
      Response.json({
        ...batch(1),
        heading: 'Gælder det flere betalinger?',
        description: 'Vælg dem, der hører til samme sag.',
      }),
    ),
    rest.get(`${dispute}/transactions`, ({ request }) =>
      Response.json(batch(Number(new URL(request.url).searchParams.get('nextBatchNo')))),
    ),
    rest.post(`${dispute}/selectedtransactions`, () => Response.json({ nextDestination: QUESTION })),

    rest.get(`${disputes}/questionnaire/:publicId/:transactionId`, () => Response.json(mockQuestionnaire)),
    rest.post(`${dispute}/questionnaire/:questionnaireId/answers`, () => Response.json({})),
    rest.get(`${dispute}/signid`, () => Response.json({ signId: 'test-sign-id' })),
  ];
};

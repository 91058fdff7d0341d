/*
 * Supplies made-up answers for three GET addresses of an investment product: its details, its
 * monthly transfer and its payout restriction. Builder functions assemble the bodies from one
 * another, and the exported table pairs each address with a default answer and with variants for
 * named test users. Default bodies are built inside create, while the product variants made by the
 * user helper are built as soon as the module loads. Dates are counted from today, so the data
 * doesn't grow stale.
 */
import { dayFromToday, kroner, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData, SpecificMockResponse } from '../../mock/contract';

/** The details of Kelvora Bank's investment products, for the applications that the bank itself adds to the app. */
const PRODUCT = 'wqz/investment/products/[^/]+';

/**
 * The tuple has exactly three ids, which matches the index type 0 | 1 | 2 in the helper below. A
 * fourth account needs a new id here and a wider index type.
 */
const publicIds = [
  'emNy9TLICzlHcujWNhbDhiYVnlvLrxfWf8jLmAlnY02k35UdnhFKF7j8rSZI0Z4jXt3pZpMHdjePqWl6DFtKkpCpkpT0JlY4lRgwUqBuF6V=',
  'uulM4a2aOHHHVTF-fpEPl0Z9Ze40-Ec14f2b_YEEggfad1hSpGoOzF_xL3aVrl8o1biry_JjYFyQiHV78zxbAbUBgOywcGZUq84DKEO-gRF=',
  'uKBmsJK6wanxd-zMJOu314IZm92PVvUWTp_rhAVAnPO-9Jf0ltdXAGo7n44ySgurR3KSWkvZsLJzWqvpWmCCLtMUX_JOW9cmze-cnvdp5zz=',
] as const;
/**
 * The available amount equals the balance unless it is given. The overdraft flag follows the
 * balance and not the available amount: -7,179.24 gives true, while 0 gives false.
 */
const account = (
  index: 0 | 1 | 2,
  name: string,
  regNo: string,
  accountNo: string,
  balance: number,
  available = balance,
) => ({
  accountNumber: { publicId: publicIds[index], regNo, accountNo },
  name,
  currency: 'DKK',
  balance: { balanceAccount: balance, availableBalance: available, overdraft: balance < 0, reservedAmount: 0 },
  shadowAccounts: [],
});

/**
 * Builds a new object on each call, so the variants that spread it don't share nested accounts.
 * The three accounts cover a positive balance, an overdrawn one and a balance of exactly 0.
 */
const monthlyTransferMock = () => ({
  minMonthlyTransfer: kroner(0),
  maxMonthlyTransfer: kroner(50_000),
  pendingMonthlyTransferChange: false,
  monthlyTransferAccount: {
    name: 'Budgetkonto',
    accountNumber: { publicId: publicIds[0], regNo: '8888', accountNo: '8888888' },
  },
  availableMonthlyTransferAccounts: [
    account(0, 'Budgetkonto', '1111', '1111111', 75_467.85),
    account(1, 'Totalkonto', '2222', '2222222', -7_179.24, -121_649.38),
    account(2, 'Opsparingskonto', '3333', '3333333', 0),
  ],
});
/**
 * Differs from the default in the flag alone, so limits and accounts stay the same while a change
 * is pending.
 */
const pendingMonthlyTransferMock = () => ({ ...monthlyTransferMock(), pendingMonthlyTransferChange: true });

/**
 * Reuses the three transfer accounts but gives them all the same regNo and accountNo. Only the
 * name, the balance and the publicId still tell them apart, so a selection must not be matched on
 * the account number.
 */
const payoutRestrictionMock = () => ({
  maxPayoutRestriction: {
    type: 'PRODUCT_PERCENT',
    agreementMaxPayoutAmount: kroner(14_364),
    productPayoutPercentLimit: 0.95,
  },
  investmentHorizonAdvisoryLink: 'https://www.kelvorabank.example/investering/raadgivning',
  availablePayoutAccounts: monthlyTransferMock().availableMonthlyTransferAccounts.map((each) => ({
    ...each,
    accountNumber: { ...each.accountNumber, regNo: '4321', accountNo: '098765' },
  })),
});

const onDay = (daysAhead: number) => toIsoDay(dayFromToday(daysAhead));
/**
 * The series ends yesterday, because the last index is count - 1. With 120 values it runs from 120
 * days ago at 50,000 to yesterday at 50,000 + 180 * 119 = 71,420. With a count of 1 it holds a
 * single point.
 */
const valuesOf = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ date: onDay(index - count), value: 50_000 + 180 * index }));
const productMock = () => ({
  name: 'Sommerhus ved havet',
  ownerName: 'Karla Vestermark',
  value: kroner(71_600),
  returnTotal: kroner(4_218.5),
  endDate: onDay(2000),
  depositAllowed: true,
  recurringTransferAllowed: true,
  recurringTransfers: [{ amount: kroner(1500), account: 'Budgetkonto', nextDate: onDay(12) }],
  values: valuesOf(120),
  infoLinks: [
    { text: 'Kelvora Invest', href: 'https://www.kelvorainvest.example' },
    { text: 'Priser og vilkår', href: 'https://www.kelvorabank.example/investering/priser' },
  ],
});

const generalError = { status: 500, body: { messageId: 'error.general', status: 500, detail: 'text' } };
const NAME = 'Investment product';
/**
 * The differences are spread last, so they win over the defaults. The merge is shallow: a given
 * list replaces the whole default list, and an explicit undefined, as for endDate, removes the
 * default value.
 */
const user = (
  id: string,
  description: string,
  differences: Partial<ReturnType<typeof productMock>>,
): SpecificMockResponse => ({
  userid: `${NAME} - ${id}`,
  response: { body: { ...productMock(), ...differences }, delayInMs: 1000, mockInfo: { description } },
});

/**
 * The closing $ in each pattern matters. Without it the pattern for the details would also match
 * the two longer addresses beneath the same product.
 */
export const investmentProductsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: `${PRODUCT}$`,
      defaultResponse: {
        create: () => ({ body: productMock() }),
        delayInMs: 2000,
        mockInfo: { description: 'Qiv Produktdetaljer' },
      },
      specificResponses: [
        user('no end date', 'No end date, no recurring transfers and negative or 0 return', {
          endDate: undefined,
          recurringTransfers: [],
          returnTotal: kroner(-812.4),
        }),
        user('ended', 'End date passed and shared owner name', {
          endDate: onDay(-30),
          ownerName: 'Karla Vestermark og Jonas Vestermark',
        }),
        user('no deposits', 'Deposit is not allowed', { depositAllowed: false }),
        user('new', 'Too small value chart dataset', { values: valuesOf(1) }),
        user('transfers not allowed', 'No recurring transfers and recurring transfer not allowed', {
          recurringTransfers: [],
          recurringTransferAllowed: false,
        }),
        user('no transfers', 'No recurring transfers and recurring transfer is allowed', { recurringTransfers: [] }),
        {
          userid: `${NAME} - error 500`,
          response: { ...generalError, delayInMs: 1000, mockInfo: { description: 'Load error' } },
        },
      ],
    },
    {
      urlPatternRegEx: `${PRODUCT}/monthly-transfer$`,
      defaultResponse: { create: () => ({ body: monthlyTransferMock() }) },
      specificResponses: [
        {
          userid: `${NAME} - transfer being changed`,
          response: { create: () => ({ body: pendingMonthlyTransferMock() }) },
        },
        { userid: `${NAME} - error 500`, response: generalError },
      ],
    },
    {
      urlPatternRegEx: `${PRODUCT}/payout-restriction$`,
      defaultResponse: { create: () => ({ body: payoutRestrictionMock() }) },
      specificResponses: [{ userid: `${NAME} - error 500`, response: generalError }],
    },
  ],
};

/*
 * Serves a made-up history of cost inquiries: the choices for the search form, a paged search and
 * the details of one inquiry. Nothing is stored; the history is computed again from the portfolio
 * for each search and each lookup. That works because account, running number and the session's
 * fixed time decide the id, security, order and date, so an id from the search finds the same
 * inquiry later. The amounts come from costsOf, called with the time of the inquiry and not the
 * present.
 */
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { isBond } from '../contract/trading';
import { costsOf } from './costs';
import { DAY, lastTradeAt, type MockSecurity, quoteOf } from './market';
import { accountsOf, type MockCustodyAccount } from './portfolio';
import type { MockSession } from './session';
import type {
  CostAccountOwner,
  CostInquiriesAnswer,
  CostInquiriesCriteria,
  CostInquiriesSetup,
  HistoricOrderDetails,
} from '../trade-overview/cost-inquiries';

/**
 * Pages count from 0, so page 1 starts at the 21st hit.
 */
const PAGE_SIZE = 20;
/**
 * Sets both the length of the history and the minDate offered to the client, which keeps the two
 * in step.
 */
const YEARS = 3;

/** The costs of earlier orders. Each account has one about every second week. */
export function costInquiryHandlers({ address, now, portfolio, rest, t }: MockSession): ReturnType<MockHandlers> {
  const base = address('cvx/investment/trade-costs');
  // A function and not a value, so that each request reads the portfolio as it is then.
  const accounts = () => accountsOf(portfolio());
  // The id is the holder's first word in lower case, and the search below compares against it.
  // Accounts whose holders share that word therefore count as one owner.
  const ownerOf = ({ holder }: MockCustodyAccount): CostAccountOwner => ({
    id: holder.split(' ')[0]!.toLowerCase(),
    name: holder,
  });
  // Gives 72 inquiries per account, 15 days apart: 1, 16, 31 and up to 1,066 days back, before
  // lastTradeAt picks the time. That stays within the 1,095 days of the setup. Sorting is needed
  // since flatMap lists account by account, while the pages should run from newest to oldest
  // across accounts.
  const inquiries = () =>
    accounts()
      .flatMap((account) =>
        Array.from({ length: YEARS * 24 }, (_, no) => inquiryOf(account, no, lastTradeAt(now - (no * 15 + 1) * DAY))),
      )
      .toSorted((first, second) => second.time - first.time);

  return [
    rest.get(`${base}/inquiries-setup`, () =>
      Response.json({
        accountOwners: [
          ...new Map(
            accounts()
              .map(ownerOf)
              .map((owner) => [owner.id, owner]),
          ).values(),
        ],
        minDate: { epochMilli: now - YEARS * 365 * DAY },
        endDate: { epochMilli: now },
      } satisfies CostInquiriesSetup),
    ),
    rest.post(`${base}/inquiries`, async ({ request }) => {
      const { accountOwnerId, periodStart, periodEnd, page } = (await request.json()) as CostInquiriesCriteria;
      // Both ends of the period are included.
      const found = inquiries().filter(
        ({ account, time }) => ownerOf(account).id === accountOwnerId && time >= periodStart && time <= periodEnd,
      );
      const start = page * PAGE_SIZE;
      // Costs are worked out only for the hits on the page. With 45 hits, page 1 covers 20 to 39
      // and has more to come, as 45 > 40; page 2 holds the last five.
      return Response.json({
        results: found.slice(start, start + PAGE_SIZE).map(({ inquiryId, security, order, time }) => ({
          inquiryId,
          assetName: security.name,
          inquiryTime: { epochMilli: time },
          marketValue: costsOf(security, order, time, t).orderDetails.marketValue,
          buySell: order.buySell,
        })),
        hasAdditionalResults: found.length > start + PAGE_SIZE,
      } satisfies CostInquiriesAnswer);
    }),
    rest.get(`${base}/inquiries/:inquiryId`, ({ params }) => {
      const inquiry = inquiries().find(({ inquiryId }) => inquiryId === params['inquiryId']);
      if (!inquiry) return new Response(null, { status: 404 });
      const { account, security, order, time } = inquiry;
      const costs = costsOf(security, order, time, t);
      // The price is the quote at the time of the inquiry, in line with the time given to costsOf
      // above.
      const orderDetails: HistoricOrderDetails = {
        ...costs.orderDetails,
        assetName: security.name,
        isin: security.isin,
        inquiryTime: { epochMilli: time },
        custodyAccount: { ...account.accountNumber },
        price: quoteOf(security, time).quote,
      };
      // orderDetails must come after the spread, or the shorter version inside costs would replace
      // the extended one.
      return Response.json({ ...costs, orderDetails });
    }),
  ];
}

function inquiryOf(account: MockCustodyAccount, no: number, time: number) {
  // Steps three lots at a time and wraps around: with four lots the order is 0, 3, 2, 1 and then 0
  // again. The account must have at least one lot, since a remainder by zero finds no element.
  const security: MockSecurity = account.lots[(no * 3) % account.lots.length]!.security;
  // Numbers 1, 4, 7 and so on are sales, the rest purchases. A bond's 20,000 is divided by 100 in
  // costsOf and so counts as 200 units, while other papers grow from 5 to 76 pieces.
  return {
    inquiryId: `${account.accountNumber.publicId}-${no}`,
    account,
    security,
    time,
    order: {
      buySell: no % 3 === 1 ? ('SELL' as const) : ('BUY' as const),
      price: '',
      quantity: isBond(security.type) ? 20_000 : 5 + no,
    },
  };
}

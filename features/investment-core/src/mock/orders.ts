import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { toIsoDay, toPdf } from '@tx-q7700/corvelle-sdk/mock';
import { InvestmentRestUrls } from '../contract/addresses';
import { isBond } from '../contract/trading';
import { type HistoricTransaction, HistoryExportFileType, type OngoingTrade } from '../gateway/model';
import { DAY, findSecurity, kroner, lastTradeAt, quoteOf, rateAt, typeOf } from './market';
import { accountsOf, marketValueOf, type MockCustodyAccount } from './portfolio';
import type { MockOrder, MockSession } from './session';
import type { Translate } from './translate';

const { custodyAccountsHistory: history, deleteOngoingTradeUrl, ongoingTrades } = InvestmentRestUrls;
const PAGE_SIZE = 20;

/** The rows in the details of an order. */
export function detailsOf(
  { securityName, typeText, amountText, priceText, statusText }: Omit<OngoingTrade, 'detailValues'>,
  isin: string,
  accountName: string,
  t: Translate,
): OngoingTrade['detailValues'] {
  const rows: [key: string, value: string | null][] = [
    [t('Værdipapir', 'Security'), securityName],
    ['ISIN', isin],
    [t('Ordre', 'Order'), typeText],
    [t('Antal', 'Quantity'), amountText],
    [t('Kurs', 'Price'), priceText],
    [t('Depot', 'Custody account'), accountName],
    ['Status', statusText],
  ];
  return rows.flatMap(([key, value]) => (value ? [{ key, values: [value] }] : []));
}

/** An order that exists when the session starts. */
function order(id: string, securityId: string, text: Partial<MockOrder>, t: Translate): MockOrder {
  const { name, isin } = findSecurity(securityId)!;
  const trade: MockOrder = {
    id,
    securityId,
    securityName: name,
    custodyAccount: 'custody-1',
    buySell: 'BUY',
    amountText: '',
    priceText: null,
    typeText: '',
    statusText: t('Afventer børsen', 'Waiting for the exchange'),
    detailValues: [],
    editable: false,
    deletable: true,
    isExecuting: false,
    ...text,
  };
  return { ...trade, detailValues: detailsOf(trade, isin, 'Frie midler', t) };
}

/** A limit near the present price, because the exchange doesn't accept others. */
function limitOf(securityId: string, now: number, t: Translate): string {
  const { amount, currencyCode } = quoteOf(findSecurity(securityId)!, now).quote;
  const limit = Math.round(amount * 0.95).toLocaleString(t('da', 'en'), { minimumFractionDigits: 2 });
  return `Limit ${limit} ${currencyCode}`;
}

export const createOrders = (now: number, t: Translate): MockOrder[] => [
  order(
    'order-1',
    'nordvind',
    {
      typeText: t('Køb til limit på børsen', 'Buy at a limit on the exchange'),
      amountText: t('25 stk.', '25 pcs.'),
      priceText: limitOf('nordvind', now, t),
      editable: true,
    },
    t,
  ),
  order(
    'order-2',
    'klintholm',
    {
      buySell: 'SELL',
      typeText: t('Salg til kursen nu', 'Sell at the current price'),
      amountText: t('40 stk.', '40 pcs.'),
    },
    t,
  ),
  order(
    'order-3',
    'halden',
    {
      typeText: t('Køb til markedskurs', 'Buy at the market price'),
      amountText: t('5 stk.', '5 pcs.'),
      statusText: t('Handles nu', 'Being traded'),
      deletable: false,
      isExecuting: true,
    },
    t,
  ),
];

/** A purchase or sale about every second week, since the account was opened. */
function tradesOf(
  { accountNumber, lots }: MockCustodyAccount,
  { now, t }: MockSession,
): Required<HistoricTransaction>[] {
  const first = Math.min(...lots.map(({ boughtAt }) => boughtAt));
  return Array.from({ length: 70 }, (_, no): Required<HistoricTransaction> & { time: number } => {
    const { security } = lots[(no * 5 + 1) % lots.length]!;
    const time = lastTradeAt(now - (no * 17 + 2) * DAY);
    const isNominal = isBond(security.type);
    return {
      time,
      tradeOrderNo: `${accountNumber.accountNo}${String(100 + no)}`,
      name: security.name,
      isin: security.isin,
      securityId: security.id,
      securityType: typeOf(security),
      buySell: no % 3 === 2 ? 'SELL' : 'BUY',
      quantity: isNominal ? 10_000 * (1 + (no % 4)) : no % 7 === 0 ? 12.5 : 5 + no,
      quote: isNominal && no % 5 === 0 ? null : { amount: rateAt(security, time), currencyCode: security.currencyCode },
      atDisposalDate: { epochMilli: new Date(time).setHours(0, 0, 0, 0) },
      description: t('Handlet på børsen', 'Traded on the exchange'),
    };
  }).flatMap(({ time, ...trade }) => (time >= first ? [trade] : []));
}

/** Answers about open orders, earlier trades and their files. */
export function orderHandlers(session: MockSession): ReturnType<MockHandlers> {
  const { address, rest, now, orders, portfolio, t } = session;
  const accounts = () => accountsOf(portfolio()).filter(({ lots }) => lots.length > 0);
  const find = (id: string | undefined) => accounts().find(({ accountNumber }) => accountNumber.publicId === id);
  const asked = (request: Request, publicId: string | undefined) => {
    const query = new URL(request.url).searchParams;
    const [start, end] = [Number(query.get('periodStart')), Number(query.get('periodEnd'))];
    const account = find(publicId);
    const trades = (account ? tradesOf(account, session) : []).filter(
      ({ atDisposalDate: { epochMilli }, securityId }) =>
        epochMilli >= start && epochMilli <= end && securityId === (query.get('securityId') ?? securityId),
    );
    return { query, trades };
  };

  return [
    rest.get(address(ongoingTrades.all), () => Response.json(portfolio().custodyAccounts.length > 0 ? orders : [])),
    rest.delete(address(deleteOngoingTradeUrl.url), ({ params }) => {
      const place = orders.findIndex(({ id }) => id === params['orderId']);
      if (place < 0) return new Response(null, { status: 404 });
      if (!orders[place]!.deletable)
        return Response.json(
          { message: t('Ordren kan ikke slettes.', 'The order can’t be deleted.') },
          { status: 409 },
        );
      orders.splice(place, 1);
      return new Response(null, { status: 204 });
    }),
    rest.get(address(history.setup), () =>
      Response.json({
        custodyAccounts: accounts().map(({ accountNumber, name, holder, lots }) => ({
          accountNumber,
          name,
          ownerName: holder,
          value: kroner(marketValueOf(lots, now)),
        })),
        minDate: { epochMilli: new Date(now - 5 * 365 * DAY).setHours(0, 0, 0, 0) },
        endDate: { epochMilli: Date.parse(toIsoDay(new Date(now))) },
      }),
    ),
    rest.get(address(history.position), ({ params }) => {
      const traded = new Map(find(params['publicId'])?.lots.map(({ security: { id, name } }) => [id, name]));
      return Response.json([...traded].map(([securityId, name]) => ({ securityId, name })));
    }),
    rest.get(address(history.transactions), ({ request, params }) => {
      const { query, trades } = asked(request, params['publicId']);
      const start = Number(query.get('page')) * PAGE_SIZE;
      return Response.json({
        transactions: trades.slice(start, start + PAGE_SIZE),
        hasNextPage: trades.length > start + PAGE_SIZE,
      });
    }),
    rest.get(address(history.transactionsFile), ({ request, params }) => {
      const { query, trades } = asked(request, params['publicId']);
      const rows = [
        t('Dato;Værdipapir;ISIN;Handel;Antal;Kurs', 'Date;Security;ISIN;Trade;Quantity;Price').split(';'),
        ...trades.map(({ atDisposalDate, name, isin, buySell, quantity, quote }) => [
          new Date(atDisposalDate.epochMilli).toLocaleDateString('da'),
          name,
          isin,
          buySell === 'BUY' ? t('Køb', 'Buy') : t('Salg', 'Sell'),
          quantity,
          quote?.amount ?? '',
        ]),
      ];
      return query.get('fileType') === HistoryExportFileType.csv
        ? toFile(`\uFEFF${rows.map((row) => row.join(';')).join('\r\n')}`, 'text/csv', 'handler.csv')
        : toFile(toSheet(rows), 'application/vnd.ms-excel', 'handler.xls');
    }),
    rest.get(address(history.receipt), ({ params }) =>
      toFile(
        toPdf(`${t('Handelsnota', 'Trade note')} ${params['id']}`),
        'application/pdf',
        `handelsnota-${params['id']}.pdf`,
      ),
    ),
  ];
}

const toFile = (content: BlobPart, type: string, name: string) =>
  new Response(new Blob([content], { type }), {
    headers: { 'content-type': type, 'content-disposition': `attachment; filename=${name}` },
  });

function toSheet(rows: readonly (readonly (string | number)[])[]): string {
  const cell = (value: string | number) =>
    `<Cell><Data ss:Type="${typeof value === 'number' ? 'Number' : 'String'}">${value}</Data></Cell>`;
  const table = rows.map((row) => `<Row>${row.map(cell).join('')}</Row>`).join('');
  const namespace = 'urn:schemas-microsoft-com:office:spreadsheet';
  return `<?xml version="1.0"?><Workbook xmlns="${namespace}" xmlns:ss="${namespace}"><Worksheet ss:Name="Handler"><Table>${table}</Table></Worksheet></Workbook>`;
}

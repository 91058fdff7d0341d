/*
 * Plays the bank's part in a trade, from the setup of the order form to the placed order.
 * Validation or preparation stores a trade as a contract and hands out a sign id. Executing the
 * contract turns it into an order in the list of the session, where the edit setup can find it
 * again. Agreements, also kept in the session, decide which trade types the setup offers. The name
 * of the current mock user selects the problems that come up on the way.
 */
import {
  currentMockUser,
  customerOf,
  dayFromToday,
  disposalOf,
  findAccount,
  isPension,
  toIsoDay,
  toSign,
} from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type {
  EditTradeSetup,
  LimitTradeEntry,
  OrderAnswer,
  PrepareTradeRequest,
  TradeFlowType,
  TradeRejection,
  TradeRequest,
  TradeTypes,
  TradingCustodyAccount,
  TradingSetup,
  TradingSetupResponse,
} from '../contract';
import { isBond, PriceType, SecurityType } from '../contract/trading';
import { DAY, exchangeRateOf, findSecurity, kroner, type MockSecurity, quoteOf, round, typeOf } from './market';
import { marketValueOf, type MockCustodyAccount } from './portfolio';
import { marketDepthOf } from './market-depth';
import { detailsOf } from './orders';
import type { MockOrder, MockSession } from './session';
import { mockCustodyAccount, mockTradingAccount } from './random-accounts';
import { agreementDetailsOf } from './agreements';
import { costsOf } from './costs';
import { createMockDays } from './days';
import type { Translate } from './translate';

/**
 * The order id is present when the trade changes an existing order, and missing for a new one.
 * Checking and placing both depend on that difference.
 */
type MockTrade = TradeRequest & { securityId: string; orderId?: string };

/** Mock users of this tab whose orders have problems. */
const users = {
  priceChanged: 'Order with new price',
  warning: 'Order with warning',
  priceChangedAndWarning: 'Order with new price and warning',
  rejected: 'Order rejected',
  priceChangedAtExecution: 'Order with new price after signing',
  failed: 'Order fails after signing',
  marketClosed: 'Market closed',
  message: 'Message before trading',
  agreementMissing: 'No trading agreement',
  exchangeAgreementMissing: 'No exchange agreement',
};

/**
 * Used for more than errors: warnings, new prices and the message before trading also come with
 * status 409. The body tells the client which it is.
 */
const conflict = (body: object) => Response.json(body, { status: 409 });
const rejection = (severity: TradeRejection['severity'], ...texts: string[]): TradeRejection => ({
  severity,
  messages: texts.map((text) => ({ text })),
});

/** Answers about new and changed orders, and about the agreements that they need. */
export function tradingHandlers(session: MockSession): ReturnType<MockHandlers> {
  const { address, rest, now, orders, portfolio, agreements, t } = session;
  const base = address('cvx/investment/');
  // Both agreements are signed in advance when the handlers are created, unless the mock user is
  // one who lacks them. The dates count back from the session's own time, 400 and 90 days.
  if (currentMockUser() !== users.agreementMissing) agreements.set('TRADING', { signedAt: now - 400 * DAY });
  if (currentMockUser() !== users.exchangeAgreementMissing)
    agreements.set('STOCK_EXCHANGE', { signedAt: now - 90 * DAY });
  // Needs a signing date, not just an entry. An agreement that has been ended is still in the map,
  // but has only its end date.
  const isSigned = (type: string) => agreements.get(type)?.signedAt !== undefined;
  /** Orders that are ready for the signature, or already signed. */
  const contracts = new Map<string, { trade: MockTrade; executed: boolean; priceAccepted: boolean }>();
  // The trades behind placed orders, by order id. An order itself doesn't keep its settlement
  // account, so editing looks it up here. Orders that the session had from the start have no
  // entry.
  const placed = new Map<string, MockTrade>();
  const queryOf = (request: Request) => new URL(request.url).searchParams;

  // The factor is applied before rounding, so derived prices are rounded only once.
  const priceOf = (security: MockSecurity, factor = 1) => {
    const { quote } = quoteOf(security, now);
    return { amount: round(quote.amount * factor), currencyCode: quote.currencyCode };
  };
  const isOpen = () => currentMockUser() !== users.marketClosed;
  // The order can run for up to 60 days from today, at a price within 30 per cent of the latest.
  // At a price of 200 the limits are 140 and 260.
  const limitOf = (security: MockSecurity): LimitTradeEntry => {
    const today = toIsoDay(new Date(now));
    const last = Date.parse(today) + 60 * DAY;
    // Sunday is 0 and Saturday 6, and both leave 0 when divided by 6. Monday to Friday leave 1 to
    // 5 and are kept.
    const weekdays = createMockDays({ from: today, to: last }).filter(
      ({ epochMilli }) => new Date(epochMilli).getUTCDay() % 6 > 0,
    );
    // The disabled dates come from the same period with the weekdays excluded, which leaves the
    // weekends. The last valid date is the last weekday, so it is never one of the disabled dates.
    return {
      price: priceOf(security),
      priceAt: { epochMilli: quoteOf(security, now).quoteTimestamp },
      bottom: priceOf(security, 0.7),
      top: priceOf(security, 1.3),
      priceType: PriceType.Latest,
      lastValidDate: weekdays.at(-1),
      disabledDates: createMockDays({
        from: today,
        to: last,
        exclude: weekdays.map(({ epochMilli }) => epochMilli),
      }),
    };
  };
  const tradeTypesOf = (security: MockSecurity, flow: TradeFlowType): TradeTypes => {
    const priceAt = { epochMilli: quoteOf(security, now).quoteTimestamp };
    // Shifts the price a little against the customer. At 200, a buyer sees 200.2 and a seller
    // 199.8.
    const entry = { price: priceOf(security, flow === 'BUY' ? 1.001 : 0.999), priceAt };
    const isDanish = security.countryCode === 'DK';
    const isShare = security.type === SecurityType.Share;
    // setUTCHours returns milliseconds, not a date, so this is a plain number: 8:00 UTC tomorrow.
    const opening = dayFromToday(1).setUTCHours(8, 0, 0, 0);
    // Spreading false adds nothing, so a trade type that isn't offered is missing altogether. A
    // limit through the bank is offered for each security. Danish ones add an immediate trade
    // while the exchange is open, others a market order. A limit on the exchange takes a Danish
    // share and a signed exchange agreement.
    return {
      ...(isDanish && isOpen() && { immediate: entry }),
      ...(!isDanish && { market: entry }),
      limit: limitOf(security),
      ...(isDanish && isShare && isSigned('STOCK_EXCHANGE') && { stockExchange: limitOf(security) }),
      exchangeName: isDanish ? t('København', 'Copenhagen') : security.countryCode,
      exchangeCountry: security.countryCode,
      marketOpen: isOpen(),
      ...(!isOpen() && { marketOpeningTime: { epochMilli: opening }, marketOpeningToday: false }),
    };
  };
  // A security may be spread over several lots in the account: 10 and 5 give 15. Without any lots
  // the result is 0, which hides the account when selling.
  const quantityIn = ({ lots }: MockCustodyAccount, { id }: MockSecurity) =>
    lots.reduce((sum, lot) => (lot.security.id === id ? sum + lot.quantity : sum), 0);
  const toTradingAccount = (account: MockCustodyAccount, security: MockSecurity): TradingCustodyAccount => {
    const { accountNumber, name, cash, lots } = account;
    // Each custody account has a cash account of its own, whose id is derived from it: "abc" gives
    // "cash-abc". The same id comes out each time, so a later request can be matched with it.
    const settlement = { ...accountNumber, publicId: `cash-${accountNumber.publicId}` };
    const exchangeRate = exchangeRateOf(security.currencyCode);
    // The customer's everyday account is offered as a second settlement account. It is left out
    // for a pension, or when no such account is found.
    const { main: everyday } = findAccount(session.visit, customerOf(session.visit).accounts[0]!.publicId);
    return mockCustodyAccount({
      accountIdentifier: { ...accountNumber },
      accountName: name,
      accountBalance: kroner(cash),
      exchangeRate,
      defaultSelected: account === portfolio().custodyAccounts[0],
      portfolioInCustomerChosenCurrency: kroner(marketValueOf(lots, now)),
      disposableQuantity: quantityIn(account, security),
      settlementAccountIdentifier: settlement,
      accounts: [
        mockTradingAccount({
          accountIdentifier: settlement,
          accountName: t(`${name}, afkast`, `${name}, returns`),
          accountBalance: kroner(cash),
          accountAvailableBalance: kroner(cash),
          exchangeRate,
        }),
        ...(isPension(account) || !everyday
          ? []
          : [
              mockTradingAccount({
                accountIdentifier: {
                  publicId: everyday.publicId,
                  regNo: everyday.regNo,
                  accountNo: everyday.accountNo,
                },
                accountName: everyday.name,
                accountBalance: kroner(everyday.balance),
                accountAvailableBalance: kroner(disposalOf(everyday)),
                exchangeRate,
                defaultSelected: false,
              }),
            ]),
      ],
    });
  };
  const setupOf = (security: MockSecurity, flow: TradeFlowType, chosen: string | null): TradingSetup => {
    const { id, name, isin } = security;
    // Only accounts that hold the security are offered for a sale. A purchase can go into each of
    // them.
    const accounts = portfolio()
      .custodyAccounts.map((account) => toTradingAccount(account, security))
      .filter(({ disposableQuantity }) => flow === 'BUY' || disposableQuantity! > 0);
    // Looks among the accounts that are left after the filter. If the chosen one was removed, is
    // unknown or was never given, the first account is selected instead, so a list that isn't
    // empty has one default.
    const isKnown = accounts.some(({ accountIdentifier }) => accountIdentifier.publicId === chosen);
    // Bonds are traded by nominal amount in steps of 1000, and their price is divided by 100 to
    // give the price of one nominal unit: 98.5 becomes 0.985. Other securities keep their price
    // and get a fold of 0.
    const isNominal = isBond(security.type);
    const { amount, currencyCode } = priceOf(security);
    return {
      securityDetails: { id, name, isin, type: typeOf(security), nominalFold: isNominal ? 1000 : 0 },
      tradeTypes: tradeTypesOf(security, flow),
      custodyAccounts: accounts.map((account, no) => ({
        ...account,
        defaultSelected: isKnown ? account.accountIdentifier.publicId === chosen : no === 0,
      })),
      securityPrice: { amount: isNominal ? amount / 100 : amount, currencyCode },
      priceType: PriceType.Latest,
      bankOffersStockExchange: security.countryCode === 'DK' && security.type === SecurityType.Share,
      ...(security.type === SecurityType.Share && { marketDepth: marketDepthOf(session, security) }),
    };
  };
  const editSetupOf = (order: MockOrder, security: MockSecurity): EditTradeSetup => {
    // The custody account of the order has to be in the portfolio. Without it, building the
    // trading account below would throw.
    const account = portfolio().custodyAccounts.find(
      ({ accountNumber }) => accountNumber.publicId === order.custodyAccount,
    )!;
    const trading = toTradingAccount(account, security);
    const earlier = placed.get(`${order.id}`);
    // Prefers the account that the customer chose when the order was placed here. For other orders
    // it takes the first one, which is the cash account of the custody account.
    const settlement =
      trading.accounts.find(({ accountIdentifier }) => accountIdentifier.publicId === earlier?.account.publicId) ??
      trading.accounts[0]!;
    // The name of the exchange doesn't depend on buying or selling, so BUY serves for both. Unlike
    // the first setup, the nominal fold is left out for securities that aren't bonds.
    return {
      securityId: security.id,
      securityName: security.name,
      isin: security.isin,
      securityType: typeOf(security),
      buySell: order.buySell,
      ...(isBond(security.type) && { nominalFold: 1000 }),
      disposableQuantity: trading.disposableQuantity,
      marketOpen: isOpen(),
      exchangeCountry: security.countryCode,
      exchangeName: tradeTypesOf(security, 'BUY').exchangeName,
      stockExchange: limitOf(security),
      marketDepth: marketDepthOf(session, security),
      accountName: trading.accountName,
      accountOwnerName: trading.accountOwnerName,
      accountValue: trading.portfolioInCustomerChosenCurrency,
      accountIdentifier: trading.accountIdentifier,
      settlementAccountIdentifier: settlement.accountIdentifier,
      settlementAccountName: settlement.accountName,
      settlementAccountOwnerName: settlement.accountOwnerName,
      settlementAccountBalance: settlement.accountBalance,
      settlementAccountAvailableBalance: settlement.accountAvailableBalance,
    };
  };

  /** The reason why the bank rejects the order. Applies to all mock users. */
  const faultOf = (trade: MockTrade): string | undefined => {
    // The checks run from the most basic to the most specific, and the first that fails gives the
    // text. Security and account come first, because the later checks read from them. No result
    // means that the bank accepts the order.
    const security = findSecurity(trade.securityId);
    const account = portfolio().custodyAccounts.find(
      ({ accountNumber }) => accountNumber.publicId === trade.custodyAccount.publicId,
    );
    if (!security || !account)
      return t('Værdipapiret kan ikke handles i dette depot.', 'The security can’t be traded in this custody account.');
    if (trade.securityType !== typeOf(security)) return t('Ordren kan ikke læses.', 'The order can’t be read.');
    if (trade.orderType === 'IMMEDIATE' && !isOpen())
      return t(
        'Børsen er lukket. Du kan lægge en ordre med din egen kurs.',
        'The exchange is closed. You can place an order at a price of your own.',
      );
    // Written as a negation so that NaN and a missing quantity are rejected too, which a
    // comparison with <= 0 would let through.
    if (!(trade.quantity > 0)) return t('Antallet skal være større end 0.', 'The quantity has to be more than 0.');
    // Applies only to changes. The order may have been deleted, or be of a kind that can't be
    // edited.
    if (trade.orderId && !orders.some(({ id, editable }) => editable && id === trade.orderId))
      return t('Ordren kan ikke længere ændres.', 'The order can no longer be changed.');
    const trading = toTradingAccount(account, security);
    // A sale ends here and is never compared with the cash. Selling the whole holding is allowed:
    // with 10 in the account, 10 passes and 11 is rejected.
    if (trade.buySell === 'SELL')
      return trade.quantity > trading.disposableQuantity!
        ? t('Du har ikke så mange af værdipapiret.', 'You don’t have as many of the security.')
        : undefined;
    const cash = trading.accounts.find(
      ({ accountIdentifier }) => accountIdentifier.publicId === trade.account.publicId,
    );
    // Uses the same calculation as the trade costs, so the check agrees with what the customer has
    // been shown for the same input. A net value equal to the available balance is accepted.
    const { netValue } = costsOf(security, trade, now, t).orderDetails;
    return cash && netValue!.amount > cash.accountAvailableBalance!.amount
      ? t('Der er ikke penge nok på kontoen.', 'There is not enough money in the account.')
      : undefined;
  };
  // The new price is 1 per cent above the current one, for example 202 instead of 200. The
  // security has to exist, which holds for trades that have been through faultOf.
  const newPrice = (trade: MockTrade): TradeRejection => {
    const security = findSecurity(trade.securityId)!;
    return {
      severity: 'WARN',
      messages: [
        {
          text: t('Kursen har ændret sig.', 'The price has changed.'),
          priceChanged: true,
          oldPrice: priceOf(security),
          price: priceOf(security, 1.01),
        },
      ],
    };
  };
  const warning = rejection(
    'WARN',
    t('Værdipapiret ligger uden for din investeringsprofil.', 'The security is outside your investment profile.'),
  );
  // Undefined means that nothing stands in the way and the order can be prepared.
  const answerToValidation = (trade: MockTrade): TradeRejection | undefined => {
    // Real faults come first, so even a mock user who should see a warning gets the error if the
    // order itself is wrong.
    const fault = faultOf(trade);
    if (fault) return rejection('ERROR', fault);
    const { messages } = newPrice(trade);
    // An object used as a lookup table: the mock user's name picks the answer, and a name that
    // isn't listed gives undefined. The user with both problems gets the messages of both in a
    // single warning.
    return {
      [users.priceChanged]: newPrice(trade),
      [users.warning]: warning,
      [users.priceChangedAndWarning]: { severity: 'WARN' as const, messages: [...messages, ...warning.messages] },
      [users.rejected]: rejection(
        'ERROR',
        t('Handel med værdipapiret er indstillet.', 'Trading in the security is suspended.'),
      ),
    }[currentMockUser()];
  };
  const prepare = (trade: MockTrade) => {
    // Contracts are never removed from the map, so its size gives a fresh number each time:
    // contract-1, contract-2 and so on.
    const contractId = `contract-${contracts.size + 1}`;
    // Only stores the trade. The list of orders doesn't change until the contract is executed.
    contracts.set(contractId, { trade, executed: false, priceAccepted: false });
    const unit = isBond(trade.securityType) ? 'nom.' : t('stk.', 'pcs.');
    const text = `${trade.quantity} ${unit} ${trade.securityName}`;
    const title =
      trade.buySell === 'SELL'
        ? t('Salg af værdipapir', 'Sale of a security')
        : t('Køb af værdipapir', 'Purchase of a security');
    // The contract is already in the map, so the first sign id ends in 1 like its contract id. The
    // number is needed because the session's time is the same for each order.
    const signId = toSign(session.visit, `order-${now}-${contracts.size}`, title, text);
    return Response.json({ contractId, signId } satisfies OrderAnswer);
  };
  const place = (trade: MockTrade) => {
    // A changed order keeps its id. A new one gets a number from both sizes: with 4 orders and 1
    // contract it becomes order-6.
    const id = trade.orderId ?? `order-${orders.length + contracts.size + 1}`;
    placed.set(id, trade);
    const order = toOrder(id, trade, t);
    const index = orders.findIndex((each) => each.id === id);
    // A new order goes to the top, while a changed one keeps its place. The array is changed in
    // place, because it belongs to the session and others may hold it.
    if (index < 0) orders.unshift(order);
    else orders[index] = order;
  };

  const setupAnswer = (request: Request, params: Record<string, unknown>, user: string) => {
    const security = findSecurity(String(params['securityId']));
    if (!security) return new Response(null, { status: 404 });
    const flow = params['tradeFlowType'] as TradeFlowType;
    // The flag for the missing trading agreement is present only when the agreement has to be
    // accepted. The rest of the setup is the same either way.
    const setup: TradingSetupResponse = {
      data: setupOf(security, flow, queryOf(request).get('publicId')),
      ...(!isSigned('TRADING') && { showAcceptTradingAgreement: true }),
    };
    // The conflict still carries the whole setup beside the message, so the client has what it
    // needs to show the form.
    return user === users.message
      ? conflict({
          ...setup,
          message: t(
            'Børsen lukker tidligt i dag. Ordrer efter kl. 13 handles i morgen.',
            'The exchange closes early today. Orders after 1 pm are traded tomorrow.',
          ),
        })
      : Response.json(setup);
  };
  const agreementOf = (request: Request) => queryOf(request).get('agreement') ?? '';

  return [
    rest.get(`${base}trade-setup/market-depth`, ({ request }) => {
      const security = findSecurity(queryOf(request).get('securityId') ?? '');
      return security ? Response.json(marketDepthOf(session, security)) : new Response(null, { status: 404 });
    }),
    rest.get(`${base}trade-setup/agreements`, () =>
      Response.json({ agreements: [...agreements.keys()].map((agreementType) => ({ agreementType })) }),
    ),
    rest.get(`${base}trade-setup/agreement-detail`, ({ request }) =>
      Response.json(agreementDetailsOf(agreementOf(request), agreements.get(agreementOf(request)), t)),
    ),
    rest.post(`${base}trade-setup/agreement/approve`, ({ request }) => {
      // Replaces the whole entry, so an earlier end date disappears. The next setup sees the
      // agreement as signed.
      agreements.set(agreementOf(request), { signedAt: Date.now() });
      return Response.json({});
    }),
    rest.post(`${base}trade-setup/agreement/unsubscribe`, ({ request }) => {
      // Drops the signing date but keeps the key. The agreement is therefore still in the list of
      // agreements, while isSigned gives false.
      agreements.set(agreementOf(request), { endedAt: Date.now() });
      return Response.json({});
    }),
    rest.get(`${base}trade-setup/edit/:securityId/:orderId`, ({ params }) => {
      // An order that is no longer editable is treated like one that doesn't exist, and the answer
      // is 404.
      const order = orders.find(({ id, editable }) => editable && id === params['orderId']);
      const security = findSecurity(String(params['securityId']));
      return order && security ? Response.json(editSetupOf(order, security)) : new Response(null, { status: 404 });
    }),
    rest.get(`${base}trade-setup/:securityId/:tradeFlowType`, ({ request, params }) =>
      setupAnswer(request, params, currentMockUser()),
    ),

    rest.get(`${base}trade-costs`, ({ request }) => {
      const query = queryOf(request);
      const security = findSecurity(query.get('securityId') ?? '');
      if (!security) return new Response(null, { status: 404 });
      // The form may ask before it is filled in. A missing direction counts as a purchase, and a
      // missing quantity becomes 0, since Number(null) is 0.
      const input = {
        buySell: (query.get('buySell') ?? 'BUY') as TradeFlowType,
        price: query.get('price') ?? '',
        quantity: Number(query.get('quantity')),
      };
      return Response.json(costsOf(security, input, now, t));
    }),

    rest.post(`${base}tradeflow/validate_and_prepare`, async ({ request }) => {
      const trade = (await request.json()) as MockTrade;
      // Warnings and new prices stop the order here as well as errors. The client can go on from a
      // warning through the prepare call below.
      const no = answerToValidation(trade);
      return no ? conflict(no) : prepare(trade);
    }),
    rest.post(`${base}tradeflow/prepare`, async ({ request }) => {
      const { trade } = (await request.json()) as PrepareTradeRequest & { trade: MockTrade };
      // Checks only for real faults, not for the problems of the mock user. Otherwise a customer
      // who accepts a warning would get the same warning again and never reach the signature.
      const fault = faultOf(trade);
      return fault ? conflict(rejection('ERROR', fault)) : prepare(trade);
    }),
    rest.post(`${base}tradeflow/execute/:contractId`, ({ params }) => {
      // The order of the checks matters. A contract that has been carried out answers with success
      // before the problems of the mock users are considered.
      const contract = contracts.get(String(params['contractId']));
      if (!contract) return new Response(null, { status: 404 });
      if (contract.executed) return Response.json({}); // the browser has sent the request twice
      // The contract stays unexecuted, so a new try fails in the same way and no order appears.
      if (currentMockUser() === users.failed) return new Response(null, { status: 500 });
      // The first try answers with the new price and notes that it has been shown. The second
      // counts as the customer's consent and goes through.
      if (currentMockUser() === users.priceChangedAtExecution && !contract.priceAccepted) {
        contract.priceAccepted = true;
        return conflict(newPrice(contract.trade));
      }
      // From here on, a repeated request stops at the check above, so the same contract can't
      // place two orders.
      contract.executed = true;
      place(contract.trade);
      return Response.json({});
    }),
  ];
}

function toOrder(id: string, trade: MockTrade, t: Translate): MockOrder {
  const { securityId, securityName, isin, buySell, orderType, quantity, price } = trade;
  // Keys are order types, and for the last two, variants of an order on the exchange.
  const kinds: Partial<Record<string, string>> = {
    IMMEDIATE: t('til kursen nu', 'at the current price'),
    MARKET: t('til markedskurs', 'at the market price'),
    LIMIT: t('til limit gennem banken', 'at a limit through the bank'),
    STOCK_EXCHANGE: t('til limit på børsen', 'at a limit on the exchange'),
    FILL_AND_KILL: t('til limit på børsen, det mulige nu', 'at a limit on the exchange, what is possible now'),
    FILL_OR_KILL: t('til limit på børsen, alt eller intet nu', 'at a limit on the exchange, all or nothing now'),
  };
  // Only orders with a limit on the exchange can be edited later, so this also decides whether the
  // edit setup finds the order.
  const isOnExchange = orderType === 'STOCK_EXCHANGE';
  const hasLimit = isOnExchange || orderType === 'LIMIT';
  const language = t('da', 'en');
  // Up to four decimals, with the separators of the language: 1234.5 becomes 1.234,5 in Danish and
  // 1,234.5 in English.
  const count = new Intl.NumberFormat(language, { maximumFractionDigits: 4 }).format(quantity);
  // At least two decimals, so 200 is shown as 200.00 in English. It is used only for an order with
  // a limit and a price.
  const limit = Number(price).toLocaleString(language, { minimumFractionDigits: 2 });
  // For an order on the exchange, the type text looks for the variant first: FILL_OR_KILL gives
  // "all or nothing now". A variant without a text falls back to that of the order type.
  const order = {
    id,
    securityId,
    securityName,
    custodyAccount: String(trade.custodyAccount.publicId),
    buySell,
    amountText: `${count} ${isBond(trade.securityType) ? 'nom.' : t('stk.', 'pcs.')}`,
    priceText: hasLimit && price ? `Limit ${limit} ${findSecurity(securityId)!.currencyCode}` : null,
    typeText: `${buySell === 'BUY' ? t('Køb', 'Buy') : t('Salg', 'Sell')} ${(isOnExchange && kinds[trade.stockExchangeType!]) || kinds[orderType]}`,
    statusText: t('Afventer børsen', 'Waiting for the exchange'),
    editable: isOnExchange,
    deletable: true,
    isExecuting: false,
  };
  // The details are made from the finished order, so they have to be added afterwards.
  return { ...order, detailValues: detailsOf(order, isin, trade.custodyAccountName, t) };
}

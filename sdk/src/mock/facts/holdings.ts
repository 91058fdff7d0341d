import { exchangeRateOf, findSecurity, lastTradeAt, type MockSecurity, rateAt } from './market';

/** One purchase that hasn't been sold. */
export interface MockLot {
  security: MockSecurity;
  quantity: number;
  boughtAt: number;
}

export interface MockCustodyAccount {
  accountNumber: { regNo: string; accountNo: string; publicId: string };
  name: string;
  /** Set if the customer isn't the owner. */
  ownerName?: string;
  cash: number;
  closedCircuit: boolean;
  lots: readonly MockLot[];
}

/** Money that the bank invests together with that of other customers. */
export interface MockPoolAccount {
  accountNumber: { regNo: string; accountNo: string; publicId: string };
  name: string;
  ownerName?: string;
  value: number;
  deposits: number;
  /** The return of this year, in percent. */
  returnPercentage: number;
}

export const lot = (id: string, quantity: number, boughtOn: string): MockLot => ({
  security: findSecurity(id)!,
  quantity,
  boughtAt: lastTradeAt(Date.parse(boughtOn)),
});
export const custodyNumber = (no: number) => ({
  regNo: '4217',
  accountNo: String(1_002_003_000 + no * 37),
  publicId: `custody-${no}`,
});
const custodyAccount = (
  no: number,
  name: string,
  cash: number,
  lots: readonly MockLot[],
  own: Partial<MockCustodyAccount> = {},
): MockCustodyAccount => ({ accountNumber: custodyNumber(no), name, cash, closedCircuit: true, lots, ...own });

export const custodyAccountsOfKarla: readonly MockCustodyAccount[] = [
  custodyAccount(1, 'Frie midler', 42_150.75, [
    lot('klintholm', 220, '2021-03-10'),
    lot('nordvind', 150, '2022-09-01'),
    lot('halden', 18, '2023-02-14'),
    lot('global-index', 900, '2020-06-03'),
    lot('state-2029', 100_000, '2022-11-22'),
    lot('ostersund', 120, '2024-04-09'),
    lot('lindeborg', 40, '2023-08-17'),
  ]),
  custodyAccount(2, 'Ratepension', 8_940, [
    lot('global-index', 2_600, '2019-05-20'),
    lot('home-2053', 250_000, '2023-10-04'),
    lot('havbred', 4, '2021-01-12'),
  ]),
  custodyAccount(
    3,
    'Aktiesparekonto',
    1_204.5,
    [lot('nordic-index', 380, '2022-01-05'), lot('klintholm', 30, '2024-02-01')],
    {
      closedCircuit: false,
    },
  ),
];

/** At Kelvora Bank customers save for a goal. */
export const goalOfKarla: MockCustodyAccount = {
  ...custodyAccountsOfKarla[2]!,
  name: 'Sommerhus ved havet',
  lots: [lot('nordic-index', 850, '2022-01-05'), lot('klintholm', 60, '2024-02-01')],
};

/** Accounts of other people who have given Karla power of attorney. */
export const attorneyAccountsOfKarla: readonly MockCustodyAccount[] = [
  custodyAccount(21, 'Børneopsparing', 310, [lot('global-index', 240, '2021-09-09')], {
    ownerName: 'Villads Vestermark',
  }),
  custodyAccount(22, 'Depot', 15_600, [lot('solvik', 500, '2018-04-12'), lot('state-2029', 300_000, '2021-06-30')], {
    ownerName: 'Ingrid Vestergaard',
  }),
];

export const custodyAccountsOfJonas: readonly MockCustodyAccount[] = [
  custodyAccount(41, 'Depot', 3_310.4, [lot('solvik', 260, '2022-05-03'), lot('global-index', 310, '2023-03-21')]),
];

const pool = (
  no: number,
  name: string,
  value: number,
  deposits: number,
  returnPercentage: number,
  ownerName?: string,
): MockPoolAccount => ({
  accountNumber: { regNo: '4217', accountNo: String(2_005_001_000 + no * 53), publicId: `pool-${no}` },
  name,
  value,
  deposits,
  returnPercentage,
  ownerName,
});
export const poolAccountsOfKarla: readonly MockPoolAccount[] = [
  pool(1, 'Puljepension', 612_480.2, 24_000, 4.82),
  pool(2, 'Børneopsparing i puljer', 48_911.6, 0, -1.2),
  pool(3, 'Kapitalpension i puljer', 204_300, 0, 3.05, 'Ingrid Vestergaard'),
];

/** Whether an account is a pension with the bank itself. */
export const isPension = ({ name }: { name: string }): boolean => /pension/i.test(name);

const toØre = (value: number) => Math.round(value * 100) / 100;

/** The value of a purchase at that time, in kroner. Prices of bonds are for a nominal value of 100. */
function worthOf({ security, quantity }: MockLot, time: number): number {
  const units = security.type === 'BOND' ? quantity / 100 : quantity;
  return toØre(units * rateAt(security, time) * exchangeRateOf(security.currencyCode));
}
export const marketValueOf = (lots: readonly MockLot[], now: number): number =>
  toØre(lots.reduce((sum, each) => sum + worthOf(each, lastTradeAt(now)), 0));

/** The return since `since`, or since the purchase if that was later. */
export function returnOf(lots: readonly MockLot[], since: number, until: number) {
  const held = lots.filter(({ boughtAt }) => boughtAt <= until);
  const sum = (timeOf: (lot: MockLot) => number) =>
    toØre(held.reduce((all, each) => all + worthOf(each, timeOf(each)), 0));
  const start = sum(({ boughtAt }) => Math.max(boughtAt, lastTradeAt(since)));
  const amount = toØre(sum(() => until) - start);
  return { amount, percentage: start ? toØre((amount / start) * 100) : 0 };
}

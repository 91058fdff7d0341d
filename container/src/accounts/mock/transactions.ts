/*
 * Generates the booked, upcoming, awaiting and reserved transactions of an account. The booked
 * list starts from the opening balance and walks back day by day, so each balance follows from the
 * one before. Its random numbers are seeded with the public id of the account, and one table of
 * monthly payments feeds both the past and the future. The order of the random draws matters: one
 * draw more or less changes everything generated after it.
 */
import { customerOf, dayFromToday, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockRequestInfo } from '../../mock/contract';
import { addDays, isOpen } from '../../transfers/transfer/mock/banking-days';
import { recurringTransfers } from '../../transfers/transfer/mock/recurring';
import type { TransactionEntity } from '../contract';

const DAY = 86_400_000;
const DAYS = 730;

const toPostingDate = (date: Date) => ({ epoch: date.getTime(), utc: date.toISOString() });

/**
 * The sign of `kroner` gives the direction, and `spread` is the most that can be added to its
 * size, also in kroner.
 */
type Posting = readonly [text: string, iconName: string, categoryId: string, kroner: number, spread?: number];

const purchases: readonly Posting[] = [
  ['Grønbo Marked', 'card', '301', -182, 240],
  ['Købmand Iversen', 'card', '301', -96, 110],
  ['Møllebageriet', 'card', '302', -42, 60],
  ['Kaffehjørnet', 'card', '501', -38, 55],
  ['Restaurant Pakhuset', 'card_md', '502', -320, 480],
  ['Tankhjørnet', 'card', '401', -410, 260],
  ['Togbillet', 'card', '402', -36, 90],
  ['Solvang Apotek', 'card', '701', -74, 160],
  ['Bogladen på Torvet', 'card_md', '602', -129, 220],
  ['Tøjhuset Lindegaard', 'card', '801', -249, 600],
  ['Overførsel fra Mikkel', 'income', '103', 75, 300],
];
const savings: Posting = ['Fra lønkonto', 'income', '1101', 1500];
/**
 * Must match what leaves Lønkonto on the same day, 3600 for Budgetkonto and 4500 for Madkonto, or
 * the two accounts disagree.
 */
const allowance = (kroner: number): Posting => ['Fra lønkonto', 'income', '103', kroner];
/** The monthly payments, by the name of the account and the day of the month. */
const monthly: Readonly<Record<string, Readonly<Record<number, readonly Posting[]>>>> = {
  Lønkonto: {
    1: [
      ['Husleje Birkeparken', 'expense', '201', -10850],
      ['Overført til opsparing', 'expense', '1101', -1500],
      ['Til budgetkonto', 'expense', '1203', -3600],
      ['Til madkonto', 'expense', '1203', -4500],
    ],
    5: [['Fiberlyn Bredbånd', 'expense', '902', -299]],
    12: [['Telvia Mobil', 'expense', '901', -149]],
    15: [['Nordstjernen Forsikring', 'expense', '1001', -386]],
    25: [['Løn Havnens Værft', 'income', '101', 27840, 900]],
  },
  Budgetkonto: {
    1: [allowance(3600), ['Strømlid Energi', 'expense', '202', -612, 340], ['Billån', 'expense', '1203', -2850]],
  },
  Madkonto: { 1: [allowance(4500)] },
  Opsparingskonto: { 1: [savings] },
  Puljepension: { 1: [savings] },
};
const membership: readonly Posting[] = [
  ['Kontingent', 'income', '103', 50],
  ['Entré', 'income', '103', 20, 60],
  ['Indkøb til klubhuset', 'card', '301', -40, 95],
];

/** Returns the same sequence of numbers at every start, so that everybody sees the same transactions. */
function createRandom(seed: number): () => number {
  let state = seed;
  return () => {
    // `Math.imul` keeps the low 32 bits of the product and `>>> 0` makes the sum unsigned. The
    // state therefore stays below 2 ** 32, and the result is at least 0 and always below 1.
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}
/**
 * Multiplies by 31 and adds the next character code, starting from 7: 'A' gives 7 * 31 + 65 = 282.
 */
const seedOf = (text: string) =>
  [...text].reduce((sum, letter) => (Math.imul(sum, 31) + letter.charCodeAt(0)) >>> 0, 7);

/** Includes payments that were due on the days before, if the banks were closed then. */
function monthlyOn(accountName: string, date: Date): readonly Posting[] {
  if (!isOpen(date)) return [];
  // Copied into a new array, because the loop below appends to it and must not change the table.
  const due = [...(monthly[accountName]?.[date.getUTCDate()] ?? [])];
  // Goes back until it meets an open day. If Saturday and Sunday were closed, Monday also gets
  // what was due on those two days, and nothing is paid twice.
  for (let day = addDays(date, -1); !isOpen(day); day = addDays(day, -1))
    due.push(...(monthly[accountName]?.[day.getUTCDate()] ?? []));
  return due;
}

function postingsOf(accountName: string, date: Date, random: () => number): readonly Posting[] {
  // Draws with repetition, so the same posting can occur twice in a day. Since `random` stays
  // below 1, the index is always within the list.
  const pick = (from: readonly Posting[], count: number) =>
    Array.from({ length: count }, () => from[Math.floor(random() * from.length)]);
  switch (accountName) {
    case 'Foreningskonto':
      // 14 a day for 730 days would be 10,220, so this account reaches the limit of 10,000
      // transactions.
      return pick(membership, 14);
    case 'Opsparingskonto':
    case 'Puljepension':
      return monthlyOn(accountName, date);
    case 'Gammel børneopsparing':
    case 'Børneopsparing i puljer':
    case 'Kapitalpension i puljer':
      return [];
    case 'Lønkonto':
      // Gives 0 to 3 purchases a day; 3 is rare, because it takes a draw of 0.9375 or more. The
      // factor 1.8 below gives 0 or 1.
      return [...monthlyOn(accountName, date), ...pick(purchases, Math.floor(random() * 3.2))];
    default:
      return [...monthlyOn(accountName, date), ...pick(purchases, Math.floor(random() * 1.8))];
  }
}

/** Returns an account or shadow account as it is before the customer changes anything. */
export function openingOf(info: MockRequestInfo, publicId: string) {
  const isIt = (each: { publicId: string }) => each.publicId === publicId;
  const { accounts, externalAccounts } = customerOf(info);
  const external = externalAccounts.find(isIt);
  // An external account gets an empty name, which matches no monthly payments, and a balance of 0
  // if it has none.
  if (external) return { publicId, name: '', balance: external.balance ?? 0, currencyCode: 'DKK' };
  const main = accounts.find((each) => isIt(each) || each.shadowAccounts.some(isIt));
  const part = main?.shadowAccounts.find(isIt);
  // Without a matching shadow account this is the account itself, or undefined for an unknown id,
  // which callers have to handle.
  if (!part) return main;
  // The first shadow account keeps the account's name, so the monthly payments are made from it.
  const own = part.defaultShadowAccount ? undefined : { publicId, name: '' };
  // Spreading undefined adds nothing, so the default shadow account also keeps the public id of
  // the main account, and with it the seed. The balance comes last because it must replace that of
  // the main account.
  return { ...main!, ...own, balance: part.balance };
}

/** Creates two years of booked transactions, the newest first, each with the balance after it. */
export function createBookedTransactions(info: MockRequestInfo, publicId: string): TransactionEntity[] {
  const opening = openingOf(info, publicId);
  if (!opening) return [];
  const { balance, currencyCode, name } = opening;
  const random = createRandom(seedOf(opening.publicId));
  const transactions: TransactionEntity[] = [];
  // Counts in whole øre, so thousands of subtractions do not pile up rounding errors.
  let øre = Math.round(balance * 100);
  for (let age = 1; age <= DAYS && transactions.length < 10_000; age++) {
    const date = dayFromToday(-age);
    for (const [text, iconName, categoryId, kroner, spread = 0] of postingsOf(name, date, random)) {
      if (transactions.length === 10_000) break;
      const number = transactions.length;
      // Draws a number even if the spread is 0. For 'Grønbo Marked' (-182, spread 240) a draw of
      // 0.5 adds 12,000 øre, and the amount becomes -30,200 øre, or -302.00 kroner.
      const extra = Math.round(random() * spread * 100);
      const amount = Math.sign(kroner) * (Math.abs(kroner) * 100 + extra);
      // About a third of these card payments show an original amount in euros, converted at 7.46:
      // -373.00 kroner becomes -50.00 EUR.
      const isForeign = iconName === 'card_md' && number % 3 === 0;
      const time = `18.${59 - (number % 50)}.11`;
      // The last six digits make the id unique and count down from 999999, so within a day the
      // newer transaction has the higher number.
      const id = `${toIsoDay(date)}-${time}.${`${999_999 - number}`.padStart(6, '0')}`;
      transactions.push({
        id,
        postingId: id,
        text,
        iconName,
        balanced: age > 60,
        date: toPostingDate(date),
        amount: { amount: amount / 100, currencyCode },
        originalAmount: isForeign
          ? { amount: Math.round(amount / 7.46) / 100, currencyCode: 'EUR' }
          : { amount: amount / 100, currencyCode },
        balance: { amount: øre / 100, currencyCode },
        hasAttachment: text === 'Strømlid Energi',
        category: { id: categoryId, isSplit: false, isSplitChild: false, isUncertain: number % 9 === 4 },
        comment: text === 'Restaurant Pakhuset' ? 'Mors fødselsdag' : '',
        inSync: true,
      });
      // Runs after the push, because the stored balance is the one after the transaction. With
      // 1000.00 after a purchase of -302.00, the next, older transaction gets 1302.00.
      øre -= amount;
    }
  }
  splitOne(transactions);
  return transactions;
}

/** Splits one shopping trip into two parts, for the household and for a gift. */
function splitOne(transactions: TransactionEntity[]): void {
  // Takes the newest trip above 200 kroner, so more than 120 remains after the gift. If there is
  // none, the index is -1, `whole` is undefined and the list stays as it is.
  const index = transactions.findIndex(({ text, amount }) => text === 'Grønbo Marked' && amount.amount < -200);
  const whole = transactions[index];
  if (!whole?.category) return;
  const { currencyCode } = whole.amount;
  // `80_00` is 80 kroner in øre: a trip of -302.00 leaves -222.00, and the two parts still add up
  // to the whole.
  const rest = Math.round(whole.amount.amount * 100 + 80_00) / 100;
  // Both parts keep the posting id and the balance of the whole; only the child gets a new id. The
  // list grows by one, even if it was already at its limit.
  transactions.splice(
    index,
    1,
    { ...whole, amount: { amount: rest, currencyCode }, category: { ...whole.category, isSplit: true } },
    {
      ...whole,
      id: `${whole.id}-1`,
      amount: { amount: -80, currencyCode },
      category: { id: '802', isSplit: true, isSplitChild: true, isUncertain: false },
    },
  );
}

/** Only the account for everyday payments has reserved and awaiting ones. */
const isEverydayAccount = (info: MockRequestInfo, publicId: string) => openingOf(info, publicId)?.name === 'Lønkonto';

const planned = (id: string, text: string, amount: number, date: Date): TransactionEntity => ({
  id,
  postingId: id,
  text,
  date: toPostingDate(date),
  amount: { amount, currencyCode: 'DKK' },
  convertedAmount: { amount, currencyCode: 'DKK' },
  sysId: 'PBS',
});

export const createAwaitingTransactions = (info: MockRequestInfo, publicId: string): TransactionEntity[] =>
  isEverydayAccount(info, publicId)
    ? [
        planned('awaiting-1', 'Regning, Solvang Tandklinik', -845.5, dayFromToday(0)),
        planned('held-by-bank', 'Overførsel, Nordlys Biler', -4_800, dayFromToday(0)),
        { ...planned('held-for-sms', 'Overførsel, M. Lindqvist', -1_200, dayFromToday(0)), requiresAction: true },
      ]
    : [];

/** The customer can end this recurring transfer, so it must not be upcoming then. */
const FOOD_MONEY = { id: '500100', to: 'Madkonto', text: 'Til madkonto' };
/**
 * The payment id is turned into text before the comparison, so a numeric id matches too.
 */
const hasEndedFoodMoney = (info: MockRequestInfo) =>
  !recurringTransfers(info).transfers.some(({ paymentId }) => `${paymentId}` === FOOD_MONEY.id);

/** Returns the payments that are due in this month and the next two. */
export function createUpcomingTransactions(info: MockRequestInfo, publicId: string): TransactionEntity[] {
  const { name = '' } = openingOf(info, publicId) ?? {};
  const today = dayFromToday(0);
  // The first day after the period, so it is excluded. Months past December roll over: in November
  // this is 1 February, and the list covers November, December and January.
  const end = Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + 3);
  // Hides both sides of the transfer, the payment from the one account and the money arriving on
  // the other.
  const hasEnded = (text: string) => (name === FOOD_MONEY.to || text === FOOD_MONEY.text) && hasEndedFoodMoney(info);
  const upcoming: TransactionEntity[] = [];
  // Starts tomorrow and uses the same rule for closed days as the booked list. The amounts are the
  // plain ones from the table, without the random spread.
  for (let date = addDays(today, 1); date.getTime() < end; date = addDays(date, 1))
    for (const [text, , , kroner] of monthlyOn(name, date).filter(([text]) => !hasEnded(text)))
      upcoming.push(planned(`upcoming-${toIsoDay(date)}-${seedOf(text)}`, text, kroner, date));
  return upcoming;
}

const reserved = (index: number, text: string, amount: number, age: number): TransactionEntity => {
  const id = `036920992019042${index}`;
  return {
    id,
    postingId: id,
    text,
    iconName: 'reserved',
    amount: { amount, currencyCode: 'DKK' },
    convertedAmount: { amount, currencyCode: 'DKK' },
    date: { epoch: Date.now() - age * DAY, utc: '' },
    sysId: 'sys',
    autorId: `aut${index}`,
  };
};
/**
 * The total must equal the sum of the rows: 142 + 2500 + 42 + 500 = 3184.
 */
const reservedTransactionsMock = {
  filled: () => ({
    amount: { amount: -3184, currencyCode: 'DKK' },
    reservedTransactions: [
      reserved(1, 'Kaffehjørnet', -142, 1),
      reserved(2, 'Hotel Fyrtårnet', -2500, 2),
      reserved(3, 'Møllebageriet', -42, 3),
      reserved(4, 'Grønbo Marked', -500, 5),
    ],
  }),
  empty: () => ({ amount: {}, reservedTransactions: [] }),
};
export const createReservedTransactions = (info: MockRequestInfo, publicId: string) =>
  isEverydayAccount(info, publicId) ? reservedTransactionsMock.filled() : reservedTransactionsMock.empty();

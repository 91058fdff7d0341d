// An invented stock market. Each price depends only on the security and the time, so all screens and charts agree.

export interface MockSecurity {
  id: string;
  name: string;
  isin: string;
  /** "SHARE", "BOND" or "FUND". */
  type: string;
  countryCode: string;
  currencyCode: string;
  /** The price moves around this value. `volatility` says how far. */
  price: number;
  volatility: number;
  isIndex?: boolean;
  /** Not traded yet. */
  isNew?: boolean;
}

const share = (
  id: string,
  name: string,
  countryCode: string,
  currencyCode: string,
  price: number,
  volatility = 1,
): MockSecurity => ({
  id,
  name,
  isin: `${countryCode}00${String(10_000_000 + (hash(id) % 89_999_999))}`,
  type: 'SHARE',
  countryCode,
  currencyCode,
  price,
  volatility,
});
const bond = (id: string, name: string, price: number): MockSecurity => ({
  ...share(id, name, 'DK', 'DKK', price, 0.08),
  type: 'BOND',
});
const fund = (id: string, name: string, price: number): MockSecurity => ({
  ...share(id, name, 'DK', 'DKK', price, 0.6),
  type: 'FUND',
});
const index = (id: string, name: string, countryCode: string, price: number): MockSecurity => ({
  ...share(id, name, countryCode, '', price, 0.5),
  isIndex: true,
});

export const securities: readonly MockSecurity[] = [
  share('klintholm', 'Klintholm Pharma B', 'DK', 'DKK', 642),
  share('nordvind', 'Nordvind Energi', 'DK', 'DKK', 318, 1.5),
  share('havbred', 'Havbred Logistik A', 'DK', 'DKK', 10_850, 0.9),
  share('solvik', 'Solvik Forsikring', 'DK', 'DKK', 174.5, 0.7),
  share('lindeborg', 'Lindeborg Bryggerier', 'DK', 'DKK', 862, 0.6),
  share('ostersund', 'Östersund Verkstad B', 'SE', 'SEK', 246, 0.9),
  share('granholm', 'Granholm Skog', 'SE', 'SEK', 131, 0.8),
  share('saimaa', 'Saimaa Koneet', 'FI', 'EUR', 47.2, 0.8),
  share('fjordlys', 'Fjordlys Sjømat', 'NO', 'NOK', 203, 1.1),
  share('rheinau', 'Rheinau Werke', 'DE', 'EUR', 88.4, 0.9),
  share('halden', 'Halden Orbit Systems', 'US', 'USD', 412, 1.6),
  share('maplecrest', 'Maplecrest Foods', 'US', 'USD', 63.1, 0.5),
  fund('global-index', 'Verden Indeks KL', 148),
  fund('nordic-index', 'Norden Indeks KL', 211),
  bond('state-2029', '0,5 % Stat 2029', 94.2),
  bond('home-2053', '4 % Boliglån 2053', 98.6),
  { ...share('newcomer', 'Aarsø Robotics', 'DK', 'DKK', 0), isNew: true },
  index('dk-25', 'København 25', 'DK', 2_140),
  index('se-30', 'Stockholm 30', 'SE', 2_480),
  index('fi-25', 'Helsinki 25', 'FI', 4_610),
  index('us-500', 'Amerika 500', 'US', 5_320),
];

export const findSecurity = (id: string): MockSecurity | undefined => securities.find((each) => each.id === id);

export const currencies = [
  { country: 'Euroområdet', countryCode: 'EU', currencyCode: 'EUR', rate: 7.46 },
  { country: 'USA', countryCode: 'US', currencyCode: 'USD', rate: 6.87 },
  { country: 'Sverige', countryCode: 'SE', currencyCode: 'SEK', rate: 0.66 },
  { country: 'Norge', countryCode: 'NO', currencyCode: 'NOK', rate: 0.63 },
  { country: 'Storbritannien', countryCode: 'GB', currencyCode: 'GBP', rate: 8.72 },
];
export const exchangeRateOf = (currencyCode: string): number =>
  currencies.find((each) => each.currencyCode === currencyCode)?.rate ?? 1;

const DAY = 86_400_000;
/** The lengths of the waves that make up the prices, in days. */
const waves = [1400, 310, 67, 17, 5.3, 0.9, 0.11];

/** Where each wave of a security begins. Cached, because charts ask for thousands of prices. */
const phases = new Map<string, number[]>();

export function rateAt({ id, price, volatility }: MockSecurity, time: number): number {
  const days = time / DAY;
  const phase = phases.get(id) ?? waves.map((_, number) => hash(id + number));
  phases.set(id, phase);
  const swing = waves.reduce(
    (sum, length, number) => sum + Math.sqrt(length) * Math.sin((days / length) * 2 * Math.PI + phase[number]!),
    0,
  );
  const growth = (days - 20_000) / 365 / 25;
  return round(price * Math.exp(volatility * (growth + swing / 250)));
}

/** The end of the last trade before that time. Exchanges are open on weekdays from 8 to 16 UTC. */
export function lastTradeAt(time: number): number {
  const start = Math.floor(time / DAY) * DAY;
  const weekday = new Date(start).getUTCDay();
  if (weekday === 0 || weekday === 6 || time < start + DAY / 3) return lastTradeAt(start - 1);
  return Math.min(time, start + (DAY * 2) / 3);
}

/** The beginning of the year in Denmark, one hour before that in UTC. */
export const startOfYear = (now: number): number =>
  Date.UTC(new Date(now + DAY / 24).getUTCFullYear(), 0, 1) - DAY / 24;

const round = (value: number) => Math.round(value * 100) / 100;

function hash(text: string): number {
  return [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 1_000_003, 7);
}

import { createMockDays } from './days';

interface MockRatePoint {
  /** In milliseconds. */
  x: number;
  y: number;
  id: 'min' | 'max' | '';
}

/** One rate for each trading day, and one for the morning after the last day. */
const closingRates = [
  225.8, 221.6, 219, 221.6, 217.8, 215.6, 218.8, 224, 221.6, 220.2, 212.6, 215.4, 211.4, 209, 207.2, 207.6, 215.2, 213,
  211.8, 210.8, 202.6, 202.8, 205.6, 206, 206.4, 201.2, 207.2, 202.6, 206.6, 208.8, 208.2, 205.6, 210.6, 207.4, 219,
  219.6, 217.2, 215.6, 224.2, 221.6, 226.8, 227.6, 225, 225.2, 228.8, 228.2, 226.4, 229.6, 237, 229.2, 230.6, 239,
  236.2, 240.6, 241.2, 241.2, 248.6, 242.2, 246.2, 245, 250, 247, 238.2, 236.4, 233,
];
/** 23:59:59 in Copenhagen in winter. */
const END_OF_DAY = Date.UTC(1970, 0, 1, 22, 59, 59);

const tradingDays = createMockDays({
  from: '2021-11-15',
  to: '2022-02-14',
  exclude: ['2021-12-24', '2021-12-31'],
}).filter(({ epochMilli }) => new Date(epochMilli).getUTCDay() % 6 > 0);
const times = [...tradingDays.map(({ epochMilli }) => epochMilli + END_OF_DAY), Date.UTC(2022, 1, 15, 8, 0, 23)];
const [lowest, highest] = [Math.min(...closingRates), Math.max(...closingRates)];

/** The rates of a share over "three_months". They never change. */
export const mockThreeMonthRates = {
  minRate: 0,
  maxRate: 0,
  breaks: null,
  rates: closingRates.map((y, no): MockRatePoint => ({
    x: times[no]!,
    y,
    id: y === lowest ? 'min' : y === highest ? 'max' : '',
  })),
  minTodayRate: 0,
  maxTodayRate: 0,
};

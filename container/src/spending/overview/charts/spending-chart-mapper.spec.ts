import { registerLocaleData } from '@angular/common';
import danish from '@angular/common/locales/da';
import { describe, expect, it } from 'vitest';
import { SpendingChartMapper } from './contract';

registerLocaleData(danish);

const year = (total: number, spendLastYearUntilCurrentDate = 0) => ({
  year: 2026,
  total,
  spendLastYearUntilCurrentDate,
  differenceFromLastYear: 0,
  hasTransactions: true,
});
const month = (monthIndex: number, total: number, lastYearTotal = 0) => ({
  year: 2026,
  monthIndex,
  total,
  lastYearTotal,
  hasTransactions: true,
});

describe('the chart of the years', () => {
  it('gives every bar a lowest height', () => {
    const yearlyOverview = [year(-1000, -400), year(-5, -5), year(200, 100)];
    expect(SpendingChartMapper.mapYearlyChartDtoToVM({ yearlyOverview })).toMatchObject({
      maxValue: 1000,
      lowerLimit: 10,
      spendLastYearUntilCurrentDateData: [400, 0, 0],
      yearsSpendData: [600, 10, 10],
      data: [{ total: -1000 }, { total: -5 }, { total: 200 }],
      isAllDataBelowZero: false,
    });
  });

  it.each([
    ['income until today', year(-1000, 400), 0, 1000],
    ['money back after today', year(-1000, -1200), 1000, 0],
  ])('splits each bar into two parts: %s', (_, overview, lower, upper) => {
    const view = SpendingChartMapper.mapYearlyChartDtoToVM({ yearlyOverview: [overview] });
    expect(view?.spendLastYearUntilCurrentDateData).toEqual([lower]);
    expect(view?.yearsSpendData).toEqual([upper]);
  });

  it('is empty without years, and undefined without an answer', () => {
    expect(SpendingChartMapper.mapYearlyChartDtoToVM({ yearlyOverview: [] })).toEqual({
      categories: ['2020', '2019', '2018'],
      data: [],
      isSplit: true,
      maxValue: 0,
      yearsSpendData: [0.01, 0.01, 0.01],
      spendLastYearUntilCurrentDateData: [0, 0, 0],
      isAllDataBelowZero: true,
      isIncome: false,
      lowerLimit: 0.01,
    });
    expect(SpendingChartMapper.mapYearlyChartDtoToVM(null)).toBeUndefined();
  });
});

describe('the chart of the months', () => {
  it('has each month next to the same month a year before', () => {
    const monthOverview = [month(0, -300, -1000), month(4, 50, -2)];
    expect(SpendingChartMapper.mapMonthlyChartDtoToVM({ monthOverview, average: -125 }, 'da')).toMatchObject({
      categories: ['Jan', 'Maj'],
      months: [0, 4],
      data: [
        { value: 300, lastYear: 1000, total: -300 },
        { value: 10, lastYear: 10, total: 50, lastYearTotal: -2 },
      ],
      average: 125,
      averageRaw: -125,
      lowerLimit: 10,
    });
  });

  it('says if nothing was spent', () => {
    const income = SpendingChartMapper.mapMonthlyChartDtoToVM(
      { monthOverview: [month(0, 500, 200)], average: 1 },
      'da',
    );
    expect(income).toMatchObject({ isAllDataBelowZero: true, lowerLimit: 2, data: [{ value: 2, lastYear: 2 }] });
    const empty = SpendingChartMapper.mapMonthlyChartDtoToVM({ monthOverview: [], average: 0 }, 'da');
    expect(empty).toMatchObject({ categories: [], data: [], lowerLimit: 0.01, isAllDataBelowZero: true, average: 0 });
    expect(SpendingChartMapper.mapMonthlyChartDtoToVM(null, 'da')).toEqual({});
  });
});

import type { ChartDataset, ChartOptions } from 'chart.js';
import { WealthCategory } from '../contract/wealth-items';
import type { CategoryAmounts } from '../model';

/**
 * In px. `ONE_BAR` is the thickness of a bar and the height of a row with one bar, `TWO_BARS` the height of a row with
 * two.
 */
export const BarThickness = { ONE_BAR: 12, TWO_BARS: 28 } as const;

type Dataset = ChartDataset<'bar', number[]>;

/** The colours of banks that have their own. */
const BANK_COLORS: Readonly<Record<number, { success: string; warning: string }>> = {
  42: { success: '#83C6A9', warning: '#F7AA4E' },
};
const COLORS = { success: '#2CF287', warning: '#FFCA3A' };
const DANGER = '#FF595E';
const TRANSPARENT = 'transparent';

/** Draws the value and the debt of a category as bars. All categories share one scale. */
export const CategoryBarChartBuilder = {
  getChartOptions: (maximum: number, duration: number): ChartOptions<'bar'> => ({
    indexAxis: 'y',
    animation: { duration },
    plugins: { tooltip: { enabled: false } },
    datasets: { bar: { borderSkipped: false, borderRadius: 2, barThickness: BarThickness.ONE_BAR } },
    scales: { x: { max: maximum, display: false }, y: { display: false } },
  }),

  getPercentage: (amount: number, maximum: number): number => (maximum ? (amount / maximum) * 100 : 0),

  /** Makes even the smallest amount visible as a bar. */
  getMinimumAmountToDisplay: (amount: number, maximum: number): number =>
    Math.abs(CategoryBarChartBuilder.getPercentage(amount, maximum)) < 1 ? 0.01 * maximum : amount,

  /** With `showDebtWarning` the debt is unknown, so only an outline is drawn for it. */
  createDataset(
    maximum: number,
    amounts: CategoryAmounts,
    bankNumber: number,
    showDebtWarning: boolean,
    showNudging = true,
  ): Dataset[] {
    const { getMinimumAmountToDisplay, getSuccessColor, getDangerColor, toDataset } = CategoryBarChartBuilder;
    const value = getMinimumAmountToDisplay(amounts.value.amount, maximum);
    const debt = getMinimumAmountToDisplay(amounts.debt.amount, maximum);
    const success = getSuccessColor(bankNumber);
    if (showDebtWarning) {
      const warning = CategoryBarChartBuilder.getWarningColor(bankNumber);
      return amounts.value.amount
        ? toDataset([value, 0.8 * value], [success, TRANSPARENT], [TRANSPARENT, warning], [0, 1])
        : toDataset([0.5 * maximum], [TRANSPARENT], [warning], [1]);
    }
    if (isNudged(amounts, showNudging))
      return CategoryBarChartBuilder.createDataSetWithEmptyValueBar(maximum, debt, bankNumber);
    if (!CategoryBarChartBuilder.shouldDisplayValue(amounts)) return toDataset([debt], [getDangerColor()]);
    if (!CategoryBarChartBuilder.hasDebt(amounts)) return toDataset([value], [success]);
    return toDataset([value, debt], [success, getDangerColor()]);
  },

  shouldShowRealEstateAddButton: (amounts: CategoryAmounts, showNudging: boolean): boolean =>
    lacksValue(amounts, WealthCategory.REAL_ESTATE, showNudging),

  shouldShowVehicleAddButton: (amounts: CategoryAmounts, showNudging: boolean): boolean =>
    lacksValue(amounts, WealthCategory.VEHICLE, showNudging),

  /** Draws an empty bar above the debt, to ask the customer for the home or the car that the debt belongs to. */
  createDataSetWithEmptyValueBar: (maximum: number, displayedDebt: number, bankNumber: number): Dataset[] =>
    CategoryBarChartBuilder.toDataset(
      [maximum, displayedDebt],
      [TRANSPARENT, CategoryBarChartBuilder.getDangerColor()],
      [CategoryBarChartBuilder.getSuccessColor(bankNumber), TRANSPARENT],
      [1, 0],
    ),

  shouldDisplayValue: ({ category, value }: CategoryAmounts): boolean =>
    category === WealthCategory.PENSION || value.amount !== 0,

  hasDebt: ({ debt }: CategoryAmounts): boolean => debt.amount !== 0,

  calculateBarHeight(amounts: CategoryAmounts, showDebtWarning: boolean, showNudging: boolean): number {
    const { shouldDisplayValue, hasDebt } = CategoryBarChartBuilder;
    const hasTwoBars =
      isNudged(amounts, showNudging) || (shouldDisplayValue(amounts) && (hasDebt(amounts) || showDebtWarning));
    return hasTwoBars ? BarThickness.TWO_BARS : BarThickness.ONE_BAR;
  },

  /** Debts are drawn in the same direction as values. */
  toDataset: (
    lengths: readonly number[],
    backgroundColor: string[],
    borderColor?: string[],
    borderWidth?: number[],
  ): Dataset[] => [{ data: lengths.map(Math.abs), backgroundColor, borderColor, borderWidth }],

  getSuccessColor: (bankNumber: number): string => (BANK_COLORS[bankNumber] ?? COLORS).success,
  getWarningColor: (bankNumber: number): string => (BANK_COLORS[bankNumber] ?? COLORS).warning,
  getDangerColor: (): string => DANGER,
};

const lacksValue = (amounts: CategoryAmounts, category: WealthCategory, showNudging: boolean) =>
  showNudging &&
  amounts.category === category &&
  !CategoryBarChartBuilder.shouldDisplayValue(amounts) &&
  CategoryBarChartBuilder.hasDebt(amounts);

const isNudged = (amounts: CategoryAmounts, showNudging: boolean) =>
  CategoryBarChartBuilder.shouldShowRealEstateAddButton(amounts, showNudging) ||
  CategoryBarChartBuilder.shouldShowVehicleAddButton(amounts, showNudging);

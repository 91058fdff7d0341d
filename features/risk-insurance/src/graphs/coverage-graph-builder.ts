import { themeValue } from '@tx-q7700/kit';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';
import type { ChartDataset, GraphConfiguration, GraphOffsetConstants } from './graph-configuration';
import { type BarPart, RiskInsuranceChartFactory } from './risk-insurance-chart.factory';

interface GraphBar {
  /** In kroner. */
  value: number;
  /** A title, and the formatted amount. */
  label: [title: string, amount: string];
  color: string;
}

interface CoverageGraphInput {
  /** The amount that the insurances should replace, such as the income or the debt. */
  barToCover: GraphBar;
  /** The payout of the insurances. */
  coverageBar: GraphBar;
  /** The recommended payout, in percent of `barToCover`. */
  recommendedCoveragePercentage: number;
}

const ONE_HUNDRED_PERCENT = 100;
/** The minimum height of the lower column, in percent of the other one, so that it can be seen. */
const MIN_PERCENTAGE_HEIGHT = 5;
const LOWEST_PERCENTAGE = 5;
const HIGHEST_PERCENTAGE = 2000;

/** Draws two columns: the amount that should be covered and the payout. The missing part is red. */
export class CoverageGraphBuilder {
  /** Also changes the values in `input`: a column that would be too small gets a minimum height. */
  static buildGraphConfiguration(input: CoverageGraphInput, bottomLineWidth: GraphOffsetConstants): GraphConfiguration {
    const { barToCover, coverageBar } = input;
    // If there is nothing to cover, the cover counts as 100 %.
    const percentage = barToCover.value ? (coverageBar.value / barToCover.value) * 100 : ONE_HUNDRED_PERCENT;
    if (Number.isNaN(percentage)) coverageBar.value = 0;
    else if (this.coverageBarIsTooSmall(percentage)) {
      barToCover.value = ONE_HUNDRED_PERCENT;
      coverageBar.value = MIN_PERCENTAGE_HEIGHT;
    } else if (this.barToCoverIsTooSmall(percentage)) {
      barToCover.value = MIN_PERCENTAGE_HEIGHT;
      coverageBar.value = ONE_HUNDRED_PERCENT;
    }
    return this.createGraphConfiguration(input, percentage, bottomLineWidth);
  }

  private static coverageBarIsTooSmall(percentage: number): boolean {
    return percentage < LOWEST_PERCENTAGE;
  }

  private static barToCoverIsTooSmall(percentage: number): boolean {
    return percentage > HIGHEST_PERCENTAGE;
  }

  private static createGraphConfiguration(
    { barToCover, coverageBar, recommendedCoveragePercentage }: CoverageGraphInput,
    percentage: number,
    bottomLineWidth: GraphOffsetConstants,
  ): GraphConfiguration {
    const isShort = percentage <= recommendedCoveragePercentage && barToCover.value;
    return {
      chartDatasets: isShort
        ? this.createRecommendedCoverageChartDatasets(barToCover, coverageBar)
        : [RiskInsuranceChartFactory.createChartDataset([barToCover, coverageBar])],
      chartOptions: RiskInsuranceChartFactory.createChartOptions(barToCover.value, coverageBar.value),
      annotations: [
        ...this.createLineAnnotations(coverageBar.value, percentage, bottomLineWidth),
        ...this.createLabels(barToCover, coverageBar),
      ],
      values: [barToCover.label, coverageBar.label],
    };
  }

  /** The left column shows the covered part and, on top of it, the missing part. */
  private static createRecommendedCoverageChartDatasets(barToCover: GraphBar, coverageBar: GraphBar): ChartDataset[] {
    const covered: BarPart = { value: coverageBar.value, color: barToCover.color };
    const shortfall: BarPart = {
      value: barToCover.value - coverageBar.value,
      color: themeValue(document, 'danger'),
    };
    return RiskInsuranceChartFactory.createStackedBarChartDatasets([[covered, shortfall], [coverageBar]]);
  }

  private static createLineAnnotations(
    height: number,
    percentage: number,
    bottomLineWidth: GraphOffsetConstants,
  ): AnnotationOptions[] {
    const bottomLine = RiskInsuranceChartFactory.createBottomLine(2, bottomLineWidth);
    return percentage > 0 && percentage <= ONE_HUNDRED_PERCENT
      ? [bottomLine, RiskInsuranceChartFactory.createStripedLineWithPercentageLabel(height, percentage)]
      : [bottomLine];
  }

  private static createLabels(barToCover: GraphBar, coverageBar: GraphBar): AnnotationOptions[] {
    return RiskInsuranceChartFactory.createLabels([barToCover, coverageBar]);
  }
}

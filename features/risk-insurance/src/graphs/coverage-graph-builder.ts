import { themeValue } from '@tx-q7700/kit';
import type { AnnotationOptions } from 'chartjs-plugin-annotation';
import type { ChartDataset, GraphConfiguration, GraphOffsetConstants } from './graph-configuration';
import { type BarPart, RiskInsuranceChartFactory } from './risk-insurance-chart.factory';

interface GraphBar {
  /** In kroner. */
  value: number;
  /** A title and the amount as text. */
  label: [title: string, amount: string];
  color: string;
}

interface CoverageGraphInput {
  /** What should be covered. */
  barToCover: GraphBar;
  /** What the insurances pay. */
  coverageBar: GraphBar;
  /** The share of `barToCover` that should be covered. */
  recommendedCoveragePercentage: number;
}

const ONE_HUNDRED_PERCENT = 100;
/** The least height of the lower column, so that it can be seen. */
const MIN_PERCENTAGE_HEIGHT = 5;
const LOWEST_PERCENTAGE = 5;
const HIGHEST_PERCENTAGE = 2000;

/** Sets a cover beside what it should cover, and shows what is missing. */
export class CoverageGraphBuilder {
  /** Columns that could not be seen beside the other one get another height, also in `input`. */
  static buildGraphConfiguration(input: CoverageGraphInput, bottomLineWidth: GraphOffsetConstants): GraphConfiguration {
    const { barToCover, coverageBar } = input;
    // Nothing to cover is covered.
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

  /** What is missing stands on top of what is covered. */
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

/*
 * Turns a customer's insurances into the configuration of a single stacked column. Whenever an
 * input changes, the insurances that don't count are filtered out, and what is left decides
 * between a stacked column and a dashed "no coverage" column. Small parts are drawn higher than
 * their amount, while the labels and the values for screen readers keep the real amounts. The
 * title can open a drawer with an explanation.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { KitSectionHeader, Overlays } from '@tx-q7700/kit';
import type { Insurance } from '../contract';
import { CoverageAmountService } from './coverage-amount.service';
import { CriticalIllnessGraphDrawerComponent } from './critical-illness-graph-drawer.component';
import { GraphColorService } from './graph-color.service';
import { type GraphConfiguration, GraphOffsetConstants } from './graph-configuration';
import { RiskInsuranceChartFactory } from './risk-insurance-chart.factory';
import { RiskInsuranceGraphComponent } from './risk-insurance-graph.component';

/** The minimum height of each part in percent of the sum, by the number of insurances. */
const MIN_PART_PERCENTAGES: Readonly<Record<number, number>> = { 1: 100, 2: 15, 3: 18, 4: 21, 5: 25 };
/**
 * Used from six insurances on, where the table above has no entry.
 */
const MIN_PART_PERCENTAGE_OF_MANY = 10;

/** The single payout on critical illness: one column, with a part for each insurance. */
@Component({
  selector: 'critical-illness-graph',
  imports: [KitSectionHeader, RiskInsuranceGraphComponent, TranslatePipe],
  template: `
    @if (showZelmoItem()) {
      <kit-section-header
        [level]="3"
        [title]="'risk-insurance.illness.coverage.critical-illness-graph.title' | translate"
        (information)="showDrawer()"
      />
    }
    <risk-insurance-graph
      [name]="'risk-insurance.illness.coverage.critical-illness-graph.title' | translate"
      [graphConfiguration]="graphConfiguration()"
    />
    @if (showInformation()) {
      <p>{{ 'risk-insurance.illness.coverage.critical-illness-graph.graph-info-text' | translate }}</p>
    }
  `,
  styleUrl: './income-graph.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CriticalIllnessGraphComponent {
  private readonly amounts = inject(CoverageAmountService);
  private readonly colors = inject(GraphColorService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly criticalIllnessInsurances = input<readonly Insurance[]>();
  /**
   * Shown as the total and used for the minimum heights. It isn't calculated from the insurances,
   * so the caller must pass the sum of those that count.
   */
  readonly criticalIllnessSum = input<Amount>();
  /** Shows the title, with a button that opens an explanation. */
  readonly showZelmoItem = input(true);
  /** Shows the provider and the amount beside each part. */
  readonly showStackedBarLabels = input(true);
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  readonly showInformation = input(true);

  protected readonly graphConfiguration = computed(() => {
    // An insurance without the flag counts; only an explicit false leaves it out.
    const insurances = (this.criticalIllnessInsurances() ?? []).filter(({ includedInSum }) => includedInSum !== false);
    return insurances.length ? this.createStackedConfiguration(insurances) : this.createNoCoverageConfiguration();
  });

  protected showDrawer(): void {
    this.overlays.showModal({ component: CriticalIllnessGraphDrawerComponent, flavor: 'drawer', size: 'medium' });
  }

  private createNoCoverageConfiguration(): GraphConfiguration {
    // The const assertion makes this a pair, as GraphConfiguration requires, and not an array of
    // any length.
    const label = [
      this.text('risk-insurance.illness.coverage.critical-illness-graph.one-time-payout'),
      this.text('risk-insurance.no-coverage'),
    ] as const;
    // The transparent column of 100 only gives the chart its scale; what the user sees comes from
    // the annotations.
    return {
      chartDatasets: [RiskInsuranceChartFactory.createChartDataset([{ value: 100, color: 'transparent' }])],
      chartOptions: RiskInsuranceChartFactory.createChartOptions(100),
      annotations: [
        RiskInsuranceChartFactory.createLabel({ value: 68, label }),
        RiskInsuranceChartFactory.createBottomLine(1),
        RiskInsuranceChartFactory.createNoCoverageDashedBarAnnotation(65),
      ],
      values: [label],
    };
  }

  private createStackedConfiguration(insurances: readonly Insurance[]): GraphConfiguration {
    const count = insurances.length;
    const sum = this.criticalIllnessSum();
    // With two insurances and a sum of 200,000, each part is at least 15 %, or 30,000 high.
    // Without a sum the minimum is 0.
    const minPart = ((sum?.amount ?? 0) * (MIN_PART_PERCENTAGES[count] ?? MIN_PART_PERCENTAGE_OF_MANY)) / 100;
    // Only the height is raised. A payout of 10,000 may be drawn as 30,000, but its label still
    // says 10,000.
    const parts = insurances.map(({ amount, provider = '' }, index) => ({
      value: Math.max(amount?.amount ?? 0, minPart),
      color: this.colors.getSuccessShadeOfIndex(index, count),
      leftLabel: provider,
      rightLabel: this.amounts.format(amount),
    }));
    // The height as drawn, which can exceed the real sum: parts of 30,000 and 190,000 reach
    // 220,000 for a sum of 200,000. The scale and the label on top need this height, or the column
    // would outgrow them.
    const total = parts.reduce((height, { value }) => height + value, 0);
    const label = [
      this.text('risk-insurance.illness.coverage.critical-illness-graph.one-time-payout'),
      this.amounts.format(sum),
    ] as const;
    // The label shows the real sum but is placed at the drawn height. The values hold the sum
    // first and then one pair for each insurance, also when the labels beside the parts are turned
    // off.
    return {
      chartDatasets: RiskInsuranceChartFactory.createStackedSingleBarChartDatasets(parts),
      chartOptions: RiskInsuranceChartFactory.createChartOptions(total),
      annotations: [
        RiskInsuranceChartFactory.createLabel({ value: total, label }),
        RiskInsuranceChartFactory.createBottomLine(1, this.bottomLineWidth()),
        ...(this.showStackedBarLabels() ? RiskInsuranceChartFactory.createStackedBarLabels(parts) : []),
      ],
      values: [label, ...parts.map(({ leftLabel, rightLabel }) => [leftLabel, rightLabel] as const)],
    };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

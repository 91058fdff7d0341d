/*
 * Turns a monthly income and a monthly payout into the configuration of a two-bar graph, with
 * example figures while the income is unknown. The configuration is a computed signal, so new
 * inputs rebuild it through `CoverageGraphBuilder`. An income typed by the user takes another
 * path: it sits in its own signal until it is confirmed, and then goes to local storage and
 * telemetry.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { LocalStorageService, RiskInsuranceTelemetryService } from '../data';
import { CoverageAmountService } from './coverage-amount.service';
import { CoverageGraphBuilder } from './coverage-graph-builder';
import { GraphColorService } from './graph-color.service';
import { SuccessShade } from './graph-colors';
import { DrawerHeight, GraphOffsetConstants } from './graph-configuration';
import { IllnessCoverageDrawerComponent } from './illness-coverage-drawer.component';
import { IncomeFieldComponent } from './income-field.component';
import { RiskInsuranceGraphComponent } from './risk-insurance-graph.component';

/** Used for an example graph until the income is known. */
const EXAMPLE_INCOME = 50000;
/**
 * In percent, not as a fraction: the builder gets 80 here and 100 from the yearly income graph.
 */
const RECOMMENDED_COVERAGE_PERCENTAGE = 80;

/** Compares the monthly income with the payout while the customer can't work. */
@Component({
  selector: 'loss-of-wage-earning-capacity-graph',
  imports: [IncomeFieldComponent, KitSectionHeader, RiskInsuranceGraphComponent, TranslatePipe],
  templateUrl: './loss-of-wage-earning-capacity-graph.component.html',
  styleUrl: './income-graph.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LossOfWageEarningCapacityGraphComponent {
  private readonly amounts = inject(CoverageAmountService);
  private readonly colors = inject(GraphColorService);
  private readonly overlays = inject(Overlays);
  private readonly storage = inject(LocalStorageService);
  private readonly telemetry = inject(RiskInsuranceTelemetryService);
  private readonly translate = inject(TranslateService);

  /** In kroner per month. Undefined or 0 if unknown. */
  readonly currentIncome = input<number>();
  /** The payout in kroner per month. */
  readonly lossOfWageEarningCapacityIncome = input<number>();
  /** Shows the title, with a button that opens an explanation. */
  readonly showZelmoItem = input(true);
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  readonly showInformation = input(true);

  /**
   * Holds the typed income, apart from `currentIncome`. The graph doesn't read it, so typing
   * doesn't move the bars.
   */
  protected readonly monthlyIncome = signal<number | null>(null);
  /**
   * The two fallbacks differ on purpose of meaning: `||` treats an income of 0 as unknown, while
   * `??` keeps a payout of 0 as a real value. With an income of 0 and a payout of 30000, the bars
   * are 50000 and 30000. With an income of 40000 and no payout, they are 40000 and 0.
   */
  protected readonly graphConfiguration = computed(() => {
    const income = this.currentIncome() || EXAMPLE_INCOME;
    const payout = this.lossOfWageEarningCapacityIncome() ?? 0;
    return CoverageGraphBuilder.buildGraphConfiguration(
      {
        barToCover: {
          value: income,
          label: [
            this.text('risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.current'),
            this.amounts.formatCoverage(income),
          ],
          color: this.colors.getSuccessShade(SuccessShade.S50),
        },
        coverageBar: {
          value: payout,
          label: [
            this.text('risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.in-case-of-illness'),
            this.amounts.formatCoverage(payout),
          ],
          color: this.colors.getSuccessShade(SuccessShade.S90),
        },
        recommendedCoveragePercentage: RECOMMENDED_COVERAGE_PERCENTAGE,
      },
      this.bottomLineWidth(),
    );
  });

  /**
   * Passes the class, not an instance. The drawer logs its own opening in its constructor, so
   * logging here too would count it twice.
   */
  protected showDrawer(): void {
    this.overlays.showModal({
      component: IllnessCoverageDrawerComponent,
      flavor: 'drawer',
      size: 'medium',
      customHeight: DrawerHeight.LARGE,
    });
  }

  /**
   * Null and 0 stop here, so an empty form neither overwrites the stored income nor logs an
   * update. Storing comes first, so nothing is logged if it throws.
   */
  protected updateIncomeInLocalStorage(): void {
    const monthlyIncome = this.monthlyIncome();
    if (!monthlyIncome) return;
    this.storage.setIncome(monthlyIncome);
    this.telemetry.trackUserAction({
      type: 'prg_risk_insurance_update_income',
      location: 'loss_of_wage_earning_capacity_graph',
    });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

/*
 * Builds a two-bar graph that sets a payout on death against a number of yearly incomes. The
 * number of years comes from the store, the income and payout come from inputs, and a computed
 * signal combines them and hands the result to `CoverageGraphBuilder`. Without an income, fixed
 * example bars are used. An income that the user types is monthly and goes to local storage and
 * telemetry when confirmed, without passing through the graph's calculation.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { selectRiskInsurances } from '../contract';
import { LocalStorageService } from '../data';
import { CoverageAmountService } from './coverage-amount.service';
import { CoverageGraphBuilder } from './coverage-graph-builder';
import { GraphColorService } from './graph-color.service';
import { SuccessShade } from './graph-colors';
import { DrawerHeight, GraphOffsetConstants } from './graph-configuration';
import { IncomeFieldComponent } from './income-field.component';
import { RiskInsuranceGraphComponent } from './risk-insurance-graph.component';
import { YearlyIncomeDrawerComponent } from './yearly-income-drawer.component';

/** Used until the bank has sent its own recommendation. */
const RECOMMENDED_YEARS = 5;
/** Used for an example graph until the income is known. */
const EXAMPLE_RECOMMENDATION = 1000000;
/**
 * Makes the example bars 350000 against 1000000, so the payout bar reaches 35 percent of the other
 * one.
 */
const EXAMPLE_PAYOUT = 350000;

/** Compares the payout on death with the recommended number of yearly incomes. */
@Component({
  selector: 'yearly-income-graph',
  imports: [IncomeFieldComponent, KitSectionHeader, RiskInsuranceGraphComponent, TranslatePipe],
  templateUrl: './yearly-income-graph.component.html',
  styleUrl: './income-graph.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyIncomeGraphComponent {
  private readonly amounts = inject(CoverageAmountService);
  private readonly colors = inject(GraphColorService);
  private readonly overlays = inject(Overlays);
  private readonly storage = inject(LocalStorageService);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly riskInsurances = inject(Store).selectSignal(selectRiskInsurances);

  /** In kroner. Undefined or 0 if unknown. */
  readonly yearlyIncome = input<number>();
  /** In kroner, before tax. */
  readonly deathPayout = input<number>();
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  /** Shows the title, with a button that opens an explanation, and the note about tax below the graph. */
  readonly showAdditionalInformation = input(true);
  readonly showInformation = input(true);

  /**
   * In kroner per month, unlike `yearlyIncome`. Nothing here converts between the two, so don't
   * use this value in the graph without multiplying it by 12.
   */
  protected readonly monthlyIncome = signal<number | null>(null);
  /**
   * Falls back to 5 while the store has no insurances or they lack this number. Because of `??`, a
   * 0 from the store is kept and not replaced. As a computed signal, it updates the graph when the
   * store's value changes.
   */
  private readonly recommendedYearsOfIncomeInCaseOfDeath = computed(
    () => this.riskInsurances()?.recommendedYearsOfIncomeInCaseOfDeath ?? RECOMMENDED_YEARS,
  );
  protected readonly graphConfiguration = computed(() => {
    const income = this.yearlyIncome();
    const payout = this.deathPayout() ?? 0;
    const years = this.recommendedYearsOfIncomeInCaseOfDeath();
    // An income of 0 counts as unknown, which avoids a recommendation of 0. An income of 600000
    // and 5 years give 3000000, while a missing income gives 1000000 whatever the number of years.
    const recommendation = income ? income * years : EXAMPLE_RECOMMENDATION;
    return CoverageGraphBuilder.buildGraphConfiguration(
      {
        barToCover: {
          value: recommendation,
          label: [
            `${years} ${this.text('risk-insurance.death.yearly-income-graph.times-yearly-income')}`,
            this.amounts.formatCoverage(recommendation),
          ],
          color: this.colors.getSuccessShade(SuccessShade.S50),
        },
        coverageBar: {
          value: income ? payout : EXAMPLE_PAYOUT,
          label: [this.text('risk-insurance.death.payout'), this.amounts.formatCoverage(payout)],
          color: this.colors.getSuccessShade(SuccessShade.S90),
        },
        recommendedCoveragePercentage: 100,
      },
      this.bottomLineWidth(),
    );
  });

  protected showDrawer(): void {
    this.overlays.showModal({
      component: YearlyIncomeDrawerComponent,
      flavor: 'drawer',
      size: 'medium',
      customHeight: DrawerHeight.LARGE,
    });
  }

  /**
   * Stores the monthly amount as typed. Null and 0 are ignored, so submitting an empty field
   * leaves the stored income alone and logs nothing.
   */
  protected updateIncomeInLocalStorage(): void {
    const monthlyIncome = this.monthlyIncome();
    if (!monthlyIncome) return;
    this.storage.setIncome(monthlyIncome);
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_update_income', location: 'yearly_income_graph' });
  }

  /**
   * Looks the text up synchronously, because the computed configuration needs a plain string and
   * can't wait for an observable.
   */
  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

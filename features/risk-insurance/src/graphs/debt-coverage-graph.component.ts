/*
 * Feeds the debt and the payout on death into the shared builder for graphs with two columns. The
 * inputs are signals, so a change in one of them builds a new configuration, which the graph
 * component then draws. Amounts are formatted here, before the builder adjusts the heights, so the
 * labels always show the real numbers. Two separate inputs control the explanation: one for the
 * title and the tax note, one for the information text.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { CoverageAmountService } from './coverage-amount.service';
import { CoverageGraphBuilder } from './coverage-graph-builder';
import { DebtCoverageDrawerComponent } from './debt-coverage-drawer.component';
import { GraphColorService } from './graph-color.service';
import { SuccessShade } from './graph-colors';
import { DrawerHeight, GraphOffsetConstants } from './graph-configuration';
import { RiskInsuranceGraphComponent } from './risk-insurance-graph.component';

/** Compares the debt with the payout on death after tax. */
@Component({
  selector: 'debt-coverage-graph',
  imports: [KitSectionHeader, RiskInsuranceGraphComponent, TranslatePipe],
  template: `
    @if (showAdditionalInformation()) {
      <kit-section-header
        [level]="3"
        [title]="'risk-insurance.death.debt-coverage' | translate"
        (information)="showDrawer()"
      />
    }
    <risk-insurance-graph
      [name]="'risk-insurance.death.debt-coverage' | translate"
      [graphConfiguration]="graphConfiguration()"
    />
    @if (showInformation()) {
      <p>{{ 'risk-insurance.death.debt-coverage-graph.graph-info-text' | translate }}</p>
    }
    @if (showAdditionalInformation()) {
      <p>{{ 'risk-insurance.death.debt-coverage-graph.after-tax' | translate }}</p>
    }
  `,
  styleUrl: './income-graph.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtCoverageGraphComponent {
  private readonly amounts = inject(CoverageAmountService);
  private readonly colors = inject(GraphColorService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** In kroner. Negative if the customer has debt. */
  readonly debt = input<number>();
  /** In kroner, after tax. */
  readonly deathPayout = input<number>();
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  /** Shows the title, with a button that opens an explanation, and the note about tax below the graph. */
  readonly showAdditionalInformation = input(true);
  readonly showInformation = input(true);

  /**
   * Each run must create new bar objects, because the builder overwrites their values when a
   * column would be too small. Shared objects would carry the changed heights into the next run.
   */
  protected readonly graphConfiguration = computed(() => {
    // Debt arrives as a negative number, but a column needs a positive height: -800,000 becomes
    // 800,000. An unknown debt counts as 0, which the builder treats as fully covered.
    const debt = Math.abs(this.debt() ?? 0);
    // An unknown payout counts as 0 and is therefore labelled as no coverage.
    const payout = this.deathPayout() ?? 0;
    // The recommended cover is the whole debt. A payout of 600,000 for a debt of 800,000 gives 75
    // % and a red part of 200,000 on the debt column.
    return CoverageGraphBuilder.buildGraphConfiguration(
      {
        barToCover: {
          value: debt,
          label: [this.text('risk-insurance.death.debt'), this.amounts.formatCoverage(debt)],
          color: this.colors.getSuccessShade(SuccessShade.S50),
        },
        coverageBar: {
          value: payout,
          label: [
            this.text('risk-insurance.death.debt-coverage-graph.payout-with-superscript'),
            this.amounts.formatCoverage(payout),
          ],
          color: this.colors.getSuccessShade(SuccessShade.S90),
        },
        recommendedCoveragePercentage: 100,
      },
      this.bottomLineWidth(),
    );
  });

  protected showDrawer(): void {
    // Sets its own height, unlike the drawer on critical illness, which has only two paragraphs
    // against seven here.
    this.overlays.showModal({
      component: DebtCoverageDrawerComponent,
      flavor: 'drawer',
      size: 'medium',
      customHeight: DrawerHeight.LARGE,
    });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

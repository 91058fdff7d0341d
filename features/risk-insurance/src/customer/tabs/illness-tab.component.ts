/*
 * Lets the customer switch between the payout for lost earning capacity and the one for critical
 * illness. A click on a segment is reported to telemetry and then stored in `selectedCategory`,
 * from which the index of the segment follows. Unlike in the death tab, neither view depends on
 * loaded data, so the choice itself is what is shown.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitSectionHeader, KitSegments, type SegmentItem } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../../contract';
import { RiskInsuranceTelemetryService } from '../../data';
import { IllnessAccordionsComponent } from '../coverage';
import { CriticalIllnessCoverageComponent } from './critical-illness-coverage.component';
import { LossOfWageEarningCapacityCoverageComponent } from './loss-of-wage-earning-capacity-coverage.component';

/**
 * The values double as segment ids and as `segmentId` in telemetry, so a renamed value shows up in
 * the reported data.
 */
enum IllnessCategory {
  LOSS_OF_WAGE_EARNING_CAPACITY_COVERAGE = 'LOSS_OF_WAGE_EARNING_CAPACITY_COVERAGE',
  CRITICAL_ILLNESS_COVERAGE = 'CRITICAL_ILLNESS_COVERAGE',
}

/** The payouts when the customer is ill. */
@Component({
  selector: 'illness-tab',
  imports: [
    CriticalIllnessCoverageComponent,
    IllnessAccordionsComponent,
    KitCard,
    KitSectionHeader,
    KitSegments,
    LossOfWageEarningCapacityCoverageComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './illness-tab.component.html',
  styleUrl: './tab.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IllnessTabComponent {
  private readonly telemetry = inject(RiskInsuranceTelemetryService);
  private readonly translate = inject(TranslateService);

  readonly customer = input.required<RiskInsuranceCustomer>();

  /**
   * Makes the enum reachable from the template, which can't use names of the module.
   */
  protected readonly category = IllnessCategory;
  /**
   * Starts as false and changes once the toggle answers. It must stay in a field initialiser or
   * another injection context.
   */
  protected readonly showGraphsAtTop = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('prg.graphs-at-the-top'),
    { initialValue: false },
  );
  /**
   * Translated once at creation, through the `translate` field above, which therefore has to come
   * first. The order here decides `selectedIndex`.
   */
  protected readonly segmentItems: readonly SegmentItem[] = [
    {
      id: IllnessCategory.LOSS_OF_WAGE_EARNING_CAPACITY_COVERAGE,
      text: this.translate.instant('risk-insurance.illness.loss-of-wage-earning-capacity') as string,
    },
    {
      id: IllnessCategory.CRITICAL_ILLNESS_COVERAGE,
      text: this.translate.instant('risk-insurance.illness.critical-illness') as string,
    },
  ];
  /**
   * Typed as a string because a `SegmentItem` hands back its id as a string, not as a member of
   * the enum.
   */
  protected readonly selectedCategory = signal<string>(IllnessCategory.LOSS_OF_WAGE_EARNING_CAPACITY_COVERAGE);
  /**
   * 0 for lost earning capacity, 1 for critical illness. An id that isn't in the list would give
   * -1.
   */
  protected readonly selectedIndex = computed(() =>
    this.segmentItems.findIndex(({ id }) => id === this.selectedCategory()),
  );

  /**
   * `segmentItems` supplies the ids, so the stored value is one of the two categories.
   */
  protected onSegmentSelect({ id }: SegmentItem): void {
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_user_switched_segment', segmentId: id });
    this.selectedCategory.set(id);
  }
}

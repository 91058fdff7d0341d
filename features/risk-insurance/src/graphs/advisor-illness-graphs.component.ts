/*
 * Supplies the customers from the store, the choice between two kinds of graph, and the texts that
 * belong to them. The chosen category is the only state kept here, and the index of the selected
 * segment is derived from it. The category values tie everything together: they are the ids of the
 * segments and the keys of the information texts.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitCard, KitSectionHeader, KitSegments } from '@tx-q7700/kit';
import { type Insurance, type RiskInsuranceCustomer, selectCustomers } from '../contract';
import { CriticalIllnessGraphComponent } from './critical-illness-graph.component';
import { GraphOffsetConstants } from './graph-configuration';
import { LossOfWageEarningCapacityGraphComponent } from './loss-of-wage-earning-capacity-graph.component';
import { NoIncomeComponent } from './no-income.component';

/**
 * A new category also needs an entry in segmentItems and in infoTexts.
 */
enum AdvisorIllnessGraphCategory {
  LOSE_OF_WAGE_EARNING_CAPACITY = 'LOSE_OF_WAGE_EARNING_CAPACITY',
  CRITICAL_ILLNESS = 'CRITICAL_ILLNESS',
}

/**
 * The graphs of the payouts on illness. One customer: both graphs. Two customers: the adviser chooses a graph, and the
 * page shows it for each of them.
 */
@Component({
  selector: 'advisor-illness-graphs',
  imports: [
    CriticalIllnessGraphComponent,
    KitCard,
    KitSectionHeader,
    KitSegments,
    LossOfWageEarningCapacityGraphComponent,
    NgTemplateOutlet,
    NoIncomeComponent,
    TranslatePipe,
  ],
  templateUrl: './advisor-illness-graphs.component.html',
  styleUrl: './advisor-illness-graphs.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorIllnessGraphsComponent {
  /**
   * Must stay above segmentItems, because fields are initialised in order and the segment texts
   * are translated at once.
   */
  private readonly translate = inject(TranslateService);

  protected readonly customers = inject(Store).selectSignal(selectCustomers);
  /**
   * Translated once, when the component is created, so a later change of language doesn't reach
   * these texts.
   */
  protected readonly segmentItems = [
    {
      id: AdvisorIllnessGraphCategory.LOSE_OF_WAGE_EARNING_CAPACITY,
      text: this.translate.instant('advisor.graph.loss-of-wage-earning-capacity.title') as string,
    },
    {
      id: AdvisorIllnessGraphCategory.CRITICAL_ILLNESS,
      text: this.translate.instant('advisor.graph.critical-illness.title') as string,
    },
  ];
  protected readonly selectedCategory = signal(AdvisorIllnessGraphCategory.LOSE_OF_WAGE_EARNING_CAPACITY);
  /**
   * The position follows the order of segmentItems: CRITICAL_ILLNESS gives 1. An id that isn't in
   * the list would give -1.
   */
  protected readonly selectedIndex = computed(() =>
    this.segmentItems.findIndex(({ id }) => id === this.selectedCategory()),
  );
  protected readonly infoTexts = {
    LOSE_OF_WAGE_EARNING_CAPACITY:
      'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.graph-info-text',
    CRITICAL_ILLNESS: 'risk-insurance.illness.coverage.critical-illness-graph.graph-info-text',
  };
  protected readonly bottomLineWidth = GraphOffsetConstants.BOTTOM_LINE_FULL_WIDTH;

  protected getCriticalIllnessInsurancesIncludedInSum({ criticalIllnessCoverage }: RiskInsuranceCustomer): Insurance[] {
    // An insurance without the flag counts too; only an explicit false leaves it out.
    // CriticalIllnessGraphComponent filters by the same rule, so the two must change together.
    return criticalIllnessCoverage.oneTimeInsurances.filter(({ includedInSum }) => includedInSum !== false);
  }
}

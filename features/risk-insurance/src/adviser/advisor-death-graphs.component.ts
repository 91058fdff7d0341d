/*
 * Holds the state behind the income and debt graphs. The customers come from the store, while the
 * chosen category lives only in this component and starts as income. Selecting a segment sets one
 * signal, from which both the selected index and the choice between income and debt are derived,
 * so they cannot disagree.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitCard, KitSectionHeader, KitSegments } from '@tx-q7700/kit';
import { selectCustomers } from '../contract';
import {
  DebtCoverageGraphComponent,
  GraphOffsetConstants,
  NoIncomeComponent,
  YearlyIncomeGraphComponent,
} from '../graphs';
import { DebtAccordionListComponent, DebtLackingComponent } from '../lists';
import { DeathDebtGraphComponent } from './death-debt-graph.component';

enum SelectedCategory {
  ANNUAL_INCOME = 'ANNUAL_INCOME',
  DEBT_COVERAGE = 'DEBT_COVERAGE',
}

interface CategorySegment {
  readonly id: SelectedCategory;
  readonly text: string;
}

/**
 * The graphs of the payout on death. One customer: the graphs of income and debt. Two customers: the adviser chooses
 * income or debt, and the page shows that graph for each of them.
 */
@Component({
  selector: 'advisor-death-graphs',
  imports: [
    DeathDebtGraphComponent,
    DebtAccordionListComponent,
    DebtCoverageGraphComponent,
    DebtLackingComponent,
    KitCard,
    KitSectionHeader,
    KitSegments,
    NgTemplateOutlet,
    NoIncomeComponent,
    TranslatePipe,
    YearlyIncomeGraphComponent,
  ],
  templateUrl: './advisor-death-graphs.component.html',
  styleUrls: ['../graphs/advisor-illness-graphs.component.css', './advisor-death-graphs.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorDeathGraphsComponent {
  private readonly translate = inject(TranslateService);

  protected readonly customers = inject(Store).selectSignal(selectCustomers);
  /**
   * The order decides the index of each segment, and the first one is selected at the start. The
   * texts are translated once, when the component is created, and do not follow a later change of
   * language.
   */
  protected readonly segmentItems: readonly CategorySegment[] = [
    {
      id: SelectedCategory.ANNUAL_INCOME,
      text: this.translate.instant('advisor.graph.annual-income.title') as string,
    },
    {
      id: SelectedCategory.DEBT_COVERAGE,
      text: this.translate.instant('advisor.graph.debt-coverage.title') as string,
    },
  ];
  private readonly selectedSegment = signal(this.segmentItems[0]);
  /**
   * Compares by identity, so the selected segment must be one of the objects in segmentItems; a
   * copy would give -1.
   */
  protected readonly selectedIndex = computed(() => this.segmentItems.indexOf(this.selectedSegment()));
  protected readonly showsDebt = computed(() => this.selectedSegment().id === SelectedCategory.DEBT_COVERAGE);
  /** Explains the asterisk in the labels of the debt graphs, if at least one is shown. */
  protected readonly showDeathDebtGraphExplainer = computed(() =>
    this.customers().some(({ debt }) => debt?.shareableWithPartner),
  );
  protected readonly bottomLineWidth = GraphOffsetConstants.BOTTOM_LINE_FULL_WIDTH;

  /**
   * Expects the very object from segmentItems, for the sake of the index above.
   */
  protected onSegmentSelect(segment: CategorySegment): void {
    this.selectedSegment.set(segment);
  }
}

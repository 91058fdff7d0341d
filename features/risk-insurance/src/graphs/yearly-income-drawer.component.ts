/*
 * Supplies the translation keys for the drawer that the yearly income graph opens, and leaves the
 * layout to a template shared with the illness coverage drawer.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains how much money a family needs when an income is lost. */
@Component({
  selector: 'yearly-income-drawer',
  imports: [KitTitle, TranslatePipe],
  templateUrl: './explanation-drawer.html',
  styleUrl: './explanation-drawer.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyIncomeDrawerComponent {
  protected readonly title = 'risk-insurance.death.yearly-income-graph.drawer.title';
  /**
   * Keys in reading order, not finished texts, so a new paragraph needs an entry here and a
   * translation. This list has eight keys and the illness drawer's has five, so the shared
   * template can't assume a fixed length.
   */
  protected readonly paragraphs = [
    'risk-insurance.death.yearly-income-graph.drawer.body-1',
    'risk-insurance.death.yearly-income-graph.drawer.body-2',
    'risk-insurance.death.yearly-income-graph.drawer.body-3',
    'risk-insurance.death.yearly-income-graph.drawer.body-4',
    'risk-insurance.death.yearly-income-graph.drawer.body-5',
    'risk-insurance.death.yearly-income-graph.drawer.body-6',
    'risk-insurance.death.yearly-income-graph.drawer.body-7',
    'risk-insurance.death.yearly-income-graph.drawer.body-8',
  ];
}

/*
 * Gives the shared explanation template its title and paragraphs on how debt is covered when a
 * customer dies.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

@Component({
  selector: 'debt-coverage-drawer',
  imports: [KitTitle, TranslatePipe],
  templateUrl: './explanation-drawer.html',
  styleUrl: './explanation-drawer.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtCoverageDrawerComponent {
  /**
   * The graph uses the same key for its heading, so the drawer and the graph carry the same title.
   */
  protected readonly title = 'risk-insurance.death.debt-coverage';
  /**
   * These are keys and not texts, so they must be translated in the template.
   */
  protected readonly paragraphs = [
    'risk-insurance.death.debt-coverage-graph.drawer.body-1',
    'risk-insurance.death.debt-coverage-graph.drawer.body-2',
    'risk-insurance.death.debt-coverage-graph.drawer.body-3',
    'risk-insurance.death.debt-coverage-graph.drawer.body-4',
    'risk-insurance.death.debt-coverage-graph.drawer.body-5',
    'risk-insurance.death.debt-coverage-graph.drawer.body-6',
    'risk-insurance.death.debt-coverage-graph.drawer.body-7',
  ];
}

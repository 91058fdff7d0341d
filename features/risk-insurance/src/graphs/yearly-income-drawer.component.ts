import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains how much money a family needs when an income is lost. */
@Component({
  selector: 'yearly-income-drawer',
  imports: [KitTitle, TranslatePipe],
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
      align-content: start;
    }
  `,
  template: `
    <kit-title>{{ 'risk-insurance.death.yearly-income-graph.drawer.title' | translate }}</kit-title>
    @for (paragraph of paragraphs; track paragraph) {
      <p [id]="'body-' + ($index + 1)">{{ paragraph | translate }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyIncomeDrawerComponent {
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

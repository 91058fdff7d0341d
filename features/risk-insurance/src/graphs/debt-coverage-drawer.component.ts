import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

@Component({
  selector: 'debt-coverage-drawer',
  imports: [KitTitle, TranslatePipe],
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
      align-content: start;
    }
  `,
  template: `
    <kit-title>{{ 'risk-insurance.death.debt-coverage' | translate }}</kit-title>
    @for (paragraph of paragraphs; track paragraph) {
      <p [id]="'body-' + ($index + 1)">{{ paragraph | translate }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtCoverageDrawerComponent {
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

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains how much a family needs when an income is gone. */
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
      <p [id]="paragraph">{{ 'risk-insurance.death.yearly-income-graph.drawer.' + paragraph | translate }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YearlyIncomeDrawerComponent {
  protected readonly paragraphs = ['body-1', 'body-2', 'body-3', 'body-4', 'body-5', 'body-6', 'body-7', 'body-8'];
}

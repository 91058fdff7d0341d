import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains the cover of the debt. */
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
      <p [id]="paragraph">{{ 'risk-insurance.death.debt-coverage-graph.drawer.' + paragraph | translate }}</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtCoverageDrawerComponent {
  protected readonly paragraphs = ['body-1', 'body-2', 'body-3', 'body-4', 'body-5', 'body-6', 'body-7'];
}

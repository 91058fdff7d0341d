import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard } from '@tx-q7700/kit';

/** Table with the present loans on the left and the new one on the right. Its content is the cells, row by row. */
@Component({
  selector: 'app-comparison',
  imports: [KitCard],
  template: `
    <kit-card>
      <div class="grid">
        <h3>{{ effectiveLoans() }}</h3>
        <h3>{{ newLoan() }}</h3>
        <ng-content />
      </div>
    </kit-card>
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
    }
    h3 {
      padding: var(--kit-space-s) var(--kit-inset);
      font-size: inherit;
    }
    h3:first-child {
      border-inline-end: 1px solid var(--kit-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComparisonComponent {
  readonly effectiveLoans = input('');
  readonly newLoan = input('');
}

import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitExpandable } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import type { InsuranceCoverage } from '../core/contract';
import { InsuranceDetailListComponent } from './insurance-detail-list.component';

/** What a policy covers, or doesn't; the customer opens what matters. */
@Component({
  selector: 'ban-insurance-coverage',
  imports: [BanTextPipe, InsuranceDetailListComponent, KitButton, KitExpandable, MarkupPipe],
  templateUrl: './insurance-coverage.component.html',
  styles: `
    .coverage {
      display: grid;
      gap: var(--kit-space-m);
    }
    .part {
      display: grid;
      justify-items: start;
      gap: var(--kit-space-xs);
    }
    .part > ban-insurance-detail-list {
      width: 100%;
    }
    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceCoverageComponent {
  readonly coverages = input<readonly InsuranceCoverage[]>([]);
  /** Tells the title of the coverage that the customer asks about. */
  readonly openContactInfoModal = output<string>();
}

/*
 * Renders the coverages it is given and reports questions about them to its parent. It holds no
 * state and doesn't touch the store: data comes in through the input, and the title of a coverage
 * goes out through the output, where the parent decides what to open and track.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitExpandable } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import type { InsuranceCoverage } from '../core/contract';
import { InsuranceDetailListComponent } from './insurance-detail-list.component';

/** Foldable list of what a policy covers and doesn't cover. */
@Component({
  selector: 'ban-insurance-coverage',
  imports: [BanTextPipe, InsuranceDetailListComponent, KitButton, KitExpandable, MarkupPipe],
  templateUrl: './insurance-coverage.component.html',
  styles: `
    .coverage {
      display: grid;
      gap: var(--kit-space-m);
      /* In a card, the row itself has this space. */
      padding-bottom: max(0px, var(--kit-space-s) - var(--kit-inset));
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
  /**
   * The class doesn't filter by `covered`, so a parent that wants separate lists passes each part
   * to its own instance.
   */
  readonly coverages = input<readonly InsuranceCoverage[]>([]);
  /** The customer has a question about a coverage. Emits its title. */
  readonly openContactInfoModal = output<string>();
}

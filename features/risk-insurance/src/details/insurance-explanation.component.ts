import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { type InsuranceCategory } from '../contract';

/** Keys of texts. */
interface Explanation {
  section: string;
  hasPageTitle?: boolean;
  blocks: { heading?: string; paragraphs?: string[]; points?: string[] }[];
}

const EXPLANATIONS: Readonly<Record<InsuranceCategory, Explanation>> = {
  LOSS_OF_WAGE_EARNING_CAPACITY: {
    section: 'quillsafe-sickness',
    blocks: [
      { heading: 'what-is-title', paragraphs: ['what-is-explanation'] },
      { heading: 'tax-and-quillsafe-title', paragraphs: ['tax-and-quillsafe-explanation'] },
      { heading: 'public-services-title', paragraphs: ['public-services-explanation'] },
      { heading: 'waiting-period-title', paragraphs: ['waiting-period-explanation'] },
    ],
  },
  DEATH: {
    section: 'quillsafe-death-and-options',
    blocks: [{ paragraphs: ['explanation-part1', 'explanation-part2'] }],
  },
  CRITICAL_ILLNESS: {
    section: 'quillsafe-critical-illness',
    blocks: [
      { paragraphs: ['title-explanation'] },
      { heading: 'benefits-title', paragraphs: ['benefits-explanation'] },
      { heading: 'tax-title', paragraphs: ['tax-explanation'] },
      { heading: 'please-note-title', paragraphs: ['please-note-explanation'] },
    ],
  },
  BOERNERENTE: {
    section: 'quillsafe-child-death',
    blocks: [
      { paragraphs: ['title-explanation'] },
      {
        heading: 'payout.title',
        points: ['payout.bullet-point-1', 'payout.bullet-point-2', 'payout.bullet-point-3'],
      },
      { heading: 'taxes-title', paragraphs: ['taxes-explanation'] },
    ],
  },
  KRYDSLIV: {
    section: 'cross-life',
    hasPageTitle: true,
    blocks: [
      { heading: 'what-is-title', paragraphs: ['what-is-explanation'] },
      { heading: 'who-is-secured-title', paragraphs: ['who-is-secured-explanation'] },
      {
        heading: 'tax-and-deductions-title',
        paragraphs: ['tax-and-deductions-explanation-part1', 'tax-and-deductions-explanation-part2'],
      },
    ],
  },
};

/** What kind of insurance this is. */
@Component({
  selector: 'insurance-explanation',
  imports: [KitTitle, TranslatePipe],
  styles: `
    :host {
      display: block;
    }

    h3 {
      margin-top: var(--kit-space-s);
      font-size: var(--kit-font-size-n);
    }

    p,
    ul {
      margin-top: var(--kit-space-xs);
    }
  `,
  template: `
    @if (explanation(); as explanation) {
      @let texts = 'risk-insurance.details.explanations.' + explanation.section + '.';
      @if (explanation.hasPageTitle) {
        <kit-title>{{ texts + 'title' | translate }}</kit-title>
      } @else {
        <h2>{{ texts + 'title' | translate }}</h2>
      }
      @for (block of explanation.blocks; track $index) {
        @if (block.heading) {
          <h3 class="kit-bold">{{ texts + block.heading | translate }}</h3>
        }
        @for (paragraph of block.paragraphs; track paragraph) {
          <p>{{ texts + paragraph | translate }}</p>
        }
        @if (block.points) {
          <ul class="kit-list">
            @for (point of block.points; track point) {
              <li>{{ texts + point | translate }}</li>
            }
          </ul>
        }
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceExplanationComponent {
  readonly category = input<InsuranceCategory>();

  protected readonly explanation = computed((): Explanation | undefined => {
    const category = this.category();
    return category && EXPLANATIONS[category];
  });
}

/*
 * Turns a category into a page of text. A table holds translation keys for each category, a
 * computed signal picks the entry, and one template renders them all. New texts therefore need
 * only a new entry, not new markup. The details page opens the component in a drawer and passes
 * the category as a prop.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { type InsuranceCategory } from '../contract';

/** Translation keys. */
interface Explanation {
  /**
   * Rendered inside the explanation itself, apart from the title that the details page gives the
   * drawer.
   */
  title: string;
  /**
   * If true, the title is rendered as a kit-title; otherwise, also when it is left out, as a plain
   * h2.
   */
  hasPageTitle?: boolean;
  /**
   * Blocks appear in array order, and within a block the heading comes first, then the paragraphs,
   * then the points. All three are optional, and a missing one leaves no element behind. Blocks
   * are tracked by index, since some have no heading to identify them. Paragraphs and points are
   * tracked by their key, so a key should not occur twice in the same list.
   */
  blocks: { heading?: string; paragraphs?: string[]; points?: string[] }[];
}

/**
 * The type demands an entry for every category, so a new one fails to compile until its text is
 * added. The number of blocks varies: DEATH is a single block with two paragraphs and no heading,
 * BOERNERENTE is the one entry with a bullet list, and KRYDSLIV is the only one that sets
 * hasPageTitle. The names inside the keys differ from the categories, as with child-death for
 * BOERNERENTE, so a key can't be built from the category.
 */
const EXPLANATIONS: Readonly<Record<InsuranceCategory, Explanation>> = {
  LOSS_OF_WAGE_EARNING_CAPACITY: {
    title: 'risk-insurance.details.explanations.quillsafe-sickness.title',
    blocks: [
      {
        heading: 'risk-insurance.details.explanations.quillsafe-sickness.what-is-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-sickness.what-is-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-sickness.tax-and-quillsafe-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-sickness.tax-and-quillsafe-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-sickness.public-services-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-sickness.public-services-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-sickness.waiting-period-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-sickness.waiting-period-explanation'],
      },
    ],
  },
  DEATH: {
    title: 'risk-insurance.details.explanations.quillsafe-death-and-options.title',
    blocks: [
      {
        paragraphs: [
          'risk-insurance.details.explanations.quillsafe-death-and-options.explanation-part1',
          'risk-insurance.details.explanations.quillsafe-death-and-options.explanation-part2',
        ],
      },
    ],
  },
  CRITICAL_ILLNESS: {
    title: 'risk-insurance.details.explanations.quillsafe-critical-illness.title',
    blocks: [
      { paragraphs: ['risk-insurance.details.explanations.quillsafe-critical-illness.title-explanation'] },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-critical-illness.benefits-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-critical-illness.benefits-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-critical-illness.tax-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-critical-illness.tax-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-critical-illness.please-note-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-critical-illness.please-note-explanation'],
      },
    ],
  },
  BOERNERENTE: {
    title: 'risk-insurance.details.explanations.quillsafe-child-death.title',
    blocks: [
      { paragraphs: ['risk-insurance.details.explanations.quillsafe-child-death.title-explanation'] },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-child-death.payout.title',
        points: [
          'risk-insurance.details.explanations.quillsafe-child-death.payout.bullet-point-1',
          'risk-insurance.details.explanations.quillsafe-child-death.payout.bullet-point-2',
          'risk-insurance.details.explanations.quillsafe-child-death.payout.bullet-point-3',
        ],
      },
      {
        heading: 'risk-insurance.details.explanations.quillsafe-child-death.taxes-title',
        paragraphs: ['risk-insurance.details.explanations.quillsafe-child-death.taxes-explanation'],
      },
    ],
  },
  KRYDSLIV: {
    title: 'risk-insurance.details.explanations.cross-life.title',
    hasPageTitle: true,
    blocks: [
      {
        heading: 'risk-insurance.details.explanations.cross-life.what-is-title',
        paragraphs: ['risk-insurance.details.explanations.cross-life.what-is-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.cross-life.who-is-secured-title',
        paragraphs: ['risk-insurance.details.explanations.cross-life.who-is-secured-explanation'],
      },
      {
        heading: 'risk-insurance.details.explanations.cross-life.tax-and-deductions-title',
        paragraphs: [
          'risk-insurance.details.explanations.cross-life.tax-and-deductions-explanation-part1',
          'risk-insurance.details.explanations.cross-life.tax-and-deductions-explanation-part2',
        ],
      },
    ],
  },
};

/** Explains a category of insurances. */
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
      @if (explanation.hasPageTitle) {
        <kit-title>{{ explanation.title | translate }}</kit-title>
      } @else {
        <h2>{{ explanation.title | translate }}</h2>
      }
      @for (block of explanation.blocks; track $index) {
        @if (block.heading) {
          <h3 class="kit-bold">{{ block.heading | translate }}</h3>
        }
        @for (paragraph of block.paragraphs; track paragraph) {
          <p>{{ paragraph | translate }}</p>
        }
        @if (block.points) {
          <ul class="kit-list">
            @for (point of block.points; track point) {
              <li>{{ point | translate }}</li>
            }
          </ul>
        }
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceExplanationComponent {
  /**
   * Optional, because insurances can lack a category; the component then renders nothing.
   */
  readonly category = input<InsuranceCategory>();

  protected readonly explanation = computed((): Explanation | undefined => {
    const category = this.category();
    return category && EXPLANATIONS[category];
  });
}

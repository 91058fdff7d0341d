/*
 * Lists the given terms, each as an expandable row with its explanation. The caller passes
 * translation keys, and `DESCRIPTIONS` maps each of them to the key of the longer text. That text
 * is bound as HTML, so translations may contain markup, which Angular sanitizes.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitExpandable } from '@tx-q7700/kit';
import { SectionWithCardComponent } from '../details/section-with-card.component';

/**
 * `Partial` makes the compiler treat a lookup as possibly undefined, so the template has to handle
 * a term without a description.
 */
const DESCRIPTIONS: Readonly<Partial<Record<string, string>>> = {
  'account-statement.labor-market-contribution': 'account-statement.labor-market-contribution-description',
  'account-statement.return': 'account-statement.return-description',
  'account-statement.costs': 'account-statement.costs-description',
  'account-statement.payout-protection': 'account-statement.payout-protection-description',
  'account-statement.unfiled-tax-return': 'account-statement.unfiled-tax-return-description',
};

/** A list of terms. A click on a term opens its explanation. */
@Component({
  selector: 'word-description-modal',
  imports: [KitExpandable, SectionWithCardComponent, TranslatePipe],
  template: `
    <section-with-card [title]="title() | translate">
      @for (word of wordKeysToExplain(); track word) {
        <kit-expandable [title]="word | translate">
          <p [innerHTML]="descriptions[word] ?? '' | translate: { bankName: bankName() }"></p>
        </kit-expandable>
      }
    </section-with-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordDescriptionModalComponent {
  /** A translation key. */
  readonly title = input('');
  /** Translation keys. */
  readonly wordKeysToExplain = input<readonly string[]>([]);
  /**
   * Fills the `bankName` placeholder in the descriptions.
   */
  readonly bankName = input('');

  /**
   * Templates reach only members of the class, not constants of the module.
   */
  protected readonly descriptions = DESCRIPTIONS;
}

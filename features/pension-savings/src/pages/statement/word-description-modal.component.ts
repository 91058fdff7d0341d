import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitExpandable } from '@tx-q7700/kit';
import { SectionWithCardComponent } from '../details/section-with-card.component';

/** Explains words, each behind its own name. */
@Component({
  selector: 'word-description-modal',
  imports: [KitExpandable, SectionWithCardComponent, TranslatePipe],
  template: `
    <section-with-card [title]="title() | translate">
      @for (word of wordKeysToExplain(); track word) {
        <kit-expandable [title]="word | translate">
          <p [innerHTML]="word + '-description' | translate: { bankName: bankName() }"></p>
        </kit-expandable>
      }
    </section-with-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordDescriptionModalComponent {
  /** A translation key. */
  readonly title = input('');
  /** Translation keys; each has its explanation under the same key and "-description". */
  readonly wordKeysToExplain = input<readonly string[]>([]);
  readonly bankName = input('');
}

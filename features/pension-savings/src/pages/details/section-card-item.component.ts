/*
 * Shows a label on the left and a value at the end of a row, leaving out the parts that are empty.
 * All texts arrive finished, so nothing is translated or formatted here. A footnote shows only its
 * mark; the note is printed by the section around the row.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';
import type { Footnote } from './section-with-card.component';

/** A row with a label and a value. */
@Component({
  selector: 'section-card-item',
  imports: [KitItem],
  styles: `
    .transparent {
      background: none;
    }

    .value {
      color: var(--kit-text-color-black);
      overflow-wrap: anywhere;
    }
  `,
  template: `
    <kit-item size="sm" [class.transparent]="itemTransparent()">
      @if (itemTitle()) {
        <h3 [class.kit-bold]="itemTitleIsBold()">{{ itemTitle() }}</h3>
      }
      @if (itemSubtitle()) {
        <p>{{ itemSubtitle() }}</p>
      }
      <div slot="end">
        @if (itemValue()) {
          <span class="value" [class.kit-bold]="itemValueIsBold()">{{ itemValue() }}</span>
          @if (itemFootnote(); as footnote) {
            <sup class="section-card-item-footnote-signature kit-text-xs kit-muted">{{ footnote.signature }}</sup>
          }
        }
        @if (itemSubValue()) {
          <p>{{ itemSubValue() }}</p>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionCardItemComponent {
  readonly itemTitle = input('');
  readonly itemSubtitle = input('');
  /**
   * Null is allowed and counts as empty. Without a value the footnote mark is left out too.
   */
  readonly itemValue = input<string | null>('');
  /** Has no effect. */
  readonly itemAvatar = input('');
  readonly itemSubValue = input('');
  /**
   * The same footnote must also be given to the section, or the mark has no note to refer to.
   */
  readonly itemFootnote = input<Footnote>();
  /**
   * `booleanAttribute` lets the parent write just the attribute name, as in `itemValueIsBold`: the
   * empty string it gives becomes true. The text "false" becomes false.
   */
  readonly itemTitleIsBold = input(false, { transform: booleanAttribute });
  readonly itemValueIsBold = input(false, { transform: booleanAttribute });
  readonly itemTransparent = input(false, { transform: booleanAttribute });
}

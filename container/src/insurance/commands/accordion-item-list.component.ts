/*
 * Takes text groups as its only input and leaves their display to a template in a separate file.
 * The paddings depend on `--kit-inset`, which the surroundings can set, so the list fits both in a
 * card and directly on a page. With an inset of 0px, for example, `.below` gets the full
 * `--kit-space-s` at the bottom.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitButton, KitExpandable, KitIcon } from '@tx-q7700/kit';
import { BancassuranceCommandType, type TextGroup } from '../core/contract';
import { OnClickCommandDirective } from './commands';
import { LabeledValueListComponent } from './labeled-value-list.component';
import { TextElementListComponent } from './text-element-list.component';

/** Foldable groups with values, texts and buttons. */
@Component({
  selector: 'ban-accordion-item-list',
  imports: [
    KitButton,
    KitExpandable,
    KitIcon,
    LabeledValueListComponent,
    OnClickCommandDirective,
    TextElementListComponent,
  ],
  templateUrl: './accordion-item-list.component.html',
  styles: `
    .below {
      display: grid;
      gap: var(--kit-space-s);
      /* In a card, the row itself has this space. */
      padding-bottom: max(0px, var(--kit-space-s) - var(--kit-inset));
    }
    /* The rows touch the edges of the card, so the folded content brings its own padding. */
    .rows {
      padding: var(--kit-space-xs) var(--kit-inset) max(var(--kit-inset), var(--kit-space-s));
    }
    .actions {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs);
    }
    .actions p {
      flex-basis: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionItemListComponent {
  /**
   * Without a value from the parent, the list is empty, so the template needs no check for
   * undefined.
   */
  readonly textGroups = input<readonly TextGroup[]>([]);

  /**
   * Templates can only reach members of the class, not imported enums.
   */
  protected readonly EXTERNAL_LINK = BancassuranceCommandType.EXTERNAL_LINK;
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitButton, KitExpandable, KitIcon } from '@tx-q7700/kit';
import { BancassuranceCommandType, type TextGroup } from '../core/contract';
import { OnClickCommandDirective } from './commands';
import { LabeledValueListComponent } from './labeled-value-list.component';
import { TextElementListComponent } from './text-element-list.component';

/** Groups of values, text and actions, of which the customer opens those that matter. */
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
    }
    /* Rows reach from edge to edge, and so does everything that is folded with them. */
    .rows {
      padding: var(--kit-space-xs) var(--kit-inset) var(--kit-inset);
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
  readonly textGroups = input<readonly TextGroup[]>([]);

  protected readonly EXTERNAL_LINK = BancassuranceCommandType.EXTERNAL_LINK;
}

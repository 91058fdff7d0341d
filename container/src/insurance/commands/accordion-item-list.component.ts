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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionItemListComponent {
  readonly textGroups = input<readonly TextGroup[]>([]);

  protected readonly EXTERNAL_LINK = BancassuranceCommandType.EXTERNAL_LINK;
}

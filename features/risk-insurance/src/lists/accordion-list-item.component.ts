import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';

@Component({
  selector: 'accordion-list-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionListItemComponent {
  readonly isExpanded = input<boolean>();
  readonly isHeader = input<boolean>();
  readonly title = input<string>();
  readonly subtitle = input<string>();
  readonly amount = input<Amount>();
  readonly monthlyAmount = input<Amount>();
  readonly lumpAmount = input<Amount>();
  readonly showNotIncludedInSumText = input(false);
  readonly greyText = input(false);
}

import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitButton, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import type { SummedCardConfig } from './summed-card-config';

/** A summary line: the sum of a category's values, or of its debts. All labels are translation keys. */
@Component({
  selector: 'my-finances-summed-card-value-display',
  imports: [AmountPipe, KitAvatar, KitBadge, KitButton, KitFlag, KitIcon, KitItem, TranslatePipe],
  templateUrl: './summed-card-value-display.component.html',
  styleUrl: './summed-card-value-display.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummedCardValueDisplayComponent {
  readonly label = input.required<string>();
  readonly summedConfig = input.required<SummedCardConfig>();
  readonly expanded = input(false);
  /** Whether a click on the line opens the card. */
  readonly canExpand = input(false);
  readonly amount = input<Amount>();
  /** Shows a text in place of the amount, because all items are excluded from the sum. */
  readonly showNoValueString = input(false);
  readonly showAddButton = input(false);
  readonly addButtonLabel = input('');
  readonly showWarning = input(false);
  readonly warningLabel = input('');
  readonly addButtonClicked = output();

  protected add(event: Event): void {
    // Otherwise the click would also open the card.
    event.stopPropagation();
    this.addButtonClicked.emit();
  }
}

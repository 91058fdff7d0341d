import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitButton, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import type { SummedCardConfig } from './summed-card-config';

/** What a customer owns or owes of a category, in one line. Texts come as keys. */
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
  /** The line opens its card. */
  readonly canExpand = input(false);
  readonly amount = input<Amount>();
  /** No item counts in the sum. */
  readonly showNoValueString = input(false);
  readonly showAddButton = input(false);
  readonly addButtonLabel = input('');
  readonly showWarning = input(false);
  readonly warningLabel = input('');
  readonly addButtonClicked = output();

  protected add(event: Event): void {
    // The line around the button would open the card.
    event.stopPropagation();
    this.addButtonClicked.emit();
  }
}

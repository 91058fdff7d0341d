import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';

/** The texts and amounts of a row in the lists of insurances and debts. */
@Component({
  selector: 'accordion-list-item',
  imports: [AmountPipe, TranslatePipe],
  templateUrl: './accordion-list-item.component.html',
  styleUrl: './accordion-list-item.component.css',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordionListItemComponent {
  readonly isExpanded = input<boolean>();
  /** Whether this is the row of a list or group. Its texts are bold while the list is open. */
  readonly isHeader = input<boolean>();
  readonly title = input<string>();
  readonly subtitle = input<string>();
  readonly amount = input<Amount>();
  /** Shown above `amount`. */
  readonly monthlyAmount = input<Amount>();
  /** The sum over all years. Shown below `amount`. */
  readonly lumpAmount = input<Amount>();
  readonly showNotIncludedInSumText = input(false);
  readonly greyText = input(false);

  protected readonly boldTitle = computed(() => !!this.isExpanded() && !!this.isHeader());
  protected readonly isGrey = computed(() => this.greyText() || (this.showNotIncludedInSumText() && !this.isHeader()));
  protected readonly twoAmounts = computed(() => {
    const [amount, monthlyAmount, lumpAmount] = [this.amount(), this.monthlyAmount(), this.lumpAmount()];
    if (monthlyAmount) return { primary: monthlyAmount, secondary: amount };
    return lumpAmount && amount ? { primary: amount, secondary: lumpAmount } : undefined;
  });
}

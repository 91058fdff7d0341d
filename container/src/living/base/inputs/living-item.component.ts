/*
 * Shows a label and its value as one kit item. Screen readers get both as a single text on the
 * label's span, so the value's span is hidden from them.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';

/** A row with a label and a value. Hidden if one of them is empty. */
@Component({
  selector: 'qzl-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitItem],
  template: `
    @if (label() && data()) {
      <kit-item [size]="size()">
        <span role="text" [style.font-weight]="highlightLabel() ? 700 : null" [attr.aria-label]="spoken()">
          {{ label() }}
        </span>
        <span slot="end" aria-hidden="true" [style.font-weight]="highlightData() ? 700 : null">{{ data() }}</span>
      </kit-item>
    }
  `,
})
export class LivingItemComponent {
  readonly label = input<string>();
  /**
   * The number 0 counts as empty in the template and hides the row, while the text "0" is shown.
   */
  readonly data = input<string | number | null>();
  readonly ariaLabel = input<string>();
  readonly highlightLabel = input(false);
  readonly highlightData = input(false);
  readonly size = input<'xs' | 'sm' | 'md'>('xs');

  /**
   * With the label "Rente" and the data 4 this is "Rente 4".
   */
  protected readonly spoken = computed(() => this.ariaLabel() || `${this.label()} ${this.data()}`);
}

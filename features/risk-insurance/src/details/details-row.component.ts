/*
 * Lays out texts that the parent has already translated and formatted; the row changes only
 * through its inputs.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';

/** A row with a label and a value. Each can have a detail below it. */
@Component({
  selector: 'details-row',
  imports: [KitItem],
  styles: `
    .value {
      color: var(--kit-text-color-black);
      overflow-wrap: anywhere;
    }

    .bold {
      font-weight: var(--kit-font-weight-bold);
    }
  `,
  template: `
    <kit-item [id]="name()">
      <div [id]="name() + '-slot-start'">
        {{ label() }}
        @if (labelDetail()) {
          <p>{{ labelDetail() }}</p>
        }
      </div>
      <div slot="end" [id]="name() + '-slot-end'">
        <div class="value" [class.bold]="isBold()">{{ value() }}</div>
        @if (detail()) {
          <p>{{ detail() }}</p>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsRowComponent {
  /**
   * Becomes the id of the item and the prefix of its two slots, as in payment-slot-end, so it must
   * be unique on the page.
   */
  readonly name = input.required<string>();
  readonly label = input.required<string>();
  /**
   * Must be bound, but may be undefined: the row then stays, with an empty value.
   */
  readonly value = input.required<string | undefined>();
  readonly labelDetail = input<string>();
  readonly detail = input<string>();
  readonly isBold = input(false);
}

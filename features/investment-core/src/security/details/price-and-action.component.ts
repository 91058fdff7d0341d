/*
 * Sets a value and its description beside a button, with all texts supplied by the parent. The
 * host is a size container, so the layout follows the component's own width and not that of the
 * screen: at 17rem or less the button moves below the price.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton } from '@tx-q7700/kit';

/** A price with its description, and a button to buy or sell. */
@Component({
  selector: 'cx3-security-details-price-and-action, cx3-security-details-price-and-action-v1',
  imports: [KitButton],
  template: `
    <div class="frame">
      <div>
        <p class="kit-amount kit-bold">{{ value() }}</p>
        <p class="kit-muted kit-text-sm">{{ description() }}</p>
      </div>
      <button kitButton [attentionLevel]="attentionLevel()" [disabled]="disabled()" (click)="buttonClick.emit()">
        {{ buttonText() }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    .frame {
      display: grid;
      grid-template-columns: minmax(0, 1fr) minmax(8rem, auto);
      align-items: center;
      gap: 12px;
    }
    @container (max-width: 17rem) {
      .frame {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceAndActionComponent {
  readonly value = input('');
  readonly description = input('');
  readonly buttonText = input('');
  /**
   * The transform lets a bare attribute without a value count as true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The kit's attention level of the button. */
  readonly attentionLevel = input(1);
  /**
   * A disabled native button fires no click, so nothing is emitted while the input above is set.
   */
  readonly buttonClick = output();
}

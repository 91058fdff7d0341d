import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton } from '@tx-q7700/kit';

/** A price, what kind of price it is, and the button to trade at it. */
@Component({
  selector: 'cx3-security-details-price-and-action, cx3-security-details-price-and-action-v1',
  imports: [KitButton],
  template: `
    <div>
      <p class="kit-amount kit-bold">{{ value() }}</p>
      <p class="kit-muted kit-text-sm">{{ description() }}</p>
    </div>
    <button kitButton [attentionLevel]="attentionLevel()" [disabled]="disabled()" (click)="buttonClick.emit()">
      {{ buttonText() }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      height: 100%;
    }
    div {
      flex: 1 1 7rem;
      align-self: start;
      min-width: 0;
    }
    .kit-button {
      flex: 1 1 6rem;
      max-width: 12rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceAndActionComponent {
  readonly value = input('');
  readonly description = input('');
  readonly buttonText = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Of the button. */
  readonly attentionLevel = input(1);
  readonly buttonClick = output();
}

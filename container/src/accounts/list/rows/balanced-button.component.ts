/*
 * Shows one of two buttons, depending on whether the transaction is balanced, and emits the
 * opposite state when pressed. It doesn't change its own state: the parent has to handle
 * toggleBalance and set the balanced input anew, which then swaps the buttons.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';

export interface BalanceToggle {
  /**
   * The state asked for, not the current one: a press while the input is false emits true.
   */
  readonly balanced: boolean;
  readonly id: string;
  readonly postingId: string;
}

/** Lets the customer mark a transaction as checked. Hidden unless the page sets `--balanced-button-visibility`. */
@Component({
  selector: 'tmq-balanced-button',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    @if (balanced()) {
      <button kitButton size="sm" themeColor="success" aria-pressed="true" (click)="onBalanceToggle($event)">
        <kit-icon customName="checkmark-buttons" size="xs" />
        {{ 'micro.transactions.booked.balance-button-balanced' | translate }}
      </button>
    } @else {
      <button kitButton size="sm" attentionLevel="3" aria-pressed="false" (click)="onBalanceToggle($event)">
        {{ 'micro.transactions.booked.balance-button-not-balanced' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      visibility: var(--balanced-button-visibility, hidden);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalancedButtonComponent {
  /**
   * The transform makes a bare balanced attribute count as true, and the string "false" as false.
   */
  readonly balanced = input(false, { transform: booleanAttribute });
  /**
   * This id and the posting id are only handed on with the event.
   */
  readonly id = input('');
  readonly postingId = input('');
  readonly toggleBalance = output<BalanceToggle>();

  protected onBalanceToggle(event: Event): void {
    event.stopPropagation(); // otherwise the row would open the transaction
    this.toggleBalance.emit({ balanced: !this.balanced(), id: this.id(), postingId: this.postingId() });
  }
}

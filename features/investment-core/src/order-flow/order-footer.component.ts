/*
 * Shows either a single button to continue or, once `canOrder` is true, one button for the costs
 * and one for the order. The component holds no state: the parent sets the inputs, and clicks go
 * back to it as events without data.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitLoadingOverlay } from '@tx-q7700/kit';

/** The buttons of the order screens: first to see the costs, then to sign the order. */
@Component({
  selector: 'cx3-order-footer',
  imports: [KitButton, KitFooter, KitLoadingOverlay, TranslatePipe],
  host: { style: 'display: contents' },
  template: `
    <kit-footer>
      @if (canOrder()) {
        <button
          kitButton
          expand
          size="lg"
          attentionLevel="3"
          data-testid="costs"
          [disabled]="!hasCosts()"
          (click)="openCosts.emit()"
        >
          {{ 'investment.trading.container.costs-summary-button' | translate }}
        </button>
        <kit-loading-overlay [showBackdrop]="false" [isLoading]="isInProgress()">
          <button kitButton expand size="lg" data-testid="order" [disabled]="isInProgress()" (click)="order.emit()">
            {{ 'investment.trading.container.next-button' | translate }}
          </button>
        </kit-loading-overlay>
      } @else {
        <button kitButton expand size="lg" data-testid="next" [disabled]="!canContinue()" (click)="continue.emit()">
          {{ 'investment.trading.container.next-button' | translate }}
        </button>
      }
    </kit-footer>
  `,
  styleUrl: './order-footer.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderFooterComponent {
  /**
   * False while `canOrder` is true means that there are no costs to show: their button is
   * disabled, but the customer can still order.
   */
  readonly hasCosts = input.required<boolean>();
  /** True when the request for the costs has finished, even if it failed. */
  readonly canOrder = input.required<boolean>();
  /**
   * Matters only while `canOrder` is false, since the button it controls isn't rendered
   * afterwards.
   */
  readonly canContinue = input.required<boolean>();
  /**
   * Disables the order button, which prevents a second click from sending the order again. The
   * costs stay available.
   */
  readonly isInProgress = input.required<boolean>();
  readonly openCosts = output();
  readonly continue = output();
  readonly order = output();
}

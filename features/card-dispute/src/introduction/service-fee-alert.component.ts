/*
 * Asks whether the customer accepts the fee and closes its own modal with the answer: true for the
 * continue button, false for the cancel button. The link to the price list opens in a new tab, so
 * the question stays open meanwhile.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitIcon, ModalRef } from '@tx-q7700/kit';

/** Warns the customer that an unjustified dispute costs a fee. */
@Component({
  selector: 'card-dispute-service-fee-alert',
  imports: [KitButton, KitEmptyState, KitIcon, TranslatePipe],
  template: `
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="'card-dispute.introduction.service-fee-alert.title' | translate"
    >
      <p>{{ 'card-dispute.introduction.service-fee-alert.subtitle' | translate }}</p>
      <a class="kit-link" target="_blank" rel="noopener" [href]="serviceFeeUrl()">
        {{ 'card-dispute.introduction.service-fee-alert.link' | translate }}
        <kit-icon name="external-link" size="xs" />
      </a>
    </kit-empty-state>
    <div class="buttons">
      <button kitButton attentionLevel="3" data-testid="cancel" (click)="modal.close(false)">
        {{ 'card-dispute.introduction.service-fee-alert.cancelBtn' | translate }}
      </button>
      <button kitButton attentionLevel="1" data-testid="continue" (click)="modal.close(true)">
        {{ 'card-dispute.introduction.service-fee-alert.okBtn' | translate }}
      </button>
    </div>
  `,
  styles: `
    .buttons {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceFeeAlertComponent {
  /**
   * The value given to `close` is what the opener receives from `closed`, so its type must match
   * the one passed to `showModal`.
   */
  protected readonly modal = inject<ModalRef<boolean>>(ModalRef);

  /**
   * Filled through `componentProps` by name, so renaming it means changing the key in
   * `ServiceFeeAlertService` too.
   */
  readonly serviceFeeUrl = input('');
}

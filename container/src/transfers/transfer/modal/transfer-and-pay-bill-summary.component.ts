/*
 * Shows the rows of a transfer for a last look and asks for one confirmation, by a swipe in the
 * native app or a button in a browser. Both controls lead to the same handler, which closes the
 * surrounding modal with true. The component sends nothing itself: whoever opened it reads the
 * result and goes on from there.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitKeyValues, KitSlideButton, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { KeyValueListItem } from '../../../core/contract';

/** The last step before a transfer is sent. The drawer closes with true if the customer confirms. */
@Component({
  selector: 'tmq-transfer-and-pay-bill-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitFooter, KitKeyValues, KitSlideButton, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'transfer.confirm.title' | translate }}</kit-title>
    <kit-card flat id="transfer-summary"><tmq-key-value-list [items]="summary()" /></kit-card>
    <kit-footer>
      @if (isNative) {
        <kit-slide-button data-testid="summary-swipe" (confirmed)="onConfirm()">
          {{ 'transfer.confirm.swipe-to-confirm' | translate }}
        </kit-slide-button>
      } @else {
        <button kitButton size="lg" id="summary-confirm-button" (click)="onConfirm()">
          {{ 'transfer.confirm.confirm' | translate }}
        </button>
      }
    </kit-footer>
  `,
})
export class TransferAndPayBillSummaryComponent {
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);
  /**
   * Read once, since the platform can't change while the component lives. Ionic reports hybrid for
   * an app that runs in a native shell.
   */
  protected readonly isNative = inject(Platform).is('hybrid');

  readonly summary = input<readonly KeyValueListItem[]>([]);

  protected onConfirm(): void {
    // Closing in another way doesn't pass through here, so the opener must treat a result other
    // than true as not confirmed.
    void this.modal.close(true);
  }
}

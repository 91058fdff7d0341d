/*
 * Shows a short message and closes its modal after a fixed delay.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';

/** Thanks the customer for his rating, and closes automatically. */
@Component({
  selector: 'cx3-thank-you-modal',
  imports: [KitTitle, TranslatePipe],
  template: `<kit-title>{{ 'rating-in-app.thank-you-message' | translate }}</kit-title>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThankYouModalComponent {
  /** In milliseconds. */
  private readonly AUTO_CLOSE_DELAY = 2000;

  /**
   * `inject` works here because the constructor runs in an injection context; inside the timer's
   * callback it would throw.
   */
  constructor() {
    const modal = inject(ModalRef);
    const timer = setTimeout(() => void modal.close(), this.AUTO_CLOSE_DELAY);
    // Stops the timer if the component is destroyed earlier, so `close` isn't called afterwards.
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}

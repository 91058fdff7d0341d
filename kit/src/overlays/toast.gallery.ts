/*
 * Gallery page with buttons that show toasts of both types and the loading overlay with or without
 * a dark backdrop. Everything goes through the injected `Overlays`, so the page holds no state of
 * its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitButton } from '../display';
import { Overlays } from './overlays';

export const title = 'Toast, loading overlay';

@Component({
  selector: 'kit-toast-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton],
  template: `
    <button kitButton attentionLevel="2" (click)="toast('Betalingen er godkendt', 'success')">Lykkedes</button>
    <button kitButton attentionLevel="2" (click)="toast('Du er offline. Tallene er fra kl. 9.41.', 'warning')">
      Advarsel
    </button>
    <button kitButton attentionLevel="2" (click)="toast('Du er logget af', 'success', 'top')">Øverst</button>
    <button kitButton attentionLevel="2" (click)="load(false)">Venter</button>
    <button kitButton attentionLevel="2" (click)="load(true)">Venter, mørklagt</button>
  `,
})
export default class ToastGallery {
  private readonly overlays = inject(Overlays);

  /**
   * Without `position` the toast appears at the bottom, the default in `showToast`.
   */
  protected toast(message: string, messageType: 'success' | 'warning', position?: 'top'): void {
    this.overlays.showToast({ message, messageType, position });
  }

  protected load(showBackdrop: boolean): void {
    void this.overlays.showLoadingOverlay(showBackdrop);
    // The overlay blocks all input, including these buttons, so a timer has to hide it. The 2
    // seconds count from the click.
    setTimeout(() => void this.overlays.hideLoadingOverlay(), 2000);
  }
}

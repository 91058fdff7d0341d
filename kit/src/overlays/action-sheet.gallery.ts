/*
 * Offers a button that opens a sample action sheet through `Overlays`, with a header, a subheader,
 * three actions and a cancel button. One action is marked as destructive to show its different
 * style.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitButton } from '../display';
import { Overlays } from './overlays';

export const title = 'Action sheet';

@Component({
  selector: 'kit-action-sheet-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton],
  template: `<button kitButton attentionLevel="2" (click)="open()">Hverdagskort</button>`,
})
export default class ActionSheetGallery {
  private readonly overlays = inject(Overlays);

  protected open(): void {
    // The result is discarded, so choosing an action does nothing further in this example.
    void this.overlays.showActionSheet({
      header: 'Hverdagskort',
      subheader: 'Slutter på 4410',
      items: [
        { id: 'pin', text: 'Vis pinkode' },
        { id: 'limit', text: 'Hæv grænsen' },
        { id: 'block', text: 'Spær kortet', isDestructive: true },
      ],
      cancelBtn: 'Fortryd',
    });
  }
}

/*
 * Counts holds and clicks on one button separately. A completed hold raises both counts, because
 * the `click` still follows on release; a short press raises only `pressed`.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitButton } from '../display';
import { KitPress } from './press';

export const title = 'Press and hold';

@Component({
  selector: 'kit-press-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitPress],
  template: `
    <button kitButton attentionLevel="2" (kitPress)="held.set(held() + 1)" (click)="pressed.set(pressed() + 1)">
      Hold mig nede
    </button>
    <p>Holdt {{ held() }} gange, trykket {{ pressed() }} gange.</p>
  `,
})
export default class PressGallery {
  protected readonly held = signal(0);
  protected readonly pressed = signal(0);
}

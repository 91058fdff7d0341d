/*
 * Shows the slide button in two states, ready to slide and disabled, stacked in a column that is
 * at most 24rem wide.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitSlideButton } from './slide-button';

export const title = 'Slide button';

@Component({
  selector: 'kit-slide-button-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSlideButton],
  template: `
    <div class="kit-stack" style="max-width: 24rem">
      <kit-slide-button>Betal 1.248,50 kr.</kit-slide-button>
      <kit-slide-button disabled>Betal</kit-slide-button>
    </div>
  `,
})
export default class SlideButtonGallery {}

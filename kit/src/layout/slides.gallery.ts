/*
 * Shows two rows of slides: one whose number of visible slides depends on the window width, with
 * navigation, and one with the defaults. `index` is bound both ways, so swipes change it too.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitCard } from '../display';
import { KitSlides } from './slides';

export const title = 'Slides';

@Component({
  selector: 'kit-slides-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitSlides],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 32px;
    }
  `,
  template: `
    <kit-slides aria-label="Tilbud" [inView]="{ '0': 1.1, '768': 2.2 }" [(index)]="index" showNavigation>
      @for (offer of offers; track offer) {
        <kit-card hasPadding>
          <h3>{{ offer }}</h3>
          <p>Fast rente, afdrag hver måned.</p>
        </kit-card>
      }
    </kit-slides>
    <kit-slides aria-label="Ét ad gangen">
      @for (offer of offers; track offer) {
        <kit-card hasPadding>
          <h3>{{ offer }}</h3>
        </kit-card>
      }
    </kit-slides>
  `,
})
export default class SlidesGallery {
  /**
   * With five slides the buttons reach index 4 at 1.1 in view, but 3 at 2.2.
   */
  protected readonly index = signal(0);
  protected readonly offers = ['10 år', '15 år', '20 år', '25 år', '30 år'];
}

/*
 * Renders the pictures of all slides at once and hides those that aren't active, while the text
 * exists only for the active slide. A change of the index therefore switches an attribute on
 * images that are already in the page, and replaces the content of the text card. The card itself
 * stays, which its aria-live attribute needs so that screen readers announce the new text.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import type { TourSlide } from '../onboarding-slide-data';
import { toPictureSourceSet } from '../picture-source-set';

/** Shows the picture of the active slide, and its text below. */
@Component({
  selector: 'tmq-tour-slide',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-auto-rows: max-content; /* Safari would shrink them instead of scrolling */
      align-content: start;
      gap: var(--kit-space-s);
    }
    img {
      display: block;
      width: 100%;
      /* Leaves space for the text below the picture. */
      max-height: max(12rem, 100vh - 26rem);
      object-fit: cover;
      /* The pictures are transparent where the bank's colour must be visible. */
      background: var(--kit-primary);
      /* Draws the picture and its background as one layer. Otherwise the background is visible at the rounded edge. */
      filter: opacity(1);
    }
    img[hidden] {
      display: none;
    }
    /* This button only illustrates the text. It is as high as the line. */
    button.kit-button.icon-only.xs {
      width: 1.5rem;
      min-height: 1.5rem;
      vertical-align: bottom;
    }
    button.kit-button > kit-icon.kit-icon {
      width: 1rem;
      height: 1rem;
    }
  `,
  template: `
    <kit-card>
      @for (picture of pictures(); track picture.src) {
        <img alt="" [hidden]="$index !== activeIndex()" [srcset]="picture.srcset" [src]="picture.src" />
      }
    </kit-card>
    <kit-card hasPadding aria-live="polite">
      @if (slides()[activeIndex()]; as slide) {
        <h3 class="kit-bold">{{ slide.title | translate }}</h3>
        <p>
          {{ slide.description | translate }}
          @if (slide.inlineIcon; as icon) {
            <button kitButton iconOnly inert attentionLevel="2" size="xs"><kit-icon [name]="icon" /></button>
          }
          @if (slide.descriptionSuffix; as suffix) {
            {{ suffix | translate }}
          }
        </p>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourSlideComponent {
  /**
   * Title, description and suffix of a slide are translation keys, which the template translates.
   */
  readonly slides = input.required<readonly TourSlide[]>();
  /**
   * Counts from 0. If it is outside the list, no slide is found: the text card stays empty and
   * each picture is hidden.
   */
  readonly activeIndex = input.required<number>();
  /**
   * In the same order as the slides, because the template compares a picture's position with the
   * active index. It doesn't read that index, so moving through the tour builds no sources again.
   */
  protected readonly pictures = computed(() => this.slides().map(({ image }) => toPictureSourceSet(image)));
}

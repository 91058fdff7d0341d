/*
 * Shows one slide out of a list, chosen by the index that the parent passes in; it keeps no state
 * of its own. The pictures of the whole list stay in the page and the inactive ones are hidden,
 * whereas the text is rendered for the active slide alone. The text card is a polite live region,
 * so screen readers announce the new text after a change.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import type { TourSlide } from '../onboarding-slide-data';
import { toPictureSourceSet } from '../picture-source-set';

/** The active slide's picture, and below it what it is about. */
@Component({
  selector: 'tmq-tour-slide',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--kit-space-s);
      min-height: 0;
    }
    .pictures {
      flex: 1 1 0;
      min-height: 12rem;
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
      object-position: top;
      /* The drawings leave out what has the bank's colour. */
      background: var(--kit-primary);
    }
    img[hidden] {
      display: none;
    }
    h3 {
      margin-bottom: 4px;
    }
    /* A picture of a control within the text. */
    button {
      display: inline-grid;
      vertical-align: middle;
      pointer-events: none;
    }
  `,
  template: `
    <kit-card class="pictures">
      @for (picture of pictures(); track picture.src) {
        <img alt="" [hidden]="$index !== activeIndex()" [srcset]="picture.srcset" [src]="picture.src" />
      }
    </kit-card>
    <kit-card hasPadding aria-live="polite">
      @if (slides()[activeIndex()]; as slide) {
        <h3>{{ slide.title | translate }}</h3>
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
   * The template tracks the pictures by their source, so two slides should not use the same one.
   */
  readonly slides = input.required<readonly TourSlide[]>();
  /**
   * Zero-based. An index outside the list hides the pictures and leaves the text card empty.
   */
  readonly activeIndex = input.required<number>();
  /**
   * Depends on the slides but not on the index, so a change of slide only switches which picture
   * is hidden. map() keeps the order, which lets one index serve both pictures and texts.
   */
  protected readonly pictures = computed(() => this.slides().map(({ image }) => toPictureSourceSet(image)));
}

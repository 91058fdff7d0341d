/*
 * Puts the pictures of a slide sequence on top of each other in one grid cell and makes one of
 * them visible. The list is mapped to picture sources, and the template compares each position
 * with the active index to decide which picture gets its height and visibility. The parent owns
 * the index, and nothing here changes it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { SlidePicture } from '../onboarding-slide-data';
import { toPictureSourceSet } from '../picture-source-set';

/** All pictures are in the same place. So the next one is already loaded, and the layout doesn't move. */
@Component({
  selector: 'tmq-onboarding-splash-slide-image, tmq-new-user-onboarding-web-splash-slide-image',
  styles: `
    :host {
      display: grid;
      overflow: clip;
    }
    div {
      grid-area: 1 / 1;
      height: 85vh;
      margin-inline-end: 48px;
    }
    /* The pictures are transparent where the bank's colour must be visible. */
    img {
      display: block;
      max-width: 100%;
      height: 0;
      visibility: hidden;
      background: var(--kit-primary);
      /* Draws the picture and its background as one layer. Otherwise the background is visible at the rounded edge. */
      clip-path: inset(1px round var(--kit-radius-surface));
      filter: opacity(1);
    }
    img.is-active {
      height: auto;
      max-height: 100%;
      visibility: visible;
    }
    @media (max-width: 2559px) {
      [class*='crop-'] {
        margin-inline-end: 0;
      }
      .crop-10 {
        width: 111%;
      }
      .crop-20 {
        width: 125%;
      }
      .crop-30 {
        width: 143%;
      }
      .crop-40 {
        width: 167%;
      }
      .crop-50 {
        width: 200%;
      }
    }
  `,
  template: `
    @for (picture of pictures(); track picture.src) {
      <div [class]="picture.cropClass">
        <img alt="" [class.is-active]="$index === activeImageIndex()" [srcset]="picture.srcset" [src]="picture.src" />
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SplashSlideImageComponent {
  readonly images = input<readonly SlidePicture[]>([]);
  /**
   * An undefined index counts as 0, so the first picture is shown until the parent has a position.
   * An index beyond the list matches no picture, and then none is visible.
   */
  readonly activeImageIndex = input(0, { transform: (index: number | undefined) => index ?? 0 });
  /**
   * Depends on the list alone, so a new active index only switches a class and doesn't build the
   * sources again.
   */
  protected readonly pictures = computed(() => this.images().map(toPictureSourceSet));
}

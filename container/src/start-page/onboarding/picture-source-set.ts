/*
 * Turns a slide's picture into the values that an image element needs.
 */
import type { SlidePicture } from './onboarding-slide-data';

interface PictureSourceSet {
  readonly cropClass: string;
  readonly srcset: string;
  /** The widest file, for browsers that don't support `srcset`. */
  readonly src: string;
}

export function toPictureSourceSet({ sources, crop }: SlidePicture): PictureSourceSet {
  // If widths are equal, the later file wins. An empty list throws, since `reduce` has no initial
  // value.
  const widest = sources.reduce((best, each) => (each.maxWidth >= best.maxWidth ? each : best));
  return {
    cropClass: crop ? `crop-${crop}` : '',
    srcset: sources.map(({ src, maxWidth }) => `${src} ${maxWidth}w`).join(', '),
    src: widest.src,
  };
}

/** What the menu beside the pictures shows of a slide; all texts are translation keys. */
export interface SlideMenuItem {
  readonly title: string;
  readonly description: string;
  readonly icon: string;
  /** The icon is one of the onboarding's own, not one of the kit's. */
  readonly customIcon?: boolean;
}

export interface SlidePicture {
  readonly sources: readonly {
    readonly src: string;
    /** Width of the file in px. */
    readonly maxWidth: number;
  }[];
  /** Percentage of the width that is cut off at the right edge. */
  readonly crop?: 10 | 20 | 30 | 40 | 50;
}

export interface SplashSlide extends SlideMenuItem {
  readonly image: SlidePicture;
}

export interface TourSlide extends SplashSlide {
  /** Shows a control of the app within the text; the suffix tells about it. */
  readonly inlineIcon?: string;
  readonly descriptionSuffix?: string;
}

export interface OnboardingSlideData {
  readonly splashSlides: readonly SplashSlide[];
  readonly newUserSplashSlides: readonly SplashSlide[];
  /** The slides of bank 51. */
  readonly newUserSplashSlidesQZ: readonly SplashSlide[];
  readonly tourGuideSlides: readonly TourSlide[];
  readonly newUserTourGuideSlidesApp: readonly TourSlide[];
  readonly newUserTourGuideSlidesWebMobile: readonly TourSlide[];
  readonly newUserTourGuideSlidesWeb: readonly TourSlide[];
  /** How long the progress of a slide takes to fill, and in how many steps. */
  readonly slideChangeIntervalMs: number;
  readonly progressUpdatesPerSlide: number;
  readonly initialSlideIndex: number;
}

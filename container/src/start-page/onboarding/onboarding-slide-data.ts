/** A slide's row in the menu beside the pictures. All texts are translation keys. */
export interface SlideMenuItem {
  readonly title: string;
  readonly description: string;
  readonly icon: string;
  /** True if the icon belongs to the onboarding, and not to the kit. */
  readonly customIcon?: boolean;
}

export interface SlidePicture {
  readonly sources: readonly {
    readonly src: string;
    /** The width of the file in pixels. */
    readonly maxWidth: number;
  }[];
  /** How many percent of the width are cut off at the right edge. */
  readonly crop?: 10 | 20 | 30 | 40 | 50;
}

export interface SplashSlide extends SlideMenuItem {
  readonly image: SlidePicture;
}

export interface TourSlide extends SplashSlide {
  /** An icon of the app that is shown within the text. `descriptionSuffix` is the text after it. */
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
  /** How long a slide is shown, and in how many steps its progress is drawn. */
  readonly slideChangeIntervalMs: number;
  readonly progressUpdatesPerSlide: number;
  readonly initialSlideIndex: number;
}

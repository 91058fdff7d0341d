/*
 * Holds the texts, icons and pictures of the splash and tour slides and provides them through
 * `ONBOARDING_SLIDE_DATA`. The splash slides are written out one by one, while the tours are
 * derived from `areas`: `tour` turns each area into a slide for one kind of device, and
 * `newUserTour` adds where to find it. All this is computed once, when the module loads, and the
 * token hands out that same object. The order of `areas` matters, as it decides both the order of
 * the slides and the number in a picture's file name.
 */
import { InjectionToken } from '@angular/core';
import type { OnboardingSlideData, SlidePicture, TourSlide } from './onboarding-slide-data';

/**
 * Gives a picture with a single file. Without `crop`, nothing is cut off.
 */
const picture = (name: string, maxWidth: number, crop?: SlidePicture['crop']): SlidePicture => ({
  sources: [{ src: `assets/images/onboarding/${name}.svg`, maxWidth }],
  crop,
});

const intro = (number: string) => picture(`new-user-onboarding-intro/${number}`, 1600, 20);
const overview = {
  title: 'new-user-onboarding-splash.overview.title',
  description: 'new-user-onboarding-splash.overview.description',
  icon: 'home',
  image: intro('01'),
};
const transfer = {
  title: 'new-user-onboarding-splash.transfer.title',
  description: 'new-user-onboarding-splash.transfer.description',
  icon: 'swap',
  image: intro('02'),
};
const advisor = {
  title: 'new-user-onboarding-splash.advisor.title',
  description: 'new-user-onboarding-splash.advisor.description',
  icon: 'chat',
  image: intro('03'),
};
/**
 * `customIcon` is needed because the kit doesn't have this icon. `addOnboardingIcons` registers it
 * under the same name.
 */
const devices = {
  title: 'new-user-onboarding-splash.devices.title',
  description: 'new-user-onboarding-splash.devices.description',
  icon: 'mobile-desktop',
  image: intro('04'),
  customIcon: true,
};
/**
 * Uses the file that `tour('web')` assigns to the sixth area, investment, but with 20 percent cut
 * off. If the areas are reordered, this name has to follow.
 */
const investment = {
  title: 'new-user-onboarding-splash.investment.title',
  description: 'new-user-onboarding-splash.investment.description',
  icon: 'investment',
  image: picture('new-user-onboarding-tour/web/06', 1600, 20),
};

/**
 * A part of the bank that the tour explains. `placeIcon` is set where the icon within the text
 * differs from the slide's own `icon`.
 */
interface Area {
  readonly icon: string;
  readonly title: string;
  readonly description: string;
  readonly place: string;
  readonly placeIcon?: string;
  readonly tab?: { readonly icon: string; readonly place: string };
}

/** `tab` is for the phone's app, where some areas have their own tab. */
const areas: readonly Area[] = [
  {
    icon: 'home',
    title: 'onboarding-tour.overview.title',
    description: 'onboarding-tour.overview.description',
    place: 'onboarding-tour.overview.place',
    tab: { icon: 'logo', place: 'onboarding-tour.overview.tab' },
  },
  {
    icon: 'accounts-outline',
    title: 'onboarding-tour.accounts.title',
    description: 'onboarding-tour.accounts.description',
    place: 'onboarding-tour.accounts.place',
    placeIcon: 'more',
  },
  {
    icon: 'swap',
    title: 'onboarding-tour.transfer.title',
    description: 'onboarding-tour.transfer.description',
    place: 'onboarding-tour.transfer.place',
    tab: { icon: 'swap', place: 'onboarding-tour.transfer.tab' },
  },
  {
    icon: 'payment-card',
    title: 'onboarding-tour.cards.title',
    description: 'onboarding-tour.cards.description',
    place: 'onboarding-tour.cards.place',
  },
  {
    icon: 'calendar',
    title: 'onboarding-tour.recurring.title',
    description: 'onboarding-tour.recurring.description',
    place: 'onboarding-tour.recurring.place',
  },
  {
    icon: 'investment',
    title: 'onboarding-tour.investment.title',
    description: 'onboarding-tour.investment.description',
    place: 'onboarding-tour.investment.place',
  },
  {
    icon: 'chat',
    title: 'onboarding-tour.advisor.title',
    description: 'onboarding-tour.advisor.description',
    place: 'onboarding-tour.advisor.place',
  },
  {
    icon: 'cog',
    title: 'onboarding-tour.settings.title',
    description: 'onboarding-tour.settings.description',
    place: 'onboarding-tour.settings.place',
  },
];

/** Returns one slide for each area, with a picture for the customer's kind of device. */
const tour = (device: 'app' | 'web-mobile' | 'web'): readonly TourSlide[] =>
  areas.map(({ title, description, icon }, index) => ({
    title,
    description,
    icon,
    image: picture(`new-user-onboarding-tour/${device}/0${index + 1}`, 1600),
  }));

/** The slides for new customers also say where to find each area. */
const newUserTour = (device: 'app' | 'web-mobile' | 'web'): readonly TourSlide[] =>
  tour(device).map((slide, index) => {
    // `tour` keeps the order and length of `areas`, so the same index finds the slide's area.
    // Without a `placeIcon`, the area's own icon is used.
    const { icon, place, placeIcon = icon, tab } = areas[index]!;
    // For the first area, `app` gives the icon "logo" and the tab's text, the other devices "home"
    // and `place`. The accounts have no tab, so even `app` falls back to "more" and `place`.
    const shown = (device === 'app' && tab) || { icon: placeIcon, place };
    return { ...slide, inlineIcon: shown.icon, descriptionSuffix: shown.place };
  });

/**
 * With 8000 ms in 40 steps, the progress of a splash slide is drawn anew each 200 ms.
 */
const slides: OnboardingSlideData = {
  splashSlides: [
    {
      title: 'onboarding.splash.overview.title',
      description: 'onboarding.splash.overview.description',
      icon: 'home',
      image: intro('01'),
    },
    {
      title: 'onboarding.splash.transfer.title',
      description: 'onboarding.splash.transfer.description',
      icon: 'swap',
      image: intro('02'),
    },
    {
      title: 'onboarding.splash.advisor.title',
      description: 'onboarding.splash.advisor.description',
      icon: 'chat',
      image: intro('03'),
    },
  ],
  newUserSplashSlides: [overview, transfer, advisor, devices],
  newUserSplashSlidesQZ: [overview, transfer, investment, devices],
  tourGuideSlides: tour('web'),
  newUserTourGuideSlidesApp: newUserTour('app'),
  newUserTourGuideSlidesWebMobile: newUserTour('web-mobile'),
  newUserTourGuideSlidesWeb: newUserTour('web'),
  slideChangeIntervalMs: 8000,
  progressUpdatesPerSlide: 40,
  initialSlideIndex: 0,
};

export const ONBOARDING_SLIDE_DATA = new InjectionToken<OnboardingSlideData>('onboarding slides', {
  providedIn: 'root',
  factory: () => slides,
});

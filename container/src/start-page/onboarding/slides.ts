import { InjectionToken } from '@angular/core';
import type { OnboardingSlideData, SlidePicture, SplashSlide, TourSlide } from './onboarding-slide-data';

const picture = (name: string, maxWidth: number, crop?: SlidePicture['crop']): SlidePicture => ({
  sources: [{ src: `assets/images/onboarding/${name}.svg`, maxWidth }],
  crop,
});
const slide = (texts: string, icon: string, image: SlidePicture): SplashSlide => ({
  title: `${texts}.title`,
  description: `${texts}.description`,
  icon,
  image,
});

const intro = (number: string) => picture(`new-user-onboarding-intro/${number}`, 1600, 20);
const overview = slide('new-user-onboarding-splash.overview', 'home', intro('01'));
const transfer = slide('new-user-onboarding-splash.transfer', 'swap', intro('02'));
const advisor = slide('new-user-onboarding-splash.advisor', 'chat', intro('03'));
const devices = { ...slide('new-user-onboarding-splash.devices', 'mobile-desktop', intro('04')), customIcon: true };
const investment = slide(
  'new-user-onboarding-splash.investment',
  'investment',
  picture('new-user-onboarding-tour/web/06', 1600, 20),
);

const areas = [
  ['overview', 'home'],
  ['accounts', 'accounts-outline'],
  ['transfer', 'swap'],
  ['cards', 'payment-card'],
  ['recurring', 'calendar'],
  ['investment', 'investment'],
  ['advisor', 'chat'],
  ['settings', 'cog'],
] as const;

/** One slide for each area, drawn as it looks on the customer's device. */
const tour = (device: 'app' | 'web-mobile' | 'web'): readonly TourSlide[] =>
  areas.map(([area, icon], index) =>
    slide(`onboarding-tour.${area}`, icon, picture(`new-user-onboarding-tour/${device}/0${index + 1}`, 1600)),
  );

/** The areas that have a tab of their own in the phone's app, with its icon. */
const tabs: Readonly<Record<string, string>> = { overview: 'logo', transfer: 'swap' };

/** New customers also learn where they find it. */
const newUserTour = (device: 'app' | 'web-mobile' | 'web'): readonly TourSlide[] =>
  tour(device).map((each, index) => {
    const [area, icon] = areas[index]!;
    const tabIcon = device === 'app' ? tabs[area] : undefined;
    return {
      ...each,
      inlineIcon: tabIcon ?? (area === 'accounts' ? 'more' : icon),
      descriptionSuffix: `onboarding-tour.${area}.${tabIcon ? 'tab' : 'place'}`,
    };
  });

const slides: OnboardingSlideData = {
  splashSlides: [
    slide('onboarding.splash.overview', 'home', intro('01')),
    slide('onboarding.splash.transfer', 'swap', intro('02')),
    slide('onboarding.splash.advisor', 'chat', intro('03')),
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

/*
 * Sets up what a splash page binds to: signals for the active slide, its progress and the pause,
 * and the actions that change them. Selections go through `show` to the controller, whose streams
 * feed the signals, and telemetry is sent when the customer enters, picks a slide or leaves by
 * dismissing. `createSplash` must be called in an injection context, such as a field initializer.
 */
import { inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { mediaQuery } from '@tx-q7700/kit';
import { ENVIRONMENT, type NavigationType } from '../../../core/contract';
import type { SplashSlide } from '../onboarding-slide-data';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { reportOnboardingSeen } from '../report-onboarding-seen';
import { ONBOARDING_SLIDE_DATA } from '../slides';
import { OnboardingSlideController } from './onboarding-slide-controller.service';

interface SplashEvents {
  readonly enter: OnboardingTelemetryEvent;
  readonly change: OnboardingTelemetryEvent;
  readonly dismiss: OnboardingTelemetryEvent;
}

/** What the first pages of existing and of new customers on the web have in common. */
export function createSplash(type: NavigationType, slides: readonly SplashSlide[], events: SplashEvents) {
  const controller = inject(OnboardingSlideController);
  const router = inject(Router);
  const telemetry = inject(TelemetryService);
  const { initialSlideIndex, slideChangeIntervalMs, progressUpdatesPerSlide } = inject(ONBOARDING_SLIDE_DATA);

  reportOnboardingSeen(type);
  // Must come before the two `toSignal` calls: it replaces the controller's streams, and a signal
  // made earlier would stay with the old ones.
  controller.initialize(slides.length, slideChangeIntervalMs, progressUpdatesPerSlide);
  const activeIndex = toSignal(controller.activeSlideIndex$, { initialValue: initialSlideIndex });
  const isPaused = signal(false);
  // Selecting a slide starts the controller, so a paused page has to stop it again. The slide then
  // stays at 0% progress.
  const show = (index: number) => {
    controller.changeSlideIndex(index);
    if (isPaused()) controller.stop();
  };
  return {
    slides,
    activeIndex,
    isPaused: isPaused.asReadonly(),
    images: slides.map(({ image }) => image),
    bankName: inject(ENVIRONMENT).bank.name,
    /** Smaller windows have only space for the texts. */
    hasPictures: mediaQuery('(min-width: 992px)'),
    progress: toSignal(controller.slideProgressionPercentage$, { initialValue: 0 }),

    enter(): void {
      telemetry.trackUserAction({ type: events.enter });
      show(initialSlideIndex);
    },
    leave: () => controller.stop(),
    // Selects the current slide again in both directions, so its progress returns to 0% on pausing
    // and starts from there on resuming.
    togglePause(): void {
      isPaused.update((was) => !was);
      show(activeIndex());
    },
    pick(index: number): void {
      telemetry.trackUserAction({ type: events.change, index });
      show(index);
    },
    dismiss(): void {
      telemetry.trackUserAction({ type: events.dismiss });
      // Replaces this page in the history, so that "back" doesn't open it again.
      void router.navigateByUrl('/tmq/for-you', { replaceUrl: true });
    },
  };
}

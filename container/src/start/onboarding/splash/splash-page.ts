/*
 * Drives a page of slides that change by themselves, and sends telemetry for what the customer
 * does there. The constructor reports the onboarding as seen and sets up the slide controller;
 * enter() then selects the first slide, pick() jumps to another and leave() stops the controller.
 * The controller holds the position, and the page reads it back through the signals activeIndex
 * and progress. A subclass supplies slides, navigation type and events.
 */
import { Directive, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { mediaQuery } from '@tx-q7700/kit';
import { ENVIRONMENT, type NavigationType } from '../../../core/contract';
import { ONBOARDING_SLIDE_DATA, type SlidePicture, type SplashSlide } from '../onboarding-slide-data';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { reportOnboardingSeen } from '../report-onboarding-seen';
import { OnboardingSlideController } from './onboarding-slide-controller.service';

/**
 * Sent by enter(), pick() and dismiss() in this order; leave() sends nothing.
 */
interface SplashEvents {
  readonly enter: OnboardingTelemetryEvent;
  readonly change: OnboardingTelemetryEvent;
  readonly dismiss: OnboardingTelemetryEvent;
}

/** What the first pages of existing and of new customers on the web have in common. */
@Directive()
export abstract class SplashPage {
  private readonly controller = inject(OnboardingSlideController);
  private readonly router = inject(Router);
  private readonly slideData = inject(ONBOARDING_SLIDE_DATA);
  private readonly telemetry = inject(TelemetryService);

  protected readonly bankName = inject(ENVIRONMENT).bank.name;
  /** Else there is only room for the texts. */
  protected readonly hasPictures = mediaQuery('(min-width: 992px)');
  protected readonly images: readonly SlidePicture[];
  /**
   * Undefined until the controller emits, because toSignal gets no initial value; the same holds
   * for progress.
   */
  protected readonly activeIndex: Signal<number | undefined>;
  protected readonly progress: Signal<number | undefined>;

  constructor(
    protected readonly slides: readonly SplashSlide[],
    type: NavigationType,
    private readonly events: SplashEvents,
  ) {
    reportOnboardingSeen(type);
    this.images = slides.map(({ image }) => image);
    const { slideChangeIntervalMs, progressUpdatesPerSlide } = this.slideData;
    // Comes before the two toSignal calls, which subscribe at once, so the controller knows the
    // number of slides and its timing by then.
    this.controller.initialize(slides.length, slideChangeIntervalMs, progressUpdatesPerSlide);
    this.activeIndex = toSignal(this.controller.activeSlideIndex$);
    this.progress = toSignal(this.controller.slideProgressionPercentage$);
  }

  protected enter(): void {
    this.telemetry.trackUserAction({ type: this.events.enter });
    this.controller.changeSlideIndex(this.slideData.initialSlideIndex);
  }

  protected leave(): void {
    this.controller.stop();
  }

  protected pick(index: number): void {
    // The event carries the zero-based index of the slide that was picked, which isn't checked
    // against the number of slides.
    this.telemetry.trackUserAction({ type: this.events.change, index });
    this.controller.changeSlideIndex(index);
  }

  protected dismiss(): void {
    this.telemetry.trackUserAction({ type: this.events.dismiss });
    // It comes once: the way back leads past it.
    void this.router.navigateByUrl('/tmq/for-you', { replaceUrl: true });
  }
}

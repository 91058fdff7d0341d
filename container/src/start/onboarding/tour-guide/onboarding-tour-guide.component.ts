/*
 * Puts the tour together from a header, a menu where there is room for it, the slide and a footer.
 * They share one state, the activeSlideIndex of TourGuide: it goes down to them as an input, and
 * the menu and the footer send a new index back up to showSlide(). The header gets the index plus
 * one, so the first slide, index 0, counts as 1. The footer's dismiss event closes the modal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ONBOARDING_SLIDE_DATA } from '../onboarding-slide-data';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { TourGuide } from './tour-guide';
import { TourGuideFooterComponent } from './tour-guide-footer.component';
import { TourGuideHeaderComponent } from './tour-guide-header.component';
import { TourGuideMenuComponent } from './tour-guide-menu.component';
import { TourSlideComponent } from './tour-slide.component';

/** The tour for existing customers; opened as a large modal with the class "onboarding-modal". */
@Component({
  selector: 'tmq-onboarding-tour-guide',
  imports: [
    TourGuideFooterComponent,
    TourGuideHeaderComponent,
    TourGuideMenuComponent,
    TourSlideComponent,
    TranslatePipe,
  ],
  styleUrl: './tour-guide.css',
  template: `
    <tmq-onboarding-tour-guide-header
      [title]="'onboarding.tour-guide.title' | translate"
      [totalItems]="slides.length"
      [currentItem]="activeSlideIndex() + 1"
    />
    @if (hasMenu()) {
      <tmq-onboarding-tour-guide-menu
        #menu
        [menuItems]="slides"
        [activeSlideIndex]="activeSlideIndex()"
        (activeSlideIndexChange)="showSlide($event)"
      />
    }
    <tmq-tour-slide [slides]="slides" [activeIndex]="activeSlideIndex()" />
    <tmq-onboarding-tour-guide-footer
      texts="onboarding.tour-guide"
      [lastSlideIndex]="slides.length - 1"
      [activeSlideIndex]="activeSlideIndex()"
      (activeSlideIndexChange)="showSlide($event)"
      (dismiss)="dismiss()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingTourGuideComponent extends TourGuide {
  /**
   * inject() may stand in the arguments of super() because Angular runs the constructor in an
   * injection context. The name #menu in the template is part of the contract with TourGuide,
   * which looks the element up by it to scroll the menu.
   */
  constructor() {
    super(inject(ONBOARDING_SLIDE_DATA).tourGuideSlides, {
      open: OnboardingTelemetryEvent.ONBOARDING_TOUR_GUIDE_OPEN,
      change: OnboardingTelemetryEvent.ONBOARDING_TOUR_GUIDE_CHANGE_SLIDE_INDEX,
      dismiss: OnboardingTelemetryEvent.ONBOARDING_TOUR_GUIDE_DISMISS,
    });
  }
}

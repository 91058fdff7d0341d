/*
 * Connects the header, menu, slide and footer to one tour object that holds the active index. A
 * choice in the menu or a step in the footer goes to show(), and the changed signal then flows
 * back into the four parts. The index counts from 0, but the header counts from 1: on the second
 * of five slides the index is 1, the header gets 2 of 5, and the footer gets 4 as its last index.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { ONBOARDING_SLIDE_DATA } from '../slides';
import { createTour } from './create-tour';
import { TourGuideFooterComponent } from './tour-guide-footer.component';
import { TourGuideHeaderComponent } from './tour-guide-header.component';
import { TourGuideMenuComponent } from './tour-guide-menu.component';
import { TourSlideComponent } from './tour-slide.component';

/** The tour for existing customers. Open it as a large modal with the class "onboarding-modal". */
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
      [totalItems]="tour.slides.length"
      [currentItem]="tour.activeIndex() + 1"
    />
    @if (tour.hasMenu()) {
      <tmq-onboarding-tour-guide-menu
        [menuItems]="tour.slides"
        [activeSlideIndex]="tour.activeIndex()"
        (activeSlideIndexChange)="tour.show($event)"
      />
    }
    <tmq-tour-slide [slides]="tour.slides" [activeIndex]="tour.activeIndex()" />
    <tmq-onboarding-tour-guide-footer
      nextText="onboarding.tour-guide.next-button"
      dismissText="onboarding.tour-guide.dismiss-button"
      [lastSlideIndex]="tour.slides.length - 1"
      [activeSlideIndex]="tour.activeIndex()"
      (activeSlideIndexChange)="tour.show($event)"
      (dismiss)="tour.dismiss()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingTourGuideComponent {
  /**
   * One list serves each device type here, unlike in the tour for new customers. The call needs
   * the injection context of a field initialiser, and it sends the open event as soon as the
   * component is created.
   */
  protected readonly tour = createTour(inject(ONBOARDING_SLIDE_DATA).tourGuideSlides, {
    open: OnboardingTelemetryEvent.ONBOARDING_TOUR_GUIDE_OPEN,
    change: OnboardingTelemetryEvent.ONBOARDING_TOUR_GUIDE_CHANGE_SLIDE_INDEX,
    dismiss: OnboardingTelemetryEvent.ONBOARDING_TOUR_GUIDE_DISMISS,
  });
}

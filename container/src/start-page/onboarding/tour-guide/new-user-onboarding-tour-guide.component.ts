/*
 * Connects the header, menu, slide and footer of this tour to one shared tour object. They read
 * its active index, and the menu and the footer report a wanted index back to show(), which sets
 * the signal and so updates them together. The footer's dismiss event goes to dismiss(), which
 * waits for the modal to close before it sends the telemetry event.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ViewportSizeService } from '../../../core';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { ONBOARDING_SLIDE_DATA } from '../slides';
import { createTour } from './create-tour';
import { TourGuideFooterComponent } from './tour-guide-footer.component';
import { TourGuideHeaderComponent } from './tour-guide-header.component';
import { TourGuideMenuComponent } from './tour-guide-menu.component';
import { TourSlideComponent } from './tour-slide.component';

/** The tour for new customers. Open it as a large modal with the class "onboarding-modal". */
@Component({
  selector: 'tmq-new-user-onboarding-tour-guide',
  imports: [
    TourGuideFooterComponent,
    TourGuideHeaderComponent,
    TourGuideMenuComponent,
    TourSlideComponent,
    TranslatePipe,
  ],
  styleUrl: './tour-guide.css',
  template: `
    <tmq-new-user-onboarding-tour-guide-header
      [title]="(isNative ? 'new-user-onboarding-tour.app.title' : 'new-user-onboarding-tour.web.title') | translate"
      [totalItems]="tour.slides.length"
      [currentItem]="tour.activeIndex() + 1"
    />
    @if (tour.hasMenu()) {
      <tmq-new-user-onboarding-tour-guide-menu
        [menuItems]="tour.slides"
        [activeSlideIndex]="tour.activeIndex()"
        (activeSlideIndexChange)="tour.show($event)"
      />
    }
    <tmq-tour-slide [slides]="tour.slides" [activeIndex]="tour.activeIndex()" />
    <tmq-new-user-onboarding-tour-guide-footer
      nextText="new-user-onboarding-tour.next-button"
      dismissText="new-user-onboarding-tour.dismiss-button"
      [lastSlideIndex]="tour.slides.length - 1"
      [activeSlideIndex]="tour.activeIndex()"
      (activeSlideIndexChange)="tour.show($event)"
      (dismiss)="tour.dismiss()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewUserOnboardingTourGuideComponent {
  /**
   * Read once as a plain value, so the title key stays the same while the tour is open.
   */
  protected readonly isNative = inject(ViewportSizeService).isNative();
  /**
   * Must stay a field initialiser or move to the constructor, because slidesForDevice() and
   * createTour() call inject(). createTour() also sends the open event immediately, so creating
   * this component counts as opening the tour.
   */
  protected readonly tour = createTour(slidesForDevice(), {
    open: OnboardingTelemetryEvent.NEW_USER_ONBOARDING_TOUR_GUIDE_OPEN,
    change: OnboardingTelemetryEvent.NEW_USER_ONBOARDING_TOUR_GUIDE_CHANGE_SLIDE_INDEX,
    dismiss: OnboardingTelemetryEvent.NEW_USER_ONBOARDING_TOUR_GUIDE_DISMISS,
  });
}

/** Reads the device only once, so that the slides stay the same if the window is resized during the tour. */
function slidesForDevice() {
  const slides = inject(ONBOARDING_SLIDE_DATA);
  // With requireSync, toSignal() throws unless the device type is emitted during the subscription,
  // so the observable must already have a value.
  switch (toSignal(inject(ViewportSizeService).getDeviceType(), { requireSync: true })()) {
    case 'mobileNative':
      return slides.newUserTourGuideSlidesApp;
    case 'mobileBrowser':
      return slides.newUserTourGuideSlidesWebMobile;
    default:
      // Receives any device type that has no case of its own above.
      return slides.newUserTourGuideSlidesWeb;
  }
}

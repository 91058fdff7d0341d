import { inject, signal } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { DESKTOP, mediaQuery, ModalRef } from '@tx-q7700/kit';
import type { TourSlide } from '../onboarding-slide-data';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';

interface TourEvents {
  readonly open: OnboardingTelemetryEvent;
  readonly change: OnboardingTelemetryEvent;
  readonly dismiss: OnboardingTelemetryEvent;
}

/** What the tours of existing and new customers have in common. A tour is a modal that shows the areas of the app. */
export function createTour(slides: readonly TourSlide[], events: TourEvents) {
  const modal = inject<ModalRef<{ closeClicked: boolean }>>(ModalRef);
  const telemetry = inject(TelemetryService);
  const activeIndex = signal(0);

  telemetry.trackUserAction({ type: events.open });
  return {
    slides,
    activeIndex: activeIndex.asReadonly(),
    /** On a phone there is no menu, and the header shows the progress instead. */
    hasMenu: mediaQuery(DESKTOP),

    show(index: number): void {
      activeIndex.set(index);
      telemetry.trackUserAction({ type: events.change, index });
    },
    async dismiss(): Promise<void> {
      await modal.close({ closeClicked: true });
      telemetry.trackUserAction({ type: events.dismiss });
    },
  };
}

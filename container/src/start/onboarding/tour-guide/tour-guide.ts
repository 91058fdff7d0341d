import { Directive, ElementRef, inject, signal, viewChild } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { DESKTOP, mediaQuery, ModalRef } from '@tx-q7700/kit';
import type { TourSlide } from '../onboarding-slide-data';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';

interface TourEvents {
  readonly open: OnboardingTelemetryEvent;
  readonly change: OnboardingTelemetryEvent;
  readonly dismiss: OnboardingTelemetryEvent;
}

/** At these the menu shows its beginning and its end, not only the active slide. */
const MENU_TOP = 0;
const MENU_BOTTOM = 6;

/** A modal that walks through the areas of the app; what the tours of existing and of new customers have in common. */
@Directive()
export abstract class TourGuide {
  private readonly modal = inject<ModalRef<{ closeClicked: boolean }>>(ModalRef);
  private readonly telemetry = inject(TelemetryService);
  private readonly menu = viewChild<unknown, ElementRef<HTMLElement>>('menu', { read: ElementRef });

  /** On a phone the header tells in place of the menu how far the tour has come. */
  protected readonly hasMenu = mediaQuery(DESKTOP);
  protected readonly activeSlideIndex = signal(0);

  constructor(
    protected readonly slides: readonly TourSlide[],
    private readonly events: TourEvents,
  ) {
    this.telemetry.trackUserAction({ type: events.open });
  }

  protected showSlide(index: number): void {
    if (index === MENU_TOP) this.scrollMenu(() => 0);
    if (index === MENU_BOTTOM) this.scrollMenu((menu) => menu.scrollHeight);
    this.activeSlideIndex.set(index);
    this.telemetry.trackUserAction({ type: this.events.change, index });
  }

  protected async dismiss(): Promise<void> {
    await this.modal.close({ closeClicked: true });
    this.telemetry.trackUserAction({ type: this.events.dismiss });
  }

  private scrollMenu(topOf: (menu: HTMLElement) => number): void {
    setTimeout(() => {
      const menu = this.menu()?.nativeElement;
      menu?.scrollTo({ top: topOf(menu), behavior: 'smooth' });
    });
  }
}

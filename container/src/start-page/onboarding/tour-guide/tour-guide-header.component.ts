/*
 * Shows the title of a tour and, on screens narrower than 768px, a circle with the progress
 * through the slides.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitProgressCircle, KitTitle } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-onboarding-tour-guide-header, tmq-new-user-onboarding-tour-guide-header',
  imports: [KitProgressCircle, KitTitle],
  styles: `
    :host {
      display: contents;
    }
    kit-progress-circle {
      display: grid;
      margin-inline: auto;
    }
    @media (min-width: 768px) {
      kit-progress-circle {
        display: none;
      }
    }
  `,
  template: `
    <kit-title>{{ title() }}</kit-title>
    <kit-progress-circle size="sm" [value]="progressPercentage()"
      >{{ currentItem() }}/{{ totalItems() }}</kit-progress-circle
    >
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourGuideHeaderComponent {
  readonly title = input.required<string>();
  /**
   * Must be above 0, because the percentage is divided by it. The default of 1 keeps the division
   * valid.
   */
  readonly totalItems = input(1);
  /** Counts from 1. */
  readonly currentItem = input(0);
  /**
   * Slide 3 of 4 gives 100 / 4 * 3 = 75, so the circle is full on the last slide.
   */
  protected readonly progressPercentage = computed(() => (100 / this.totalItems()) * this.currentItem());
}

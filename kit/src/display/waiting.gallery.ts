/*
 * Shows progress circles, spinners, skeleton texts and loading overlays. The overlays differ in
 * backdrop and hidden content but share the signal `isLoading`, so they are covered and uncovered
 * together. The button below them toggles the signal, and the last row in each overlay starts a
 * load of one second.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular';
import { KitButton } from './button';
import { KitCard } from './card';
import { KitItem } from './item';
import { KitLoadingOverlay } from './loading-overlay';
import { KitProgressCircle } from './progress-circle';
import { KitSpinner } from './spinner';

export const title = 'Progress, spinner, loading overlay';

/**
 * The margin rule reaches the spinners written in this template, but not those inside the
 * overlays, because Angular limits styles to their own template.
 */
@Component({
  selector: 'kit-waiting-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSkeletonText, KitButton, KitCard, KitItem, KitLoadingOverlay, KitProgressCircle, KitSpinner],
  styles: `
    .kit-spinner {
      margin: 0;
    }
    section {
      display: grid;
      gap: 20px;
    }
  `,
  template: `
    <div class="kit-columns">
      <section class="kit-card padding">
        <div class="kit-line">
          <kit-progress-circle size="xs" value="10" />
          <kit-progress-circle size="sm" value="35" themeColor="primary">35</kit-progress-circle>
          <kit-progress-circle value="70.5">70 %</kit-progress-circle>
          <kit-progress-circle size="lg" value="92" themeColor="primary">92 %</kit-progress-circle>
          <kit-progress-circle value="0">0 %</kit-progress-circle>
        </div>
        <div class="kit-line">
          @for (size of sizes; track size) {
            <kit-spinner [size]="size" />
          }
        </div>
        <ion-skeleton-text animated style="width: 70%" />
        <ion-skeleton-text animated style="width: 45%" />
      </section>
      @for (look of looks; track look.text) {
        <kit-card>
          <kit-loading-overlay
            [isLoading]="isLoading()"
            [showBackdrop]="look.showBackdrop"
            [hideContent]="look.hideContent"
          >
            <kit-item selectable>
              <h3>{{ look.text }}</h3>
              <p>Indholdet beholder sin plads</p>
            </kit-item>
            <kit-item selectable (click)="load()"><h3>Hent igen</h3></kit-item>
          </kit-loading-overlay>
        </kit-card>
      }
      <button kitButton attentionLevel="3" (click)="isLoading.set(!isLoading())">Skift</button>
    </div>
  `,
})
export default class WaitingGallery {
  /**
   * True at first, so the rows are inert until the button outside the overlays is pressed.
   */
  protected readonly isLoading = signal(true);
  /**
   * Without `as const` these would be plain strings, which the spinner's `size` input does not
   * accept.
   */
  protected readonly sizes = ['xs', 'sm', 'md', 'lg', 'xl'] as const;
  /**
   * `text` is also the key of the loop, so it must differ in each entry.
   */
  protected readonly looks = [
    { text: 'Med slør', showBackdrop: true, hideContent: false },
    { text: 'Uden slør', showBackdrop: false, hideContent: false },
    { text: 'Skjult', showBackdrop: false, hideContent: true },
  ];

  /**
   * The pressed row lies inside an overlay and becomes inert while it has the focus. When loading
   * ends, that overlay gives the focus back to the row.
   */
  protected load(): void {
    this.isLoading.set(true);
    // Setting the signal marks the view for an update, so the timer needs no further call despite
    // `OnPush`.
    setTimeout(() => this.isLoading.set(false), 1000);
  }
}

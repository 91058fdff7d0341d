/*
 * Projects its content into a loading overlay. While the content box is empty, a minimum height
 * gives the overlay an area to cover.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitLoadingOverlay } from '@tx-q7700/kit';

/** Covers its content while that loads; the content lives on below. */
@Component({
  selector: 'spinner-wrapper',
  imports: [KitLoadingOverlay],
  styles: `
    .content:empty {
      min-height: 12rem;
    }
  `,
  template: `
    <kit-loading-overlay [isLoading]="loading()">
      <div class="content kit-stack"><ng-content /></div>
    </kit-loading-overlay>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpinnerWrapperComponent {
  /**
   * True by default, so a parent must bind false to uncover the content.
   */
  readonly loading = input(true);
}

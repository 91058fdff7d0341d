/*
 * Opens the feedback modal from a button that stays in the bottom right corner while the page
 * scrolls, clear of the device's safe areas.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, Overlays } from '@tx-q7700/kit';
import { AdvisorFeedbackModalComponent } from './advisor-feedback-modal.component';

/** A floating button with which advisers give feedback about the analysis. */
@Component({
  selector: 'advisor-feedback-button',
  imports: [KitButton, KitIcon, TranslatePipe],
  styles: `
    :host {
      position: fixed;
      right: calc(var(--kit-inset) + env(safe-area-inset-right));
      bottom: calc(var(--kit-space-s) + env(safe-area-inset-bottom));
      z-index: 2;
    }
  `,
  template: `
    <button kitButton type="button" size="md" themeColor="success" (click)="showModal()">
      <kit-icon customName="feedback" />{{ 'advisor.feedback.give-feedback' | translate }}
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorFeedbackButtonComponent {
  private readonly overlays = inject(Overlays);

  /**
   * Does not use what showModal returns: sending the feedback and reporting the outcome are left
   * to the modal.
   */
  protected showModal(): void {
    this.overlays.showModal({ component: AdvisorFeedbackModalComponent, flavor: 'modal' });
  }
}

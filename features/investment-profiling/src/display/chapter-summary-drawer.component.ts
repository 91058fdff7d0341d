/*
 * Fills a modal with the risk profiles, an optional consent and an optional button, all taken from
 * the properties that the chapter footer passes as `componentProps`. If the profiles, the consent
 * or the button text is missing, that part isn't rendered. The button closes the modal through its
 * `ModalRef` without a result.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { KitButton, KitCard, KitFooter, KitOption, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { ChapterSummaryDrawer } from '../contract';
import { RiskProfileComponent } from './risk-profile.component';

/** Shows the risk profiles that result from the answers. The customer can confirm that he has read about them. */
@Component({
  selector: 'tmq-oip-chapter-summary-drawer',
  imports: [KitButton, KitCard, KitFooter, KitOption, KitTitle, RiskProfileComponent],
  template: `
    <kit-title>{{ title() }}</kit-title>
    <div class="kit-stack">
      @for (profile of flowAnswers()?.profiles; track $index) {
        <tmq-oip-risk-profile [riskProfile]="profile" [showProfilePosition]="true" />
      }
      @if (consent(); as consent) {
        <kit-card>
          <kit-option [checked]="hasConsent()" (checkedChange)="hasConsent.set($event)">
            {{ consent.nextToCheckboxText }}
          </kit-option>
        </kit-card>
      }
    </div>
    @if (buttonText()) {
      <kit-footer>
        <button kitButton size="lg" (click)="modal.close()">{{ buttonText() }}</button>
      </kit-footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChapterSummaryDrawerComponent {
  protected readonly modal = inject(ModalRef);

  /**
   * The names of these inputs must match the properties of `ChapterSummaryDrawer`, because the
   * whole object is passed to the modal by name.
   */
  readonly title = input<ChapterSummaryDrawer['title']>();
  readonly flowAnswers = input<ChapterSummaryDrawer['flowAnswers']>();
  readonly consent = input<ChapterSummaryDrawer['consent']>();
  readonly buttonText = input<ChapterSummaryDrawer['buttonText']>();

  /**
   * Lives only in this instance, so the option is unchecked again when the drawer is reopened.
   */
  protected readonly hasConsent = signal(false);
}

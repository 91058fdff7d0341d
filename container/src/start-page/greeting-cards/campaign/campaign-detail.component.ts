/*
 * Displays the text of a campaign that the opener has already loaded, so it makes no requests
 * itself. The button appears only if the action has a text; without it, the modal can't close with
 * an action.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { KitButton, KitFooter, KitIcon, ModalRef } from '@tx-q7700/kit';
import type { Campaign, CampaignAction } from './campaign';

/** Shows the details of a campaign. Closes with the campaign's action if the customer presses its button. */
@Component({
  selector: 'tmq-campaign-detail',
  imports: [KitButton, KitFooter, KitIcon],
  template: `
    <p class="kit-pre-line">{{ campaign().cardContent?.body }}</p>
    @let action = campaign().cardContent?.action;
    @if (action?.text) {
      <kit-footer>
        <button kitButton (click)="modal.close(action!)">
          {{ action!.text }}
          @if (action!.linkType === 'EXTERNAL') {
            <kit-icon name="external-link" />
          }
        </button>
      </kit-footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CampaignDetailComponent {
  /**
   * What close gets here is what CampaignCardAdapter receives from closed, and it follows the link
   * only then.
   */
  protected readonly modal = inject<ModalRef<CampaignAction>>(ModalRef);
  readonly campaign = input.required<Campaign>();
}

/*
 * Fills a modal with up to two cards, one about the adviser and one about the activation, and a
 * button that closes it. The component loads nothing: whoever opens the modal passes both records
 * in.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { TitledDetails } from '../../contract';
import { DetailsCardComponent } from '../../display/details-card.component';

/** Shows the customer's adviser for a profile, and details about its activation. */
@Component({
  selector: 'tmq-oip-advisor-details',
  imports: [DetailsCardComponent, KitButton, KitFooter, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'investmentProfileDetails.advisorDetails.title' | translate }}</kit-title>
    <div class="kit-stack">
      @if (advisorDetails(); as details) {
        <tmq-oip-details-card [marginTop]="false" [title]="details.title" [items]="details.items" />
      }
      @if (activationDetails(); as details) {
        <tmq-oip-details-card [marginTop]="false" [title]="details.title" [items]="details.items" />
      }
    </div>
    <kit-footer>
      <button kitButton size="lg" attentionLevel="1" (click)="modal.close()">{{ 'general.ok' | translate }}</button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorDetailsComponent {
  /**
   * Has to be provided by whoever creates the component, or its creation fails.
   */
  protected readonly modal = inject(ModalRef);

  /**
   * Each card depends on its own input. Null or undefined leaves that card out, and with neither,
   * the title and the button remain.
   */
  readonly advisorDetails = input<TitledDetails | null>();
  readonly activationDetails = input<TitledDetails | null>();
}

/*
 * Shows an empty state whose button opens the adviser modal of the host. A click first acquires
 * the modal's API and then calls it, and a failure in either step goes to Angular's error handler.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';

/** Empty state with a button to contact the customer's adviser. */
@Component({
  selector: 'app-contact-advisor',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state [iconName]="iconName()" [title]="title()" [subtitle]="subtitle()">
      <button kitButton attentionLevel="1" id="contact-button" (click)="contactAdvisor()">
        {{ 'housing.contact-advisor' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactAdvisorComponent {
  /**
   * Stays undefined if the caller names no icon.
   */
  readonly iconName = input<string>();
  /**
   * Title and subtitle are passed on as they are. Only the button text is translated here.
   */
  readonly title = input('');
  readonly subtitle = input('');

  private readonly apis = inject(ApiAcquisitionService);
  private readonly errorHandler = inject(ErrorHandler);

  protected contactAdvisor(): void {
    // The modal's promise is returned into the chain, so this one catch covers both steps.
    this.apis
      .getApi(ADVISOR_MODAL_API)
      .then((api) => api.showAdvisorModal(true))
      .catch((error: unknown) => this.errorHandler.handleError(error));
  }
}

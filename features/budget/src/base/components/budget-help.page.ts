/*
 * Shows a help text about budgets with a button that opens the contact form for feedback. The form
 * comes from another API, which is requested only when the button is clicked.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, PressService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitIcon, KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'app-budget-help',
  imports: [KitButton, KitIcon, KitPage, TranslatePipe],
  template: `
    <kit-page [title]="'micro.budget.help.title' | translate">
      <p>{{ 'micro.budget.help.text' | translate }}</p>
      <button kitButton attentionLevel="3" (click)="giveFeedback()">
        <kit-icon name="feedback" />{{ 'micro.budget.help.give-feedback' | translate }}
      </button>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetHelpPage {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly presses = inject(PressService);

  protected async giveFeedback(): Promise<void> {
    // The result can be undefined, in which case the optional call below opens nothing. A rejected
    // request is not caught here, so it rejects the promise of `giveFeedback`.
    const messages = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
    await messages?.openContactFormModal({ type: 'FEEDBACK', topic: 'BUDGET' });
  }
}

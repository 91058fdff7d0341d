/*
 * Renders a translated empty state with one button, and passes a click on it to the shared account
 * actions, which show the adviser modal. The component holds no state of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import { AccountActionsService } from './account-actions.service';

/** Shown for an empty account in which only an adviser can start trading. */
@Component({
  selector: 'cx3-trades-not-allowed',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      [title]="'custody-account-details.empty-state.trades-not-allowed.title' | translate"
      [subtitle]="'custody-account-details.empty-state.trades-not-allowed.subtitle' | translate"
    >
      <button kitButton attentionLevel="2" data-testid="contact-advisor" (click)="actions.showAdvisorModal()">
        {{ 'custody-account-details.empty-state.trades-not-allowed.button-text' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradesNotAllowedComponent {
  /**
   * Not private, because the template calls it directly, and Angular templates can't reach private
   * members.
   */
  protected readonly actions = inject(AccountActionsService);
}

/*
 * Offers two ways on from the consent modal. Rejecting closes it and stores nothing, while
 * accepting stores a value on the device and opens the step for the name.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitPage, Overlays } from '@tx-q7700/kit';
import { BudgetRoute, CreateBudgetRoute } from '../contract';

/** Asks for the consent to categories before the customer names the budget. */
@Component({
  selector: 'app-categorization-optin',
  imports: [KitButton, KitFooter, KitPage],
  template: `
    <kit-page title="Godkend kategorisering">
      <kit-footer>
        <button kitButton attentionLevel="3" (click)="reject()">Afvis</button>
        <button kitButton size="lg" (click)="accept()">Giv samtykke</button>
      </kit-footer>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategorizationOptinComponent {
  private readonly overlays = inject(Overlays);

  protected reject(): void {
    void this.overlays.closeTopmost();
  }

  protected accept(): void {
    // Stored before the navigation, so the value is already written when the next step opens.
    deviceStorage.setItem('budget-categorization', 'categorization');
    // The promise is dropped on purpose with `void`, since nothing here has to wait for the modal.
    void this.overlays.navigateToModal(`/${BudgetRoute.create}/${CreateBudgetRoute.BUDGET_NAME}`);
  }
}

/*
 * Shows a fixed Danish welcome text with an address for feedback, and a button that opens the list
 * of budgets in a modal. The address comes from the bank's part of the environment.
 */
import { ChangeDetectionStrategy, Component, inject, Injector } from '@angular/core';
import { KitButton, KitCard, KitPage, Overlays } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../../core/contract';
import { BudgetListComponent } from './budget-list.component';

/** The start page of budgets: thanks the customer for testing them, and opens the list. */
@Component({
  selector: 'tmq-budget-overview',
  imports: [KitButton, KitCard, KitPage],
  template: `
    <kit-page title="Budget">
      <kit-card hasPadding>
        <div class="kit-stack">
          <h2>Tak fordi du vil teste Budget!</h2>
          <p>
            Budget er en ny funktion i mobilbanken. Med Budget kan du hurtigt oprette et budget ud fra dine indtægter og
            udgifter på en eller flere konti. Vi håber, at du vil springe ud i det og oprette og tilpasse efter dine
            ønsker.
          </p>
          <p>
            Har du spørgsmål eller feedback? Skriv til
            <a class="kit-link" [href]="mailLink">{{ mailAddress }}</a>. Læs mere om test af Budget i den test-guide som
            du har modtaget på email.
          </p>
        </div>
      </kit-card>
      <button kitButton size="lg" (click)="openBudgets()">Start Budget</button>
    </kit-page>
  `,
  styles: `
    button {
      justify-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetOverviewComponent {
  /**
   * Handed to the modal so that the list finds the same providers as this page does.
   */
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);

  /**
   * Must stay above mailLink, because fields are initialised in order and the link reads this one.
   */
  protected readonly mailAddress = inject(ENVIRONMENT).bank.feedbackEmail;
  /**
   * The subject is encoded because a URL cannot contain spaces: it becomes Budget%20beta%20test.
   */
  protected readonly mailLink = `mailto:${this.mailAddress}?subject=${encodeURIComponent('Budget beta test')}`;

  protected openBudgets(): void {
    // The result is not used, since the list itself navigates and closes the modal.
    this.overlays.showModal({ component: BudgetListComponent, flavor: 'modal', injector: this.injector });
  }
}

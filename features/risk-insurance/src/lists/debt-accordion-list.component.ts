/*
 * Keeps the state of a list of debts and handles its clicks. Whether the list is open depends on
 * the customer's own choice and, until he has made one, on whether there are debts, so newly
 * loaded debts can open or close it only before the first click. A click on the header stores the
 * opposite of what is shown and reports the opening of the list. The other action closes all
 * overlays and then leads to another page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitButton, KitExpandable, KitIcon, KitItem, Overlays } from '@tx-q7700/kit';
import type { DebtItem } from '../contract';
import { RiskInsuranceTelemetryService } from '../data';
import { AccordionListItemComponent } from './accordion-list-item.component';
import { DebtAccordionListItemComponent } from './debt-accordion-list-item.component';
import { DebtUnavailableBadgeComponent } from './debt-unavailable-badge.component';

/** A customer's debts and their sum, with a button to add a debt. */
@Component({
  selector: 'debt-accordion-list',
  imports: [
    AccordionListItemComponent,
    DebtAccordionListItemComponent,
    DebtUnavailableBadgeComponent,
    KitAvatar,
    KitBadge,
    KitButton,
    KitExpandable,
    KitIcon,
    KitItem,
    TranslatePipe,
  ],
  templateUrl: './debt-accordion-list.component.html',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtAccordionListComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(RiskInsuranceTelemetryService);

  readonly debts = input.required<readonly DebtItem[]>();
  readonly sum = input<Amount>();
  /** Shown instead of "total debt". */
  readonly title = input<string>();
  readonly accountsUnavailable = input(false);
  readonly mortgagesUnavailable = input(false);
  readonly telemetryId = input<string>();

  protected readonly isIncomplete = computed(() => this.accountsUnavailable() || this.mortgagesUnavailable());
  /**
   * Undefined until the first click on the header. Since `??` passes over only null and undefined,
   * a stored false counts as a choice, and an empty list that the customer has closed stays
   * closed.
   */
  private readonly choice = signal<boolean | undefined>(undefined);
  /**
   * Open if the customer has opened the list. Until he has chosen, it is open only if there are no debts, to show how
   * to add one.
   */
  protected readonly isExpanded = computed(() => this.choice() ?? !this.debts().length);

  protected headerClicked(): void {
    // With no debts and no choice yet, the list is open, so the first click stores false and
    // closes it.
    this.choice.set(!this.isExpanded());
    // Reads the state after the change, so closing the list ends here and only opening it is
    // reported.
    if (!this.isExpanded()) return;
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_user_expanded_list', listId: this.telemetryId() });
  }

  protected async navigateToTotalValues(): Promise<void> {
    this.telemetry.trackUserAction({ type: 'prg_risk_insurance_navigate_to_total_values' });
    // The navigation has to wait for this. If closing the overlays fails, the next line isn't
    // reached.
    await this.overlays.closeAll();
    this.apis.getApiSync(NAVIGATE_API).navigateToId('total-values');
  }
}

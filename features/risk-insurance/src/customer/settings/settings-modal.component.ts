/*
 * Shows the customer's data from the store and starts the updates of it. The updates don't return
 * data to this component: the services dispatch to the store, and the signals selected here
 * follow. Updating the income runs through `EIncomeService` and is locked while it lasts; updating
 * the pensions goes to `PensionsInfoService`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader, KitTitle } from '@tx-q7700/kit';
import { selectDebt, selectEIncome, selectIncome, selectPrimaryCustomer } from '../../contract';
import { LocalStorageService, RiskInsuranceDataChecks } from '../../data';
import { DebtAccordionListComponent } from '../../lists';
import { PensionsInfoService } from '../pensions-info.service';
import { EIncomeService } from './e-income.service';

/**
 * The data that the analysis uses: income, debt and pensions with other providers. The customer can update each of
 * them.
 */
@Component({
  selector: 'risk-insurance-settings-modal',
  imports: [
    AmountPipe,
    DateOnlyPipe,
    DebtAccordionListComponent,
    KitAvatar,
    KitBadge,
    KitButton,
    KitCard,
    KitIcon,
    KitItem,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  templateUrl: './settings-modal.component.html',
  styleUrl: './settings-modal.component.css',
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsModalComponent {
  private readonly eIncomes = inject(EIncomeService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly pensionsInfo = inject(PensionsInfoService);
  private readonly store = inject(Store);

  protected readonly riskInsuranceCustomer = this.store.selectSignal(selectPrimaryCustomer);
  protected readonly debt = this.store.selectSignal(selectDebt);
  protected readonly eIncome = this.store.selectSignal(selectEIncome);
  /**
   * `isTypedIncome` reads this signal too, so it is worked out again when the income in the store
   * changes.
   */
  protected readonly income = this.store.selectSignal(selectIncome);
  /**
   * True from the click until `updateIncome` settles, also while the customer is busy in a modal.
   */
  protected readonly isUpdatingIncome = signal(false);

  protected readonly hasValidEIncome = computed(() => RiskInsuranceDataChecks.isValidEIncome(this.eIncome()));
  /** Whether the customer typed the current income. */
  protected readonly isTypedIncome = computed(() => !!this.income() && !!this.localStorageService.getIncome());
  /**
   * This negates "newer than 90 days", so a customer without a report also gets true, just like
   * one whose report is 91 days old.
   */
  protected readonly hasPensionReportOlderThan90Days = computed(
    () => !RiskInsuranceDataChecks.hasPensionReportNewerThan90Days(this.riskInsuranceCustomer()),
  );
  /**
   * False while there is no customer, because `?.` ends the whole chain.
   */
  protected readonly hasFailedProviders = computed(() => !!this.riskInsuranceCustomer()?.failedProviders.length);

  protected async navigateToEIncome(): Promise<void> {
    // A second click during an update would start another consent flow beside the first.
    if (this.isUpdatingIncome()) return;
    // Set before the first `await`, so the check above already holds for the next click.
    this.isUpdatingIncome.set(true);
    try {
      await this.eIncomes.updateIncome();
    } finally {
      // `updateIncome` can return early when the customer cancels, and it can throw. The lock has
      // to open in those cases too, or later clicks would do nothing.
      this.isUpdatingIncome.set(false);
    }
  }

  /**
   * Passes no event type, so the action is reported under the service's default type with the
   * location `settings`.
   */
  protected updatePensionsInfo(): void {
    void this.pensionsInfo.openPensionsInfoModal('settings');
  }
}

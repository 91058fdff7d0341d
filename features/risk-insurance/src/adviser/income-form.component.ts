import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFormField, KitIcon, KitInput, KitNumber } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';
import { LocalStorageService } from '../data';

/** The yearly income that the analysis uses for a customer. The adviser can change it. */
@Component({
  selector: 'income-form',
  imports: [DateOnlyPipe, FormsModule, KitButton, KitFormField, KitIcon, KitInput, KitNumber, TranslatePipe],
  templateUrl: './income-form.component.html',
  styleUrl: './income-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncomeFormComponent {
  private readonly storage = inject(LocalStorageService);
  private readonly telemetry = inject(TelemetryService);

  readonly customer = input.required<RiskInsuranceCustomer>();
  /** In kroner a year. */
  readonly customerIncome = input<number | null>();

  /**
   * Shows the income from the store. While the adviser is typing, a new income from the store doesn't overwrite the
   * text.
   */
  protected readonly shownIncome = linkedSignal<number | null | undefined, number | null | undefined>({
    source: this.customerIncome,
    computation: (income, previous) => (this.isTyping ? previous?.value : income),
  });
  protected isTyping = false;

  protected readonly displayedIncomeIsDifferentFromESkat = computed(() => {
    const { incomeUnavailable, basisIncomeYearlyAmount } = this.customer().eIncome ?? {};
    const shown = this.shownIncome();
    return (
      incomeUnavailable === false &&
      basisIncomeYearlyAmount != null &&
      shown != null &&
      `${basisIncomeYearlyAmount}` !== `${shown}`
    );
  });

  protected incomeFormFieldWasEdited(): void {
    this.isTyping = false;
    this.updateCustomerIncomeInLocalStorage();
    this.track('prg_risk_insurance_update_income');
  }

  protected revertToESkat(): void {
    const eIncome = this.customer().eIncome?.basisIncomeYearlyAmount;
    if (eIncome) {
      this.shownIncome.set(eIncome);
      this.updateCustomerIncomeInLocalStorage();
    }
    this.track('prg_risk_insurance_revert_income_to_eskat');
  }

  private updateCustomerIncomeInLocalStorage(): void {
    const yearlyIncome = this.shownIncome();
    const { customerId } = this.customer();
    if (yearlyIncome && customerId) this.storage.setIncomeForCustomerInAdvisory(yearlyIncome / 12, customerId);
  }

  private track(type: string): void {
    this.telemetry.trackUserAction({ type, location: 'advisor_insurance_overview_input' });
  }
}

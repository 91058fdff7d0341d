/*
 * Edits which accounts and which pension insurance number belong to one profile, and sends the
 * whole choice as a single request. The binding input seeds three writable signals, which the
 * template changes while the customer works. Submitting builds a choice from the sections that
 * were offered and hands it to ProfileChangeService. That service is provided here, so its saving
 * state belongs to this modal alone.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitFormField, KitIcon, KitInput, KitNext, KitTitle } from '@tx-q7700/kit';
import { InvestmentProfilingService } from '../../api/investment-profiling.service';
import type { BindableAccounts, ProductBinding, ProductBindingChoice } from '../../contract';
import { ProfileChangeService } from '../profile-change.service';
import { BindableAccountsComponent } from './bindable-accounts.component';

/** Lets the customer choose the accounts and the pension that belong to a profile. */
@Component({
  selector: 'tmq-oip-product-binding-modal',
  imports: [
    BindableAccountsComponent,
    KitButton,
    KitFooter,
    KitFormField,
    KitIcon,
    KitInput,
    KitNext,
    KitTitle,
    TranslatePipe,
  ],
  template: `
    @let binding = this.binding();
    <kit-title>{{ binding.title }}</kit-title>
    <div class="kit-stack">
      @if (binding.showCustodyAccounts) {
        <tmq-oip-bindable-accounts
          emptyText="productBinding.no-custody-accounts"
          failureText="productBinding.custody-accounts-failed"
          [(group)]="custodyAccounts"
        />
      }
      @if (binding.showAccounts) {
        <tmq-oip-bindable-accounts
          emptyText="productBinding.no-accounts"
          failureText="productBinding.accounts-failed"
          [(group)]="accounts"
        />
      }
      @if (binding.showPension) {
        @if (binding.pensionInsurance.hasFailure) {
          <div class="kit-notice warning">
            <kit-icon name="warning" />
            <p>{{ 'productBinding.pension-failed' | translate }}</p>
          </div>
        } @else {
          <kit-form-field
            counter
            [label]="binding.pensionInsurance.description"
            [hasError]="isInsuranceNoWrong()"
            [message]="
              isInsuranceNoWrong()
                ? ('productBinding.pension-insurance-error-message'
                  | translate: { count: binding.pensionInsurance.minValue })
                : ''
            "
          >
            <input
              kitInput
              id="insurance-number"
              inputmode="numeric"
              [placeholder]="binding.pensionInsurance.inputPlaceholder"
              [attr.maxlength]="binding.pensionInsurance.maxValue"
              [value]="insuranceNo()"
              (input)="insuranceNo.set($any($event.target).value)"
            />
          </kit-form-field>
        }
      }
    </div>
    @if (canChange()) {
      <kit-footer>
        <button
          kitButton
          size="lg"
          [class.is-busy]="change.isSaving()"
          [kitNext]="isInsuranceNoWrong() ? 'insurance-number' : null"
          (next)="submit()"
        >
          {{ binding.buttonText }}
        </button>
      </kit-footer>
    }
  `,
  providers: [ProfileChangeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductBindingModalComponent {
  private readonly gateway = inject(InvestmentProfilingService);
  protected readonly change = inject(ProfileChangeService);

  readonly investmentProfileId = input.required<string>();
  readonly binding = input.required<ProductBinding>();

  /**
   * Starts from the input and is replaced by the list component through the two-way binding. If a
   * new binding arrives, the value is computed again and the customer's selection is lost.
   */
  protected readonly custodyAccounts = linkedSignal(() => this.binding().custodyAccounts);
  protected readonly accounts = linkedSignal(() => this.binding().accounts);
  /**
   * A missing number becomes an empty string, so that the field and the trimming have a string to
   * work with. Submitting turns an empty string into null.
   */
  protected readonly insuranceNo = linkedSignal(() => this.binding().pensionInsurance.insuranceNo ?? '');
  /**
   * After a failed pension lookup the template shows a notice in place of the field, so the number
   * is neither checked nor sent.
   */
  private readonly isInsuranceAsked = computed(
    () => this.binding().showPension && !this.binding().pensionInsurance.hasFailure,
  );
  /**
   * Decides whether the footer with the button appears. Two disabled accounts and no pension field
   * give false; one enabled account is enough for true.
   */
  protected readonly canChange = computed(() => {
    const { showCustodyAccounts, showAccounts, custodyAccounts, accounts } = this.binding();
    // Counts just the lists that are shown. An enabled account in a hidden section doesn't bring
    // up the button.
    const offered = [
      ...(showCustodyAccounts ? custodyAccounts.accounts : []),
      ...(showAccounts ? accounts.accounts : []),
    ];
    return this.isInsuranceAsked() || offered.some(({ disabled }) => !disabled);
  });
  /** An empty number is valid. It means that no insurance belongs to the profile. */
  protected readonly isInsuranceNoWrong = computed(() => {
    // The limits apply to the number of digits, not to the numeric value. If both are 8, "1234567"
    // is wrong and "12345678" is right.
    const { minValue, maxValue } = this.binding().pensionInsurance;
    const number = this.insuranceNo().trim();
    // The digit test is needed beside the lengths: inputmode only suggests a keyboard, and
    // "1234abcd" also has eight characters.
    return (
      this.isInsuranceAsked() &&
      number !== '' &&
      (!/^\d+$/.test(number) || number.length < minValue || number.length > maxValue)
    );
  });

  /**
   * Doesn't check the number itself. The button deals with that: its kitNext gets the id of the
   * field while the number is wrong.
   */
  protected submit(): void {
    const { showCustodyAccounts, showAccounts } = this.binding();
    const id = this.investmentProfileId();
    // Spreading false adds nothing, so a section that isn't offered leaves no key behind. A number
    // of blanks is trimmed to an empty string and sent as null.
    const choice: ProductBindingChoice = {
      ...(showCustodyAccounts && { custodyAccounts: chosenOf(this.custodyAccounts()) }),
      ...(showAccounts && { accounts: chosenOf(this.accounts()) }),
      ...(this.isInsuranceAsked() && { insuranceNo: this.insuranceNo().trim() || null }),
    };
    // The same choice goes into the order and into the request. Success and failure are both
    // handled inside save, so nothing waits for the promise here.
    void this.change.save(
      `products of profile ${id}`,
      choice,
      this.gateway.bindProducts(id, choice),
      'productBinding.saved',
    );
  }
}

/** Returns undefined if the accounts could not be loaded, so that the bank leaves them unchanged. */
const chosenOf = ({ hasFailure, accounts }: BindableAccounts) =>
  hasFailure && accounts.length === 0
    ? undefined
    : accounts.filter(({ selected }) => selected).map(({ regNo, accountNo }) => ({ regNo, accountNo }));

/*
 * Collects the loans to replace, the proceeds and the property value for a new calculation. The
 * settings are loaded through pageLoad, and the values for the template are computed from its
 * state and from the signals that the child components' events fill. When the customer continues,
 * calculate checks the proceeds, then asks for the consent, and then closes the modal with the
 * result of createInput. A modal that is destroyed meanwhile drops the answer about the consent.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import type { CreateCalculationScenarioInput, StartMortgageCalculationInput } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitCard, KitFooter, KitSectionHeader, KitTitle, ModalRef, Overlays } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { finalize } from 'rxjs';
import { MortgageCalculationPermissionService } from '../entry/mortgage-calculation-permission.service';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { pageLoad } from '../errors/page-load';
import { LoanProceedsComponent } from '../options/loan-proceeds.component';
import { RealPropertyValueComponent } from '../options/real-property-value.component';
import { CalculationSettingsService, type SelectableLoan } from './calculation-settings.service';
import { SelectLoansComponent } from './select-loans.component';

/** Modal to start a new calculation. Closes with the customer's input. */
@Component({
  selector: 'app-start-mortgage-calculation',
  imports: [
    ClickTelemetryDirective,
    DisplayErrorMessageComponent,
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitFooter,
    KitSectionHeader,
    KitTitle,
    LoanProceedsComponent,
    RealPropertyValueComponent,
    RenderTelemetryDirective,
    SelectLoansComponent,
    TimedLoadingOverlayComponent,
    TranslatePipe,
  ],
  templateUrl: './start-mortgage-calculation.component.html',
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartMortgageCalculationComponent {
  readonly startMortgageCalculationInput = input.required<StartMortgageCalculationInput>();

  private readonly settings = inject(CalculationSettingsService);
  private readonly permission = inject(MortgageCalculationPermissionService);
  private readonly modal = inject<ModalRef<CreateCalculationScenarioInput>>(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The property id is read inside the function, because Angular throws when a required input is
   * read before it is set.
   */
  private readonly load = pageLoad(() =>
    this.settings.getCalculationSettings(this.startMortgageCalculationInput().bqRealPropertyId),
  );
  protected readonly isLoading = computed(() => this.load.state().isLoading);
  protected readonly error = computed(() => this.load.state().error?.displayErrorMessage);
  /**
   * Undefined as long as there is no data. The button and the property value both depend on this.
   */
  private readonly property = computed(() => this.load.state().data?.realPropertyInformation);
  protected readonly effectiveLoans = computed(() => this.property()?.effectiveLoans ?? []);
  protected readonly minimumProceeds = computed(() => this.load.state().data?.proceedsConstraint.minimum ?? 0);

  private readonly selectedLoans = signal<readonly SelectableLoan[]>([]);
  private readonly proceeds = signal(0);
  private readonly selectedRealPropertyValue = signal(0);
  protected readonly realPropertyValue = computed(() => ({
    bqRealPropertyValue: this.property()?.bqRealPropertyValue ?? 0,
    selectedRealPropertyValue: this.selectedRealPropertyValue(),
  }));
  /**
   * Without the settings there is no estimate to show, just the 0 that realPropertyValue falls
   * back to.
   */
  protected readonly hideRealPropertyValue = computed(() => !this.property());

  /**
   * With a loan selected, proceeds of 0 are allowed, so the text says none or the minimum. Without
   * a loan, 0 leaves the button disabled, so the text names just the minimum.
   */
  protected readonly proceedsMessage = computed(() => {
    if (!this.minimumProceeds()) return '';
    return this.selectedLoans().length
      ? 'brolanta-mortgage-calculation.proceeds.none-or-minimum-amount'
      : 'brolanta-mortgage-calculation.proceeds.minimum-amount';
  });
  /**
   * Zero means no proceeds and is valid whatever the minimum is. With a minimum of 200, the
   * amounts 0 and 200 are valid, and 150 is not.
   */
  private readonly areProceedsValid = computed(
    () => this.proceeds() === 0 || this.proceeds() >= this.minimumProceeds(),
  );
  /** The customer has tried to continue with proceeds that are too low. */
  private readonly areProceedsRejected = signal(false);
  /**
   * The error waits for the first attempt, so the customer isn't warned while typing. It goes away
   * as soon as the amount is valid, and comes back at once if the amount gets too low again before
   * the next attempt.
   */
  protected readonly selectedProceedsHasError = computed(() => this.areProceedsRejected() && !this.areProceedsValid());

  /**
   * True from the click until the question about the consent has ended. It disables the button and
   * stops a second call of calculate.
   */
  private readonly isCalculating = signal(false);
  /** A calculation needs a loan to replace, or proceeds. */
  protected readonly isCalculateDisabled = computed(
    () =>
      this.isLoading() ||
      this.isCalculating() ||
      this.selectedProceedsHasError() ||
      !this.property() ||
      (this.proceeds() === 0 && !this.selectedLoans().length),
  );
  /** For telemetry: says what the customer has chosen, but not the amounts. */
  protected readonly changes = computed(() => {
    const { bqRealPropertyValue, selectedRealPropertyValue } = this.realPropertyValue();
    return {
      loans: this.selectedLoans().length,
      proceeds: this.proceeds() > 0,
      realPropertyValue: selectedRealPropertyValue !== bqRealPropertyValue,
    };
  });

  protected reloadRealPropertyInformation(): void {
    this.load.retry();
  }

  protected proceedsChanged(amount: number): void {
    this.proceeds.set(amount);
  }

  protected realPropertyValueChanged(value: number): void {
    this.selectedRealPropertyValue.set(value);
  }

  protected loansSelected(loans: readonly SelectableLoan[]): void {
    this.selectedLoans.set(loans);
  }

  /** Asks for the consent if it is missing. If the customer refuses, the modal stays open. */
  protected calculate(): void {
    // Set on every attempt, so a valid amount also clears an earlier rejection.
    this.areProceedsRejected.set(!this.areProceedsValid());
    // Checked here too, because the button isn't disabled for a low amount until the first attempt
    // has been rejected.
    if (this.areProceedsRejected() || this.isCalculating()) return;
    this.isCalculating.set(true);
    // finalize runs on completion, on an error and when the modal is destroyed, so the button
    // doesn't stay disabled after a refusal or a failure.
    this.permission
      .ensureMortgageCalculationPermission()
      .pipe(
        finalize(() => this.isCalculating.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // The input is built after the consent is given, from the values that the signals have at
        // that moment.
        next: (isGiven) => isGiven && void this.modal.close(this.createInput()),
        // The modal stays open with the customer's choices, and the button can be used again.
        error: () => {
          const message = this.translate.instant('brolanta-mortgage-calculation.default-error.message') as string;
          this.overlays.showToast({ message, messageType: 'warning' });
        },
      });
  }

  private createInput(): CreateCalculationScenarioInput {
    // The order matters. The start input comes after the default type, so it can replace
    // 'PRODUCT_LINES' with its own, and before the customer's choices, so it can't override those.
    // A property value of 0 means that none was reported, and is sent as undefined.
    return {
      calculationScenarioType: 'PRODUCT_LINES',
      ...this.startMortgageCalculationInput(),
      // Ids are sent back in the same form, as text or as number.
      bqLoanIds: this.selectedLoans().map(({ bqLoanId }) => bqLoanId),
      proceeds: this.proceeds(),
      realPropertyValue: this.selectedRealPropertyValue() || undefined,
    };
  }
}

/*
 * Lets the customer edit the terms of one loan and sends them to the partner together. Each term
 * is a signal that starts from loanOptions and holds the customer's choice; validity, changes and
 * the state of the button are computed from these. update() checks the proceeds, sends all terms
 * and closes the modal on success. On failure the modal stays open with the choices, and
 * canDismiss decides how it may be left.
 */
import { AsyncPipe } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter, KitOption, KitSectionHeader, KitTitle, ModalRef } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import type { DisplayErrorMessage } from '../errors/display-error';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { CalculationScenarioUpdateService } from '../scenario/calculation-scenario-update.service';
import { Iso8601DurationTranslatePipe } from '../scenario/iso8601-duration-translate.pipe';
import { parseDuration } from '../scenario/iso8601-duration.pipe';
import type { LoanOptions } from './loan-options';
import { LoanProceedsComponent } from './loan-proceeds.component';
import { PeriodSliderComponent } from './period-slider.component';
import { RealPropertyValueComponent } from './real-property-value.component';

/**
 * The reverse of years(): the sliders work with numbers, while the terms are kept as periods, so
 * 20 becomes "P20Y".
 */
const duration = (years: number) => `P${years}Y`;

/** Modal to change the terms of a loan. Closes with `true` if the partner has, or may have, updated the calculation. */
@Component({
  selector: 'app-loan-options',
  imports: [
    AsyncPipe,
    ClickTelemetryDirective,
    DisplayErrorMessageComponent,
    FormatNumberPipe,
    IfFeatureEnabledDirective,
    IonRadioGroup,
    Iso8601DurationTranslatePipe,
    KitButton,
    KitCard,
    KitFooter,
    KitOption,
    KitSectionHeader,
    KitTitle,
    LoanProceedsComponent,
    PeriodSliderComponent,
    RealPropertyValueComponent,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TranslatePipe,
  ],
  templateUrl: './loan-options.component.html',
  styleUrl: './loan-options.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanOptionsComponent {
  readonly loanOptions = input.required<LoanOptions>();

  private readonly updates = inject(CalculationScenarioUpdateService);
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);
  /**
   * update() runs outside an injection context, where takeUntilDestroyed can't find this by
   * itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Reads the element instead of the component, because it is needed for scrolling. Undefined as
   * long as no error is shown.
   */
  private readonly failure = viewChild(DisplayErrorMessageComponent, { read: ElementRef<HTMLElement> });
  /** Undefined if the customer can't change the proceeds. */
  private readonly proceedsField = viewChild(LoanProceedsComponent);

  /**
   * Starts at the value of the input, can be set by the customer, and starts over if the input
   * changes. The other linked signals do the same.
   */
  protected readonly tenor = linkedSignal(() => this.loanOptions().selectedTenorPeriod);
  /**
   * Kept apart from the limited value below, so that a detour doesn't lose the choice: with 25
   * years chosen, a tenor of 20 gives 20, and a tenor of 28 gives 25 again.
   */
  private readonly chosenInterestOnly = linkedSignal(() => this.loanOptions().selectedInterestOnlyPeriod);
  /** As the customer chose it, but not longer than the loan. */
  protected readonly interestOnly = computed(() =>
    this.years(this.chosenInterestOnly(), 0) > this.years(this.tenor(), Infinity)
      ? this.tenor()
      : this.chosenInterestOnly(),
  );
  protected readonly adjustable = linkedSignal(() => this.loanOptions().selectedAdjustableInterestRatePeriod);
  protected readonly proceeds = linkedSignal(() => this.loanOptions().proceeds);
  /**
   * `||` because a value of 0 means that none has been chosen. The partner's estimate then
   * applies, and it doesn't count as a change.
   */
  protected readonly propertyValueAtOpening = computed(
    () => this.loanOptions().realPropertyValue || this.loanOptions().bqRealPropertyValue,
  );
  protected readonly propertyValue = linkedSignal(() => this.propertyValueAtOpening());

  /**
   * Without a minimum this is 0, which also leaves the message empty.
   */
  protected readonly minimumProceeds = computed(() => this.loanOptions().minimumProceeds ?? 0);
  protected readonly proceedsMessage = computed(() => {
    if (!this.minimumProceeds()) return '';
    return this.loanOptions().isWithPrepayment
      ? 'brolanta-mortgage-calculation.proceeds.none-or-minimum-amount'
      : 'brolanta-mortgage-calculation.proceeds.minimum-amount';
  });
  /**
   * A field that isn't shown can't be corrected, so its amount must not block the update. With a
   * minimum of 1000, 500 is too low, and 0 passes only if the loan replaces another one.
   */
  private readonly areProceedsValid = computed(
    () =>
      !this.proceedsField() ||
      (this.loanOptions().isWithPrepayment && this.proceeds() === 0) ||
      this.proceeds() >= this.minimumProceeds(),
  );
  /** The customer has tried to continue with proceeds that are too low. */
  private readonly areProceedsRejected = signal(false);
  /**
   * Appears after an attempt to update, not while the customer is first typing. It goes away as
   * soon as the amount is valid, without a new attempt.
   */
  protected readonly haveProceedsError = computed(() => this.areProceedsRejected() && !this.areProceedsValid());

  /** For telemetry: says which terms have changed, but not their values. */
  protected readonly changes = computed(() => {
    const before = this.loanOptions();
    // Compares the limited interest-only period, so a shorter tenor can change two terms at once.
    const changes = {
      tenorPeriod: this.tenor() !== before.selectedTenorPeriod,
      interestOnlyPeriod: this.interestOnly() !== before.selectedInterestOnlyPeriod,
      adjustableInterestRatePeriod: this.adjustable() !== before.selectedAdjustableInterestRatePeriod,
      proceeds: this.proceeds() !== before.proceeds,
      realPropertyValue: this.propertyValue() !== this.propertyValueAtOpening(),
    };
    return Object.fromEntries(Object.entries(changes).filter(([, isChanged]) => isChanged));
  });
  protected readonly isLoading = signal(false);
  /**
   * An empty `changes` means there is nothing to send. Choosing the old terms again disables the
   * button, too.
   */
  protected readonly isUpdateDisabled = computed(
    () => this.isLoading() || this.haveProceedsError() || !Object.keys(this.changes()).length,
  );
  protected readonly error = signal<DisplayErrorMessage | undefined>(undefined);

  constructor() {
    // After a failed update, closes with `true`: the partner may have the new terms, so the page must load again.
    this.modal.canDismiss = () => {
      // The dismissal itself is refused, and the modal closes through this call instead, because
      // only that hands over the result.
      if (this.error()) void this.modal.close(true);
      return !this.isLoading() && !this.error();
    };
    // Runs after rendering, when the message has its place on the page, and again whenever a new
    // message element appears.
    afterRenderEffect(() => this.failure()?.nativeElement.scrollIntoView({ block: 'nearest' }));
  }

  /** Returns the whole years of a period such as "P30Y", or `unreadable` if it can't be parsed. */
  protected years(period: string | undefined, unreadable: number): number {
    return parseDuration(period)?.year ?? unreadable;
  }

  protected selectTenor(years: number): void {
    this.tenor.set(duration(years));
  }

  protected selectInterestOnly(years: number): void {
    this.chosenInterestOnly.set(duration(years));
  }

  protected update(): void {
    // Set before the check, so that a refused attempt makes the error visible.
    this.areProceedsRejected.set(!this.areProceedsValid());
    // The button is disabled only at the next rendering, so a second click can still arrive here.
    if (this.areProceedsRejected() || this.isLoading()) return;
    this.isLoading.set(true);
    this.error.set(undefined);
    // Sends all terms, not just the changed ones. Several parameters are strings, so the compiler
    // wouldn't notice if tenor and interest-only period were swapped.
    this.updates
      .updateSelfServiceLoanCalculationScenario(
        this.loanOptions().calculationScenarioId,
        this.tenor(),
        this.interestOnly(),
        this.proceeds(),
        this.propertyValue(),
        this.adjustable(),
      )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.isLoading.set(false);
          void this.modal.close(true);
        },
        error: (error: DisplayErrorMessage) => {
          this.isLoading.set(false);
          // Keeps the modal open. The chosen terms aren't touched, so trying again sends the same
          // ones.
          this.error.set(error);
        },
      });
  }
}

/*
 * Calculates the selected loan of a scenario, shows the outcome and lets the customer compare or
 * share it. The inputs give one progress object for each loan; the selected id picks one of them,
 * one effect starts it if needed and another reports its outcome id to the parent. Sharing is a
 * separate flow: shareCalculation asks for the terms, send makes the request, and showSharingError
 * offers the next step if it fails. The isSharing flag covers the request only, not the time the
 * terms are open.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, Overlays } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective, TimedLoadingOverlayComponent } from '@tx-q7700/mortgage';
import { type DisplayErrorMessage, ErrorType } from '../errors/display-error';
import { DisplayErrorMessageComponent } from '../errors/display-error-message.component';
import { LoanProductCharacteristicsComponent } from '../information/loan-product-characteristics.component';
import { type AlertButton, AlertService } from '../share/alert.service';
import { ShareCalculationTermsAndConditionsComponent } from '../share/share-calculation-terms-and-conditions.component';
import { type ShareCalculationInput, ShareCalculationService } from '../share/share-calculation.service';
import type { CalculationOutcome } from './calculation-outcome';
import { CalculationOutcomeService } from './calculation-outcome.service';
import { CompareCalculationComponent } from './compare-calculation.component';
import { CostsComponent } from './costs.component';
import { KeyFiguresComponent } from './key-figures.component';
import { LoanCalculationProgress } from './loan-calculation-state';
import { LoanDetailsComponent } from './loan-details.component';
import { ProductDescriptionComponent } from './product-description.component';

/** Shows the outcome of the calculation for the selected loan. */
@Component({
  selector: 'app-calculation',
  imports: [
    ClickTelemetryDirective,
    CostsComponent,
    DisplayErrorMessageComponent,
    IfFeatureEnabledDirective,
    KeyFiguresComponent,
    KitButton,
    KitIcon,
    LoanDetailsComponent,
    ProductDescriptionComponent,
    RenderTelemetryDirective,
    TimedLoadingOverlayComponent,
    TranslatePipe,
  ],
  templateUrl: './calculation.component.html',
  styles: `
    :host {
      display: block;
    }
    .buttons {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalculationComponent {
  readonly selectedLoanCalculationId = input.required<string>();
  /** If the list is replaced, all loans are calculated again, even if the ids are the same. */
  readonly loanCalculationIds = input.required<readonly string[]>();
  readonly calculationScenarioId = input.required<string>();
  /** True if the customer can't change the loan. */
  readonly isReadonly = input(false);
  /**
   * Emits undefined while the selected loan has no outcome id, so that the parent doesn't keep the
   * id of another loan.
   */
  readonly selectedBqCalculationIdChange = output<string | undefined>();
  readonly editCalculationScenario = output();

  private readonly outcomes = inject(CalculationOutcomeService);
  private readonly sharing = inject(ShareCalculationService);
  private readonly alerts = inject(AlertService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /**
   * Each loan is calculated when its tab is first opened. A late answer updates the old object, which is no longer
   * shown.
   */
  private readonly calculations = computed(() => {
    // The selected id isn't read here, so a change of tab keeps the same objects and their
    // outcomes. A new scenario id or list replaces them all.
    const scenarioId = this.calculationScenarioId();
    return this.loanCalculationIds().map((id) => new LoanCalculationProgress(this.outcomes, scenarioId, id));
  });
  protected readonly selectedCalculationIndex = computed(() =>
    this.loanCalculationIds().indexOf(this.selectedLoanCalculationId()),
  );
  protected readonly selectedCalculation = computed(() => this.calculations().at(this.selectedCalculationIndex()));
  protected readonly isSharing = signal(false);

  constructor() {
    effect(() => {
      const calculation = this.selectedCalculation();
      // Without untracked, the effect would also run on each change of the object's state. An
      // object that has a state was started earlier and is left alone, so going back to a tab
      // makes no new request.
      untracked(() => {
        if (calculation && !calculation.state()) calculation.create();
      });
    });
    effect(() => {
      // Follows the state as well as the selection, so the id is reported once it is known, even
      // if reading the outcome then fails. The same id can be emitted more than once.
      const state = this.selectedCalculation()?.state();
      this.selectedBqCalculationIdChange.emit(state?.outcome?.bqCalculationId);
    });
  }

  /** True if the outcome contains figures of the present loans. */
  protected showCompareCalculation({
    calculationResultKeyFigures,
    calculationResultLoanDetails,
  }: CalculationOutcome): boolean {
    // Either group is enough: with loan details but no key figures of the present loans, this is
    // still true.
    return !!(
      calculationResultKeyFigures?.effectiveLoanKeyFigures ?? calculationResultLoanDetails?.effectiveLoanDetails
    );
  }

  protected showLoanProductCharacteristics({ loanProduct }: CalculationOutcome): void {
    this.overlays.showModal({
      component: LoanProductCharacteristicsComponent,
      componentProps: { displayName: loanProduct?.displayName, loanProductId: loanProduct?.id },
      flavor: 'modal',
      size: 'large',
    });
  }

  protected compareCalculation(calculationOutcome: CalculationOutcome): void {
    this.overlays.showModal({
      component: CompareCalculationComponent,
      componentProps: { calculationOutcome },
      flavor: 'modal',
      size: 'full-height',
    });
  }

  /** Asks the customer to accept the terms each time, and then shares the calculation. */
  protected async shareCalculation(): Promise<void> {
    // The busy button can still be pressed with the keyboard.
    if (this.isSharing()) return;
    const product = this.selectedCalculation()?.state()?.outcome?.data?.loanProduct?.displayName ?? '';
    // Built before the terms are shown, so the request concerns the loan that was selected when
    // the button was pressed, even if the inputs change meanwhile.
    const input: ShareCalculationInput = {
      loanCalculationScenarioId: this.calculationScenarioId(),
      loanCalculationId: this.selectedLoanCalculationId(),
      subject: this.text('brolanta-mortgage-calculation.share-calculation.mail.subject', { product }),
      content: this.text('brolanta-mortgage-calculation.share-calculation.mail.content', { product }),
    };
    const terms = this.overlays.showModal<boolean>({
      component: ShareCalculationTermsAndConditionsComponent,
      flavor: 'modal',
      size: 'large',
    });
    // Declining the terms, or closing them without an answer, ends the flow without a request.
    if (await terms.willClose) this.send(input);
  }

  private send(input: ShareCalculationInput): void {
    // The flag is still false while the terms are open, so the check in shareCalculation can't
    // stop two accepted terms from both getting here.
    if (this.isSharing()) return;
    this.isSharing.set(true);
    this.sharing.shareCalculation(input).subscribe({
      next: ({ wasShownElsewhere }) => {
        this.isSharing.set(false);
        if (wasShownElsewhere) return;
        this.overlays.showToast({
          message: this.text('brolanta-mortgage-calculation.share-calculation.success'),
          messageType: 'success',
        });
      },
      error: (error: DisplayErrorMessage) => {
        // Cleared before the alert opens, because its retry calls send, which does nothing while
        // isSharing is true.
        this.isSharing.set(false);
        this.showSharingError(error, input);
      },
    });
  }

  /**
   * Chooses the buttons of the alert. A retry comes first if the error allows it; an INFO error on
   * a loan that can be changed gives edit; otherwise close is the only button.
   */
  private showSharingError({ errorType, errorMessage }: DisplayErrorMessage, input: ShareCalculationInput): void {
    const { title, message, retryEnabled } = errorMessage;
    const close: AlertButton = { text: this.text('brolanta-mortgage-calculation.share-calculation.error.close') };
    let mainButton: AlertButton | undefined;
    if (retryEnabled)
      mainButton = {
        text: this.text('brolanta-mortgage-calculation.share-calculation.error.retry'),
        // Sends the same input again, without asking for the terms a second time.
        action: () => this.send(input),
      };
    // The partner refuses this loan, so the customer has to change its terms.
    else if (errorType === ErrorType.INFO && !this.isReadonly())
      mainButton = {
        text: this.text('brolanta-mortgage-calculation.share-calculation.error.edit'),
        action: () => this.editCalculationScenario.emit(),
      };
    // Without a main button, close takes its place and cancelButton is undefined, so that close
    // isn't offered twice.
    this.alerts.showAlert({
      telemetryId: 'share-calculation-error',
      title,
      message,
      okButton: mainButton ?? close,
      cancelButton: mainButton && close,
    });
  }

  /**
   * Gives the text in the language of this moment. Unlike a stream, it doesn't follow a later
   * change of language, which suits texts that are used at once.
   */
  private text(key: string, params?: Record<string, string>): string {
    return this.translate.instant(key, params) as string;
  }
}

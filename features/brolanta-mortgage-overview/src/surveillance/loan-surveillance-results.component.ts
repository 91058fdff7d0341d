/*
 * Lists the suggestions for the loan on screen and starts a calculation for the one the customer
 * picks. The results service delivers the list as a resource, from which the telemetry parameters
 * are derived. A pick goes through the calculation starter, which ignores further picks while one
 * is still running.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitFlag, KitPlaceholder, KitSectionHeader } from '@tx-q7700/kit';
import { ClickTelemetryDirective, RenderTelemetryDirective } from '@tx-q7700/mortgage';
import type { BqId } from '../gateway/records';
import { reloadInView } from '../gateway/request-cache';
import { CalculationStarter } from '../shared/calculation-starter';
import { ContactAdvisorComponent } from '../shared/contact-advisor.component';
import { InformationMessageComponent } from './information-message.component';
import { type LoanSurveillanceResult, LoanSurveillanceResultsService } from './loan-surveillance-results.service';

/** The suggestions of the loan surveillance for the loan on screen. */
@Component({
  selector: 'app-loan-surveillance-results',
  imports: [
    ClickTelemetryDirective,
    ContactAdvisorComponent,
    DateOnlyPipe,
    InformationMessageComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitFlag,
    KitPlaceholder,
    KitSectionHeader,
    RenderTelemetryDirective,
    TranslatePipe,
  ],
  providers: [CalculationStarter],
  templateUrl: './loan-surveillance-results.component.html',
  styles: `
    :host {
      max-width: 720px;
    }
    .result {
      display: grid;
      justify-items: start;
      gap: var(--kit-space-xs);
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanSurveillanceResultsComponent {
  /**
   * Not among this component's own providers, and not provided in root, so an injector above must
   * supply it.
   */
  private readonly service = inject(LoanSurveillanceResultsService);
  /**
   * Belongs to this component alone. It is destroyed together with it, which cancels a calculation
   * that is still loading.
   */
  private readonly starter = inject(CalculationStarter);

  /**
   * The stream stays open after its first value, so a change of customer or loan replaces the list
   * without a new resource.
   */
  protected readonly hitList = rxResource({ stream: () => this.service.getLoanSurveillanceHitList$() });
  protected readonly isStarting = this.starter.isLoading;
  protected readonly metricParams = computed(() => {
    // The check comes first because reading the value of a failed resource throws. Without a value
    // the parameters are false and undefined.
    const results = this.hitList.hasValue() ? this.hitList.value().results : [];
    return { flagExist: this.flagExist(results), effectiveLoanId: this.getEffectiveLoanId(results) };
  });

  constructor() {
    reloadInView(this.hitList);
  }

  /** True if one of the suggestions has a flag in the overview. */
  protected flagExist(results: readonly LoanSurveillanceResult[]): boolean {
    // Relies on the results service giving "success" to exactly the two categories that also have
    // a flag text in the overview. A new colour there changes this answer too.
    return results.some(({ flagColor }) => flagColor === 'success');
  }

  /** All results belong to the same loan, so the first one is enough. */
  protected getEffectiveLoanId(results: readonly LoanSurveillanceResult[]): BqId | undefined {
    // Undefined for an empty list.
    return results[0]?.effectiveBqLoanId;
  }

  /**
   * The present loan and the suggested product travel together. The reference number becomes a
   * text, and stays undefined if there is none.
   */
  protected calculate(result: LoanSurveillanceResult): void {
    this.starter.start((api) =>
      api.navigateToMortgageCalculation({
        bqLoanIds: [result.effectiveBqLoanId],
        refNumber: result.customerRefNumber?.toString(),
        calculationScenarioType: 'LOAN_SURVEILLANCE',
        bqLoanProductId: result.newLoanBqProductId,
      }),
    );
  }
}

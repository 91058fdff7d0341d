/*
 * Draws one loan as a pressable card with its name, outstanding debt, next payment and, if there
 * is a visible flag, a coloured header. All data comes in through inputs, and the card requests
 * nothing itself. The instalments input has three states: an answer shows the payment, null shows
 * a loading mark, and undefined removes the row, which is how the parent reports a failed request.
 * The same flag and loan also feed the telemetry parameters.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { BrolantaLogoComponent, ClickTelemetryDirective, RenderTelemetryDirective } from '@tx-q7700/mortgage';
import type { BqId, InstalmentsAnswer, LoanSummary } from '../gateway/records';
import { BqAmountPipe } from '../shared/bq-amount.pipe';
import type { LoanSurveillanceFlag } from '../surveillance/loan-surveillance-flag.service';

/** Card of a loan. Pressing it opens the loan's page. */
@Component({
  selector: 'app-mortgage-loan',
  imports: [
    BqAmountPipe,
    BrolantaLogoComponent,
    ClickTelemetryDirective,
    KitCard,
    KitItem,
    KitSectionHeader,
    RenderTelemetryDirective,
    TranslatePipe,
  ],
  template: `
    @if (loan(); as loan) {
      <kit-card
        pressable
        appClicked="loan"
        appRendered="loan"
        [metricParams]="metricParams()"
        (click)="selectLoan(loan.bqLoanId)"
      >
        @if (loanSurveillanceFlag()?.isVisible) {
          <kit-section-header
            slot="header"
            [themeColor]="loanSurveillanceFlag()?.flagLevel"
            [title]="loanSurveillanceFlag()?.flagText ?? '' | translate"
          />
        }
        <kit-item disclosure="arrow-more">
          <h3 class="kit-bold">{{ loan.bqLoanProductDisplayName }}</h3>
        </kit-item>
        <kit-item size="sm">
          {{ 'housing.outstanding-debt' | translate }}
          <span slot="end" class="kit-amount">
            {{ loan.principalAmountOutstanding | bqAmount: { digitsInfo: '1.0-0' } }}
          </span>
        </kit-item>
        @let answer = instalments();
        @if (answer !== undefined) {
          <kit-item size="sm">
            {{ 'housing.next-payment' | translate }}
            <span slot="end" class="kit-amount">
              @if (answer) {
                {{ answer.currentInstalment?.payment | bqAmount: { digitsInfo: '1.0-0' } }}
              } @else {
                <span class="kit-late"></span>
              }
            </span>
          </kit-item>
        }
        <div slot="footer"><app-brolanta-logo isSmall /></div>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MortgageLoanComponent {
  /**
   * Nothing is drawn while this is null or undefined, so the template can read the loan's fields
   * without further checks.
   */
  readonly loan = input<LoanSummary | null>();
  /** Null while loading. */
  readonly instalments = input<InstalmentsAnswer | null>();
  /**
   * The header appears only if isVisible is true. A flag object that is not visible has the same
   * effect as no flag.
   */
  readonly loanSurveillanceFlag = input<LoanSurveillanceFlag | null>();

  private readonly navigation = inject(NavController);

  /**
   * Sent with both the rendered and the clicked event. A missing flag is reported as false with an
   * empty text. The text is the translation key, not the translated words, so the values are the
   * same in every language.
   */
  protected readonly metricParams = computed(() => ({
    isFlagVisible: this.loanSurveillanceFlag()?.isVisible ?? false,
    flagText: this.loanSurveillanceFlag()?.flagText ?? '',
    bqLoanId: this.loan()?.bqLoanId,
  }));

  /**
   * The id is passed as a path segment of its own, so loan 1 opens /loans/1. The promise of the
   * navigation is deliberately not awaited.
   */
  selectLoan(bqLoanId: BqId): void {
    void this.navigation.navigateForward(['/loans', bqLoanId]);
  }
}

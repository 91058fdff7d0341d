/*
 * Shows a card for a loan at another lender and lets the customer start giving the consent that
 * lender asks for. A click on the card or on its button runs the same handler, which passes the
 * lender's creditorType to the consent service. The facade reports whether such a start is in
 * progress, which marks the button as busy, and the service decides whether the flag reads as
 * missing or as updating.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { LivingTelemetryClickDirective } from '../../base/telemetry/living-telemetry-click.directive';
import type { HomeLoan } from '../contract';
import { LoansKeyFiguresFacade } from '../loans-key-figures.facade';
import { EConsentService } from './e-consent.service';

/** Card of a loan whose lender shares no figures without the customer's consent. */
@Component({
  selector: 'qzl-loan-consent-missing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, KitButton, KitCard, KitItem, KitSectionHeader, LivingTelemetryClickDirective, TranslatePipe],
  template: `
    <kit-card data-testid="consent-missing" (click)="collectConsent($event)">
      <kit-section-header
        slot="header"
        themeColor="warning"
        data-testid="consentMissing_flag"
        [subtitle]="
          ((eConsent.showUpdateText$ | async)
            ? 'livingSite_loan_consent_updating_flag_text'
            : 'livingSite_loan_consent_missing_flag_text'
          ) | translate
        "
      />
      <kit-item>
        <h3 class="kit-bold">{{ loan().shortName }}</h3>
        <p>{{ loan().creditorName }}</p>
      </kit-item>
      <div slot="footer" class="buttons">
        <button
          kitButton
          attentionLevel="2"
          data-testid="collect-consent-button"
          qzlTelemetryClick="living_site_collectConcentBtn"
          [class.is-busy]="isStarting$ | async"
          (click)="collectConsent($event)"
        >
          {{ 'livingSite_collectConsentBtnText' | translate }}
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    div.buttons {
      padding-block: var(--kit-space-s);
    }
  `,
})
export class LoanConsentMissingComponent {
  protected readonly eConsent = inject(EConsentService);
  /**
   * Comes from the shared store, not from this card, so while one consent is being started the
   * button of each card shown is marked busy.
   */
  protected readonly isStarting$ = inject(LoansKeyFiguresFacade).collectConsentIsLoading$;
  readonly loan = input.required<HomeLoan>();

  protected collectConsent(click: Event): void {
    // The button lies inside the card and both listen for clicks. Without this, a click on the
    // button would bubble up to the card and start the consent twice.
    click.stopPropagation();
    const { creditorType } = this.loan();
    // A loan without a creditorType can't be matched to a lender, so the click then does nothing.
    if (creditorType) this.eConsent.startCollectConsent(creditorType);
  }
}

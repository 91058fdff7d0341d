import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitSectionHeader } from '@tx-q7700/kit';

/** Shown after an order: asks for the consent to fetch tax data, with which the bank answers sooner. */
@Component({
  selector: 'qzl-cta-success',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitFailed, KitSectionHeader, MicroFrontendDirective, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <kit-card>
      <kit-section-header
        slot="header"
        [title]="'additionalLoanAgreementOrdered_additionalOptions_title' | translate"
        [subtitle]="'additionalLoanAgreementOrdered_additionalOptions_note' | translate"
      />
      <hr class="kit-divider" />
      <cx1-mf-tax-consent-item cvxMicroFrontend #taxConsent="cvxMicroFrontend" />
      @if (taxConsent.hasFailed()) {
        <kit-failed [what]="'user-profile.tax-consent' | translate" (retry)="taxConsent.load()" />
      }
    </kit-card>
  `,
  styles: `
    hr {
      margin-top: var(--kit-space-s);
    }
    /* Hides the item's own line, which would double the line above it. */
    cx1-mf-tax-consent-item {
      --kit-line: transparent;
    }
  `,
})
export class CtaSuccessComponent {}

/*
 * Lists the costs of a security in a modal, one section for each cost with its rate, an
 * explanation and a disclaimer. The list arrives as an input and is shown in the given order.
 * Links to further information go through SecurityActionsService, which also deals with a page
 * that fails to open.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { InvestorInfoCost } from '../gateway';
import { SecurityActionsService } from './security-actions.service';

/**
 * The rates are already in percent: the template rounds them to at most three decimals and adds
 * the sign without multiplying, so 0.25 is shown as 0.25% and 1.23456 as 1.235% in an English
 * locale. A sub-cost takes precedence over the detail text, so a cost with both shows just the
 * sub-cost. Sections are tracked by position.
 */
@Component({
  selector: 'cx3-security-details-investor-info',
  imports: [DecimalPipe, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.securities.security-details.info.costs' | translate }}</kit-title>
    @for (cost of informationList(); track $index) {
      <section>
        <h2>
          {{ cost.header }} <span class="kit-amount">{{ cost.rate | number: '1.0-3' }}%</span>
        </h2>
        @if (cost.subCost; as subCost) {
          <p>
            {{
              'investment.securities.security-details.info.sub-cost'
                | translate: { sign: subCost.sign, rate: subCost.rate | number: '1.0-3', text: subCost.text }
            }}
          </p>
        } @else if (cost.detailText) {
          <p>{{ cost.detailText }}</p>
        }
        <hr class="kit-divider" />
        <p class="kit-muted">{{ cost.disclaimer }}</p>
        @if (cost.url; as url) {
          <button class="kit-link" type="button" (click)="openDisclaimerUrl(url)">
            {{ 'investment.securities.security-details.info.read-more-about-commission' | translate }}
          </button>
        }
      </section>
    }
  `,
  styleUrl: '../kit/styles/close-sections.css',
  styles: `
    h2 {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 16px;
    }
    .kit-link {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsInvestorInfoComponent {
  private readonly actions = inject(SecurityActionsService);

  /**
   * SecurityActionsService.showInvestorInfo passes the list under this name in componentProps, so
   * the two names have to change together. With the empty default, only the title appears.
   */
  readonly informationList = input<readonly InvestorInfoCost[]>([]);

  protected openDisclaimerUrl(url: string): void {
    this.actions.openPage(url);
  }
}

import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { LivingRouterService } from '../base/living-router.service';
import { LivingSettingsFacade } from '../base/stores/settings';
import { HomePurchaseCalculatorComponent } from '../homes/home-purchase-calculator.component';
import { PromotionCardComponent } from '../homes/promotion-card.component';
import { ValuationsSectionComponent } from '../homes/valuations-section.component';
import { LoanNotificationsComponent } from './notifications/loan-notifications.component';

/** What the customer's homes are worth, and what happens to his loans soon. */
@Component({
  selector: 'qzl-living-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    HomePurchaseCalculatorComponent,
    LoanNotificationsComponent,
    MicroFrontendDirective,
    PromotionCardComponent,
    ValuationsSectionComponent,
  ],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  host: { class: 'kit-stack' },
  template: `
    <qzl-valuations-section />
    <qzl-loan-notifications [applyTopMarginAutomatically]="false" />
    <qzl-boligkoebsberegner />
    <qzb-kursliste-card cvxMicroFrontend (click)="openPricelistWebView()" />
    <qzl-promotion-card [config]="promotion()" />
  `,
  styles: `
    /* Without its application it takes no room. */
    qzb-kursliste-card:not(:defined) {
      display: none;
    }
  `,
})
export class LivingOverviewComponent {
  private readonly router = inject(LivingRouterService);
  protected readonly promotion = toSignal(inject(LivingSettingsFacade).livingSitePromotionCard$);

  protected openPricelistWebView(): void {
    void this.router.navigateToPricelist();
  }
}

/*
 * Lays out the sections of the overview one below the other and passes the configured promotion on
 * to its card. It requests no data itself. The price list card is a custom element from a
 * separately loaded application, so the schema makes Angular accept its tag, and the style hides
 * it until the browser knows the element. A click on that card is handled here and leads to the
 * price list.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { LivingRouterService } from '../base/living-router.service';
import { LivingSettingsFacade } from '../base/stores/settings';
import { HomePurchaseCalculatorComponent } from '../homes/home-purchase-calculator.component';
import { PromotionCardComponent } from '../homes/promotion-card.component';
import { ValuationsSectionComponent } from '../homes/valuations-section.component';
import { LoanNotificationsComponent } from './notifications/loan-notifications.component';

/** Overview: the values of the customer's homes, and upcoming events of his loans. */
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
    /* Takes no space if its feature application isn't loaded. */
    qzb-kursliste-card:not(:defined) {
      display: none;
    }
  `,
})
export class LivingOverviewComponent {
  private readonly router = inject(LivingRouterService);
  /**
   * Undefined until the settings have emitted, so the promotion card must cope with having no
   * configuration at first.
   */
  protected readonly promotion = toSignal(inject(LivingSettingsFacade).livingSitePromotionCard$);

  /**
   * Handles the click in this component because the card comes from another application and has no
   * link to this router service.
   */
  protected openPricelistWebView(): void {
    void this.router.navigateToPricelist();
  }
}

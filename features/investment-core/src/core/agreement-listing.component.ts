/*
 * Loads the agreements once, when the component is created, and keeps them in a signal that the
 * template draws as a list. A click on an item opens the agreement in a modal. The list stays as
 * it was loaded until the component is created again.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { take } from 'rxjs';
import type { Agreement, AgreementType } from '../contract';
import { InvestmentModalsService } from './investment-modals.service';
import { TradeSetupService } from './trade-setup.service';

/** The customer's investment agreements, each to be read and cancelled; nothing for a customer without any. */
@Component({
  selector: 'cx3-agreement-listing',
  imports: [KitItem, TranslatePipe],
  template: `
    @if (agreements().length > 0) {
      <hr class="kit-divider" />
      @for (agreement of agreements(); track agreement.agreementType) {
        <kit-item selectable disclosure="arrow-more" (click)="openAgreement(agreement.agreementType)">
          <h3>{{ 'investment.agreement.' + agreement.agreementType.toLowerCase() + '.name' | translate }}</h3>
        </kit-item>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementListingComponent {
  private readonly modals = inject(InvestmentModalsService);
  /**
   * Empty while loading and after a failure, so the template shows neither divider nor items in
   * those cases.
   */
  protected readonly agreements = signal<readonly Agreement[]>([]);

  constructor() {
    const telemetry = inject(TelemetryService);
    // `takeUntilDestroyed()` without an argument needs an injection context, so this chain must
    // stay in the constructor.
    inject(TradeSetupService)
      .getAgreements()
      .pipe(take(1), takeUntilDestroyed())
      .subscribe({
        next: ({ agreements }) => this.agreements.set(agreements),
        error: () => telemetry.trackError(new Error('Failed loading investment agreements')),
      });
  }

  /**
   * Passes the type on unchanged; only the template's translation key is in lower case, so
   * "REAL_TIME" is named by `investment.agreement.real_time.name`.
   */
  protected openAgreement(agreementType: AgreementType): void {
    this.modals.showModal('AGREEMENT', { modalConfig: { componentProps: { agreementType, settingsMode: true } } });
  }
}

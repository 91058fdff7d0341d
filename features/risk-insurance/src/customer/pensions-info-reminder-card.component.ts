/*
 * Shows a card whose button opens the pensions modal through `PensionsInfoService`. Whether the
 * primary customer in the store has a date for his last report decides the texts, the icon and the
 * telemetry event. After a successful update the service requests the insurances again, and the
 * card follows the store when the new customer arrives. The card doesn't check the age of the
 * report: any date selects the texts for an old one.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { selectPrimaryCustomer } from '../contract';
import { PensionsInfoService } from './pensions-info.service';

/**
 * Translation keys, not texts. Has the same fields as `NO_REPORT`, so the template can read either
 * through `texts()`.
 */
const OLD_REPORT = {
  title: 'risk-insurance.pensions-info-reminder-card.old-report.title',
  text: 'risk-insurance.pensions-info-reminder-card.old-report.text',
  button: 'risk-insurance.pensions-info-reminder-card.old-report.button',
};
const NO_REPORT = {
  title: 'risk-insurance.pensions-info-reminder-card.no-report.title',
  text: 'risk-insurance.pensions-info-reminder-card.no-report.text',
  button: 'risk-insurance.pensions-info-reminder-card.no-report.button',
};

/** Reminds the customer to fetch his pensions with other providers, because they are missing or old. */
@Component({
  selector: 'pensions-info-reminder-card',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  styles: `
    h2 {
      margin: 0 0 var(--kit-space-xxs);
      font-size: var(--kit-font-size-md);
    }

    p {
      margin: 0 0 var(--kit-space-s);
    }
  `,
  template: `
    <kit-card hasPadding>
      <h2>{{ texts().title | translate }}</h2>
      <p>{{ texts().text | translate }}</p>
      <button kitButton type="button" attentionLevel="2" (click)="openPensionsInfoModal()">
        @if (hasPensionsInfoReport()) {
          <kit-icon name="update" />
        }
        {{ texts().button | translate }}
      </button>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsInfoReminderCardComponent {
  private readonly pensionsInfo = inject(PensionsInfoService);
  private readonly customer = inject(Store).selectSignal(selectPrimaryCustomer);

  /**
   * Also false while the store has no customer yet, so the card then shows the texts for a missing
   * report.
   */
  protected readonly hasPensionsInfoReport = computed(() => !!this.customer()?.pensionInfoLastUpdated);
  protected readonly texts = computed(() => (this.hasPensionsInfoReport() ? OLD_REPORT : NO_REPORT));

  protected openPensionsInfoModal(): void {
    // Read before the modal opens, so the event tells what the customer saw when he clicked. With
    // a date, the type becomes `prg_risk_insurance_old_report_open_update_pensioninfo`.
    const report = this.hasPensionsInfoReport() ? 'old' : 'no';
    void this.pensionsInfo.openPensionsInfoModal(
      'empty-pension-card',
      `prg_risk_insurance_${report}_report_open_update_pensioninfo`,
    );
  }
}

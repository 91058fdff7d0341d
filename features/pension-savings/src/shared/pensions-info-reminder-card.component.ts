/*
 * Shows a card whose texts and icon depend on whether the loaded pensions have a report date. The
 * template follows the store through a signal, so a reload that brings a report switches the texts
 * by itself. The constructor tracks which variant the customer has, and the button passes a
 * matching location to the modal service.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { selectPensionSavings } from '../data';
import { PensionTrackingService } from './pension-tracking.service';
import { PensionsInfoModalService } from './pensions-info-modal.service';

/** Asks the customer to fetch a report from the national pension-information service, or to update an old one. */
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
    @let texts = hasPensionsInfoReport() ? oldReport : noReport;
    <kit-card hasPadding>
      <h2 class="kit-bold">{{ texts.title | translate }}</h2>
      <p>{{ texts.text | translate }}</p>
      <button kitButton type="button" (click)="openPensionsInfoModal()">
        @if (hasPensionsInfoReport()) {
          <kit-icon customName="update" />
        }
        {{ texts.button | translate }}
      </button>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsInfoReminderCardComponent {
  private readonly tracking = inject(PensionTrackingService);
  private readonly modal = inject(PensionsInfoModalService);
  private readonly pensionSavings = inject(Store).selectSignal(selectPensionSavings);

  /**
   * Translation keys, not texts. The template picks this object or `noReport` and reads the same
   * properties from either, so both must keep the same shape.
   */
  protected readonly oldReport = {
    title: 'pension-savings.pensions-info-reminder-card.old-report.title',
    text: 'pension-savings.pensions-info-reminder-card.old-report.text',
    button: 'pension-savings.pensions-info-reminder-card.old-report.button',
  };
  protected readonly noReport = {
    title: 'pension-savings.pensions-info-reminder-card.no-report.title',
    text: 'pension-savings.pensions-info-reminder-card.no-report.text',
    button: 'pension-savings.pensions-info-reminder-card.no-report.button',
  };
  /**
   * False also while the pensions are not loaded yet, because the signal is undefined then.
   */
  protected readonly hasPensionsInfoReport = computed(() => !!this.pensionSavings()?.reportDate);

  /**
   * Sends one event for each card created. The stream waits for the pensions and completes after
   * its first value, so it needs no unsubscribing, and a later reload sends no second event.
   */
  constructor() {
    this.tracking.getPensionSavings().subscribe(({ reportDate }) =>
      this.tracking.trackUserAction({
        type: `prg_pension_savings_user_has_update_pension_info_reminder_${reportDate ? 'with' : 'no'}_report`,
      }),
    );
  }

  /**
   * The location is built at the time of the click, for example
   * `update_pensions_info_reminder_has_report` once a report is there.
   */
  protected openPensionsInfoModal(): void {
    void this.modal.openPensionsInfoModal(
      `update_pensions_info_reminder_${this.hasPensionsInfoReport() ? 'has' : 'no'}_report`,
    );
  }
}

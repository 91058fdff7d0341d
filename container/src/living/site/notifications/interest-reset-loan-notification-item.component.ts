import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LoanNotification } from '../../base/contract';
import { LivingTelemetryClickDirective } from '../../base/telemetry/living-telemetry-click.directive';
import { raiseLivingEvent } from '../../homes/contract';
import { LoanNotificationItemComponent } from './loan-notification-item.component';

/** The interest of a loan is set again: some day, or soon enough for the customer to choose. */
@Component({
  selector: 'qzl-interest-reset-loan-notification-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LivingTelemetryClickDirective, LoanNotificationItemComponent, TranslatePipe],
  template: `
    @if (notification(); as notification) {
      @switch (notification.status) {
        @case ('GREEN') {
          <qzl-loan-notification-item [notification]="notification">
            @if (notification.firstRateFixingDate; as date) {
              {{ 'livingSite_loanNotification_firstRateFixingDate' | translate: { date } }}
            }
          </qzl-loan-notification-item>
        }
        @case ('YELLOW') {
          <qzl-loan-notification-item
            [selectable]="true"
            [notification]="notification"
            qzlTelemetryClick="interestreset_loannotification_item"
            (click)="navigateToLoanListOptions()"
          >
            {{ 'livingSite_loanNotification_interestReset' | translate }}
          </qzl-loan-notification-item>
        }
      }
    }
  `,
})
export class InterestResetLoanNotificationItemComponent {
  readonly notification = input<LoanNotification>();

  protected navigateToLoanListOptions(): void {
    const { propertyNo = '', documentId = '', inFrozenZone = false, firstRateFixingDate = '' } = this.notification()!;
    raiseLivingEvent('navigateFromNotificationToLoanListOptions', {
      propertyNo,
      documentId,
      inFrozenZone,
      firstRateFixingDate,
    });
  }
}

/*
 * Chooses a text by the status of the notification and projects it into the common layout. GREEN
 * tells the remaining years and YELLOW the day on which the period ends. If the figure is missing,
 * a general text is used instead. Any other status renders nothing, as does a missing
 * notification.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LoanNotification } from '../../base/contract';
import { LoanNotificationItemComponent } from './loan-notification-item.component';

/** Says how many years a loan is still free of instalments, or on which day this ends if that is soon. */
@Component({
  selector: 'qzl-instalment-free-loan-notification-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoanNotificationItemComponent, TranslatePipe],
  template: `
    @if (notification(); as notification) {
      @switch (notification.status) {
        @case ('GREEN') {
          <qzl-loan-notification-item [notification]="notification">
            @if (notification.instalmentFreeExpirationYears; as years) {
              {{ 'livingSite_loanNotification_instalmentFreeExpirationYears' | translate: { years } }}
            } @else {
              {{ 'livingSite_loanNotification_instalmentFree' | translate }}
            }
          </qzl-loan-notification-item>
        }
        @case ('YELLOW') {
          <qzl-loan-notification-item [notification]="notification">
            @if (notification.instalmentFreeExpirationDate; as date) {
              {{ 'livingSite_loanNotification_instalmentFreeExpirationDate' | translate: { date } }}
            } @else {
              {{ 'livingSite_loanNotification_instalmentFreeExpiration' | translate }}
            }
          </qzl-loan-notification-item>
        }
      }
    }
  `,
})
export class InstalmentFreeLoanNotificationItemComponent {
  /**
   * 0 years count as missing, because the template tests for a truthy value: a GREEN notification
   * then only says that the loan is free of instalments.
   */
  readonly notification = input<LoanNotification>();
}

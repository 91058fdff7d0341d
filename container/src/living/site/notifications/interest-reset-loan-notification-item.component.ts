/*
 * Chooses the text by status: GREEN names the date of the reset, YELLOW invites the customer to
 * look at the loan's options. For that it needs a document, which it takes from the notification
 * or looks up among the homes in the store. A click on YELLOW then leaves as a window-wide event
 * for others to handle, and no navigation happens here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { LoanNotification } from '../../base/contract';
import { LivingTelemetryClickDirective } from '../../base/telemetry/living-telemetry-click.directive';
import { raiseLivingEvent } from '../../homes/contract';
import { LoansKeyFiguresFacade } from '../loans-key-figures.facade';
import { LoanNotificationItemComponent } from './loan-notification-item.component';

/** Says when the interest of a loan will be reset. If that is soon, it opens the loan's options. */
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
            [selectable]="!!documentId()"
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
  /**
   * Starts as an empty list, so that `documentId` can be computed before the homes have arrived.
   * It is computed again when they do.
   */
  private readonly homes = toSignal(inject(LoansKeyFiguresFacade).homes$, { initialValue: [] });
  /** If the notification has no `documentId`, uses the loan with the same name, provided that there is only one. */
  protected readonly documentId = computed(() => {
    const { documentId, propertyNo, loanName } = this.notification() ?? {};
    // Without a `propertyNo` the result is falsy even if there is a document, since the options
    // need both. Otherwise the notification's own document wins over the lookup.
    if (!propertyNo || documentId) return propertyNo && documentId;
    const home = this.homes().find((each) => each.propertyNo === propertyNo);
    // Names aren't unique. With the loans D2 and D3 both called F5, `others` holds D3 and the
    // result is `undefined`; with D2 alone it is D2.
    const [loan, ...others] = home?.loans?.filter(({ shortName }) => shortName === loanName) ?? [];
    return others.length ? undefined : loan?.documentId;
  });

  protected navigateToLoanListOptions(): void {
    const { propertyNo = '', inFrozenZone = false, firstRateFixingDate = '' } = this.notification()!;
    const documentId = this.documentId();
    // The click is bound even if the row isn't selectable, so it must be ignored here when no
    // document was found.
    if (!documentId) return;
    raiseLivingEvent('navigateFromNotificationToLoanListOptions', {
      propertyNo,
      documentId,
      inFrozenZone,
      firstRateFixingDate,
    });
  }
}

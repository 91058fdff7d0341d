/*
 * Shows the notifications from the store, each through the component for its type. A list that is
 * already there stays visible while loading again or after a failure; the placeholder and the
 * error card appear only if there has been no list yet. An empty list shows nothing. The component
 * doesn't load on its own account, apart from the retry button.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed, KitItem, KitPlaceholder } from '@tx-q7700/kit';
import { LoanNotificationsFacade } from '../../base/stores/loan-notifications';
import { InstalmentFreeLoanNotificationItemComponent } from './instalment-free-loan-notification-item.component';
import { InterestResetLoanNotificationItemComponent } from './interest-reset-loan-notification-item.component';

/** Notifications about upcoming events of the customer's loans. */
@Component({
  selector: 'qzl-loan-notifications',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    InstalmentFreeLoanNotificationItemComponent,
    InterestResetLoanNotificationItemComponent,
    KitCard,
    KitFailed,
    KitItem,
    KitPlaceholder,
    TranslatePipe,
  ],
  host: { '[class.margin-top]': 'applyTopMargin()' },
  template: `
    @if (notifications()?.length) {
      <kit-card>
        <kit-item>
          <h2>
            <span class="kit-bold">{{ 'livingSite_loanNotification_header' | translate }}</span>
          </h2>
        </kit-item>
        @for (notification of notifications(); track $index) {
          @switch (notification.type) {
            @case ('INTEREST_RESET') {
              <qzl-interest-reset-loan-notification-item [notification]="notification" />
            }
            @case ('INSTALMENT_FREE') {
              <qzl-instalment-free-loan-notification-item [notification]="notification" />
            }
          }
        }
      </kit-card>
    } @else if (!notifications() && isLoading()) {
      <kit-card><kit-placeholder avatar [count]="4" /></kit-card>
    } @else if (!notifications() && hasError()) {
      <kit-card flat>
        <kit-failed [title]="'livingSite_loanNotificationError' | translate" (retry)="load()" />
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(.margin-top) {
      margin-top: 24px;
    }
  `,
})
export class LoanNotificationsComponent {
  private readonly facade = inject(LoanNotificationsFacade);
  /**
   * Without an initial value, this is `undefined` until the facade emits a list. The template
   * relies on the difference between `undefined` and an empty list.
   */
  protected readonly notifications = toSignal(this.facade.notifications$);
  protected readonly isLoading = toSignal(this.facade.isLoading$);
  protected readonly hasError = toSignal(this.facade.hasError$);

  /** Adds a margin above the notifications once there are any. Set this to false if the parent has its own spacing. */
  readonly applyTopMarginAutomatically = input(true);
  /**
   * Writable and public, so a parent can also set it. Nothing here sets it back to false, so the
   * margin stays once it has appeared and the page doesn't jump during a later load.
   */
  readonly applyTopMargin = signal(false);
  /**
   * An error counts as content, since its card needs the margin as well. While loading it is
   * false, so the placeholder alone doesn't bring the margin.
   */
  private readonly hasContent = computed(
    () => !this.isLoading() && (!!this.hasError() || !!this.notifications()?.length),
  );

  constructor() {
    // Runs again whenever one of the signals it has read changes, which is how a late answer still
    // gets its margin.
    effect(() => {
      if (this.applyTopMarginAutomatically() && this.hasContent()) this.applyTopMargin.set(true);
    });
  }

  protected load(): void {
    this.facade.loadNotifications();
  }
}

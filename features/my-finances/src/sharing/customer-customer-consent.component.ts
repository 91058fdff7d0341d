/*
 * Maps the sharing status of the state to one of four cards, or to none. The cards can't overlap,
 * because each requires a different status, but they are dismissed in different ways: the end and
 * the refusal of a sharing are remembered on the device, the invitation is hidden by a flag in the
 * store, and the completed sharing by a signal in this component. Answers to an invitation are
 * passed to the sharing service.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoticesBase, readNews } from './notices-base';
import { NotificationCardComponent } from './notification-card.component';
import { otherCustomer } from './sharing.service';

/** Notices about sharing with another customer: an invitation, a refusal, the start or the end of the sharing. */
@Component({
  selector: 'my-finances-customer-customer-consent',
  imports: [NotificationCardComponent, TranslatePipe],
  template: `
    @if (status() === 'DELETE_PERMISSION' && isNew()) {
      <my-finances-notification-card
        [header]="
          'wealth.my-finances.notifications.customer-customer-sharing.partner-stopped-sharing.header' | translate
        "
        [messages]="[
          'wealth.my-finances.notifications.customer-customer-sharing.partner-stopped-sharing.message' | translate,
        ]"
        [primaryButtonText]="okText | translate"
        (primaryButtonClicked)="closeNews()"
      />
    }
    @if (isInvited()) {
      <div class="invitation" animate.enter="grows" animate.leave="shrinks">
        <my-finances-notification-card
          [header]="'wealth.my-finances.notifications.customer-customer-sharing.awaiting-invitation.header' | translate"
          [messages]="[
            'wealth.my-finances.notifications.customer-customer-sharing.awaiting-invitation.message'
              | translate: { name: name() },
          ]"
          [secondaryButtonText]="'wealth.my-finances.notifications.secondary-button' | translate"
          [primaryButtonText]="'wealth.my-finances.notifications.primary-button' | translate"
          (secondaryButtonClicked)="rejectInvitation()"
          (primaryButtonClicked)="acceptInvitation()"
        />
      </div>
    }
    @if (status() === 'OTHER_PERMISSION_REJECTED' && isNew()) {
      <my-finances-notification-card
        [header]="
          'wealth.my-finances.notifications.customer-customer-sharing.other-rejected-invitation.header' | translate
        "
        [messages]="[
          'wealth.my-finances.notifications.customer-customer-sharing.other-rejected-invitation.message'
            | translate: { name: name() },
        ]"
        [primaryButtonText]="okText | translate"
        (primaryButtonClicked)="closeNews()"
      />
    }
    @if (hasCompletedSharing()) {
      <my-finances-notification-card
        [header]="'wealth.my-finances.notifications.customer-customer-sharing.sharing-completed.header' | translate"
        [messages]="[sharingCreatedDescription() | translate: { name: name() }]"
        [primaryButtonText]="okText | translate"
        (primaryButtonClicked)="closeCompletedSharing()"
      />
    }
  `,
  styleUrls: ['./notices.css', './invitation.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerCustomerConsentComponent extends NoticesBase {
  /**
   * Separate from the topic 'bank-sharing', so that closing a card there doesn't affect the cards
   * here.
   */
  private readonly news = readNews('sharing');
  /**
   * Lives as long as this instance. A newly created component starts with false again and leaves
   * it to the state whether the card is due.
   */
  private readonly closedCompleteSharingCard = signal(false);

  protected readonly okText = 'wealth.my-finances.notifications.ok-button';
  protected readonly name = computed(() => otherCustomer(this.state()));
  protected readonly status = computed(() => this.state().viewSharing.sharingStatus);
  /**
   * Uses the view id of viewSharing, not the viewId of the state itself, because the news concerns
   * the view being shared. An example is 'v1 DELETE_PERMISSION'; once the status becomes
   * OTHER_PERMISSION_REJECTED, the id differs and the news is unread.
   */
  private readonly newsId = computed(() => `${this.state().viewSharing.viewId} ${this.status()}`);
  /**
   * Applies to the cards for the end and the refusal of a sharing; the other two have conditions
   * of their own.
   */
  protected readonly isNew = computed(() => !this.news.isRead(this.newsId()));
  /**
   * The flag hides the card after a refusal even while the status still reports the invitation.
   */
  protected readonly isInvited = computed(
    () =>
      this.status() === 'ADD_PERMISSION_TO_OTHER_CREATED' && !this.state().flags.performedRejectSharingInvitationAction,
  );
  /**
   * The status alone isn't enough, since it describes a sharing that exists, not one that has just
   * come about. The state must also report the completion, and the card must not have been closed
   * in this instance.
   */
  protected readonly hasCompletedSharing = computed(
    () =>
      this.status() === 'SHARING_CREATED' &&
      !!this.state().customerHasCompletedSharing &&
      !this.closedCompleteSharingCard(),
  );
  /**
   * Only 'ADVISOR' selects the adviser's message; another view type, or none, falls back to the
   * general one.
   */
  protected readonly sharingCreatedDescription = computed(() =>
    this.state().customerHasCompetedSharingOnViewType === 'ADVISOR'
      ? 'wealth.my-finances.notifications.customer-customer-sharing.sharing-completed.advisor-message'
      : 'wealth.my-finances.notifications.customer-customer-sharing.sharing-completed.message',
  );

  /**
   * Serves both the end and the refusal of a sharing, because newsId contains the status that is
   * current at the click.
   */
  protected closeNews(): void {
    this.news.markAsRead(this.newsId());
  }

  /**
   * Doesn't use the remembered news, so nothing about this card is written to the device.
   */
  protected closeCompletedSharing(): void {
    this.closedCompleteSharingCard.set(true);
  }

  /**
   * 'SHARED' says which kind of view is accepted; DraftConsentComponent calls the same method with
   * 'ADVISOR'. The second argument distinguishes this card from the settings, where the invitation
   * can be accepted too.
   */
  protected acceptInvitation(): void {
    this.sharing.accept('SHARED', 'accept_invitation_from_notification_clicked');
  }

  /**
   * The service takes care of the refusal, and the card disappears once the flag read by isInvited
   * is set.
   */
  protected rejectInvitation(): void {
    this.sharing.rejectInvitation('reject_invitation_from_notification_clicked');
  }
}

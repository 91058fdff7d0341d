/*
 * Shows one card to a customer while the sharing status says that an adviser has sent a draft. The
 * draft is looked up among all views of the state; it supplies the name in the message and the id
 * for a refusal. Accepting goes through the sharing service, whereas refusing dispatches an action
 * directly and logs it here.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { SharedWithUtil } from '../base';
import { DraftViewActions } from '../contract';
import { WeaTelemetry } from '../live';
import { NoticesBase } from './notices-base';
import { NotificationCardComponent } from './notification-card.component';

/** Shows that the adviser offers a draft, which would replace the customer's overview. */
@Component({
  selector: 'my-finances-draft-consent',
  imports: [NotificationCardComponent, TranslatePipe],
  template: `
    @if (isCustomer && advisorSentInvitationToOverrideView()) {
      <my-finances-notification-card
        id="advisor-invitation-to-override-view-card"
        [header]="header | translate"
        [messages]="messages()"
        [secondaryButtonText]="'wealth.my-finances.notifications.secondary-button' | translate"
        [primaryButtonText]="'wealth.my-finances.notifications.primary-button' | translate"
        (secondaryButtonClicked)="rejectAdvisorsInvitation()"
        (primaryButtonClicked)="customerAcceptsAdvisorsDraftAsCurrentView()"
      />
    }
  `,
  styleUrl: './notices.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DraftConsentComponent extends NoticesBase {
  private readonly telemetry = inject(WeaTelemetry);
  private readonly translate = inject(TranslateService);

  protected readonly header = 'wealth.my-finances.notifications.drafts.advisor-has-sent-invitation-to-new-view.header';
  /**
   * A plain value, read once, because the role comes from the static properties of the module. In
   * other roles the card is never rendered, whatever the status.
   */
  protected readonly isCustomer = inject(STATIC_MODULE_PROPS).role === 'customer';
  protected readonly advisorSentInvitationToOverrideView = computed(
    () => this.state().viewSharing.sharingStatus === 'ADD_PERMISSION_TO_ADVISOR_DRAFT',
  );
  /** Finds the offered draft, because an adviser may have several drafts. */
  private readonly draft = computed(() => {
    // The candidates are tried in order: the draft that the sharing refers to, then the first that
    // is waiting, then the first of all. With drafts 'a' (WAITING) and 'b' and the viewId 'b', the
    // result is 'b'; with a viewId that matches neither, it is 'a'. Without drafts it is
    // undefined, which the users of this signal have to handle.
    const { allViews, viewSharing } = this.state();
    const drafts = allViews.filter(({ type }) => type === 'ADVISOR');
    return (
      drafts.find(({ id }) => id === viewSharing.viewId) ??
      drafts.find(({ status }) => status === 'WAITING') ??
      drafts.at(0)
    );
  });
  protected readonly messages = computed(() => {
    const name = SharedWithUtil.getCustomerIdentifier(this.draft());
    // Without a name the conjunction is left out as well, so the message has no dangling "and".
    // With a name it gets a space on both sides, because it is inserted into the sentence.
    const and = name && ` ${this.translate.instant('wealth.my-finances.overview.and')} `;
    // Each entry becomes a paragraph of its own in the card. The texts are already translated, so
    // the template passes them on without the pipe that it uses for the header.
    return [
      this.translate.instant(
        'wealth.my-finances.notifications.drafts.advisor-has-sent-invitation-to-new-view.message',
        { name, and },
      ),
      this.translate.instant(
        'wealth.my-finances.notifications.drafts.advisor-has-sent-invitation-to-new-view.extraMessage',
      ),
    ];
  });

  protected customerAcceptsAdvisorsDraftAsCurrentView(): void {
    // Passes the kind of view and not the id of the draft found here; the refusal below does need
    // that id.
    this.sharing.accept('ADVISOR', 'accept_draft_as_current_view_consent_clicked');
  }

  protected rejectAdvisorsInvitation(): void {
    // Without a draft, the gateway refuses the change and the customer gets an error message.
    this.store.dispatch(DraftViewActions.rejectAdvisorDraft({ draftViewId: this.draft()?.id ?? '' }));
    // Logs the click itself, without waiting for the outcome of the refusal.
    this.telemetry.logAction('reject_draft_as_current_view_consent_clicked');
  }
}

/*
 * Shows the push record from the store as a warning with one or two buttons. Both buttons do the
 * same: they close the overlays, and neither changes a setting or the phone's permission.
 * PushRegistrationService opens this modal when the permission is denied.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitButton, KitEmptyState, Overlays } from '@tx-q7700/kit';
import { NotificationSettingsSelectors } from '../settings/notification-settings.store';

/** Explains that the customer's phone blocks the bank's notifications. */
@Component({
  selector: 'nfs-migration-push-permission-modal',
  imports: [KitButton, KitEmptyState],
  template: `
    @if (record(); as record) {
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [title]="record.contentTitle ?? ''"
        [subtitle]="record.body ?? ''"
      />
      <div class="buttons">
        @if (record.declineButtonText; as text) {
          <button kitButton attentionLevel="3" data-testid="decline" (click)="close()">{{ text }}</button>
        }
        <button kitButton data-testid="accept" (click)="close()">{{ record.acceptButtonText }}</button>
      </div>
    }
  `,
  styles: `
    .buttons {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(7rem, 1fr));
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushPermissionModalComponent {
  private readonly overlays = inject(Overlays);
  /**
   * Without a record the template stays empty, buttons included. A record without
   * declineButtonText gives only the accept button, and a missing title or body becomes an empty
   * text.
   */
  protected readonly record = inject(Store).selectSignal(NotificationSettingsSelectors.getPushModal);

  protected close(): void {
    void this.overlays.closeAll();
  }
}

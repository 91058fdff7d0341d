/*
 * Shows the root page of the settings from the store, and starts the registration for push
 * messages. Creating the component triggers both the loading of the pages and the permission
 * request. The template shows the page as soon as the selector returns one; until then it shows an
 * error with a retry, or a placeholder.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { PushRegistrationService } from '../push/push-registration.service';
import { NotificationSettingsActions, NotificationSettingsSelectors } from '../settings/notification-settings.store';
import { FootnoteComponent } from './footnote.component';
import { SummarySectionListComponent } from './summary-section-list.component';

/** The first page of the notification settings: what the bank notifies the customer about, and how. */
@Component({
  selector: 'nfs-notification-settings',
  imports: [FootnoteComponent, KitFailed, KitPage, KitPlaceholder, SummarySectionListComponent, TranslatePipe],
  template: `
    <kit-page [title]="page()?.pageTitle || ('settings.title' | translate)">
      @if (page(); as page) {
        <nfs-summary-section-list [sections]="page.sections ?? []" />
        @if (page.footer; as footer) {
          <nfs-footnote class="apart" [footnote]="footer" />
        }
      } @else if (hasError()) {
        <kit-failed
          size="page"
          [title]="'settings.error.title' | translate"
          [subtitle]="'settings.error.subtitle' | translate"
          (retry)="loadAgain()"
        />
      } @else {
        <kit-placeholder shape="cards" />
      }
    </kit-page>
  `,
  styles: `
    .apart {
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationSettingsComponent {
  private readonly store = inject(Store);
  /**
   * Until the page is there, or if it has no title, the toolbar falls back to a translated title.
   */
  protected readonly page = this.store.selectSignal(NotificationSettingsSelectors.getRootPage);
  protected readonly hasError = this.store.selectSignal(NotificationSettingsSelectors.hasError);

  constructor() {
    loadInView(() => this.store.dispatch(NotificationSettingsActions.getPageSettings()));
    // This returns at once and doesn't hold up the page. The service itself waits for the push
    // record from the store, and ignores this call if an earlier one is still running.
    inject(PushRegistrationService).requestPermissionAndSaveTokenIfNeeded();
  }

  /**
   * Called by the retry event of the error view, which appears only while there's no page to show.
   */
  protected loadAgain(): void {
    this.store.dispatch(NotificationSettingsActions.fetchPageSettings());
  }
}

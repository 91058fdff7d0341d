import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { NotificationSettingsActions, NotificationSettingsSelectors } from '../settings/notification-settings.store';
import { FootnoteComponent } from './footnote.component';
import { SummarySectionListComponent } from './summary-section-list.component';

/** A page below the first one, such as that of one kind of message. */
@Component({
  selector: 'nfs-notification-settings-summary',
  imports: [FootnoteComponent, KitPage, KitPlaceholder, SummarySectionListComponent],
  template: `
    <kit-page defaultBackHref="/" [toolbarTitle]="page()?.pageTitle ?? ''" [title]="page()?.title ?? ''">
      @if (isLoading()) {
        <kit-placeholder shape="cards" />
      } @else if (page(); as page) {
        @if (page.description || page.subtitle) {
          <div>
            @if (page.description; as description) {
              <p>{{ description }}</p>
            }
            @if (page.subtitle; as subtitle) {
              <p class="kit-muted">{{ subtitle }}</p>
            }
          </div>
        }
        <nfs-summary-section-list [sections]="page.sections ?? []" />
        @if (page.footer; as footer) {
          <nfs-footnote [footnote]="footer" />
        }
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationSettingsSummaryComponent {
  private readonly store = inject(Store);
  private readonly key = inject(ActivatedRoute).snapshot.paramMap.get('key') ?? '';
  protected readonly page = this.store.selectSignal(NotificationSettingsSelectors.getPage(this.key, 'SUMMARY_PAGE'));
  protected readonly isLoading = this.store.selectSignal(NotificationSettingsSelectors.isLoading);

  constructor() {
    this.store.dispatch(NotificationSettingsActions.getPageSettings());
  }
}

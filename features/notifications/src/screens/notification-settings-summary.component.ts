/*
 * Shows the summary page whose key is in the route. The pages come from the store: the component
 * asks for them when it's created, and the template then shows the page, an error with a retry, or
 * a placeholder. If the pages are there but none fits the key, the customer is sent to the first
 * page.
 */
import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { NotificationSettingsActions, NotificationSettingsSelectors } from '../settings/notification-settings.store';
import { FootnoteComponent } from './footnote.component';
import { SummarySectionListComponent } from './summary-section-list.component';

/** A page below the first one, for example for one kind of notification. */
@Component({
  selector: 'nfs-notification-settings-summary',
  imports: [FootnoteComponent, KitFailed, KitPage, KitPlaceholder, SummarySectionListComponent, TranslatePipe],
  template: `
    <kit-page [toolbarTitle]="page()?.pageTitle ?? ''" [title]="page()?.title ?? ''">
      @if (page(); as page) {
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationSettingsSummaryComponent {
  private readonly store = inject(Store);
  /**
   * Read once, when the component is created. A route without a key gives an empty text, which is
   * looked up like any other key.
   */
  private readonly key = inject(ActivatedRoute).snapshot.paramMap.get('key') ?? '';
  protected readonly page = this.store.selectSignal(NotificationSettingsSelectors.getPage(this.key, 'SUMMARY_PAGE'));
  /**
   * The template looks at this only when there's no page, so an error doesn't hide a page that is
   * already there.
   */
  protected readonly hasError = this.store.selectSignal(NotificationSettingsSelectors.hasError);

  constructor() {
    const router = inject(Router);
    const pages = this.store.selectSignal(NotificationSettingsSelectors.getPages);
    loadInView(() => this.store.dispatch(NotificationSettingsActions.getPageSettings()));
    // An unknown key leads to the first page, like any other unknown address.
    effect(() => {
      // Waiting for pages matters: before they're loaded, page() is empty for valid keys too, and
      // each direct visit would end up on the first page. replaceUrl takes the unknown address out
      // of the history, so the back button doesn't return to it.
      if (pages() && !this.page()) void router.navigateByUrl('/', { replaceUrl: true });
    });
  }

  /**
   * A retry dispatches fetchPageSettings, not the getPageSettings action of the first load.
   */
  protected loadAgain(): void {
    this.store.dispatch(NotificationSettingsActions.fetchPageSettings());
  }
}

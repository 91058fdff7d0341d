import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { WebViewService } from '../../core';
import { ENVIRONMENT } from '../../core/contract';

/**
 * The page behind the web view of the booking service. When the customer closes the web view, it goes back to the page
 * before.
 */
@Component({
  selector: 'tmq-book-meeting-webview',
  imports: [KitPage, TranslatePipe],
  template: `
    <kit-page [title]="'bookMeeting.pageTitle' | translate" (enter)="isShown = true" (leave)="isShown = false" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookMeetingWebviewComponent {
  private readonly bank = inject(ENVIRONMENT).bank;
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly webView = inject(WebViewService);
  protected isShown = true;

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((parameters) => ({ bookUrl: parameters.get('bookUrl'), title: parameters.get('title') ?? '' })),
        distinctUntilChanged(
          (previous, { bookUrl, title }) => previous.bookUrl === bookUrl && previous.title === title,
        ),
        filter(({ bookUrl }) => this.isBookingPage(bookUrl)),
        takeUntilDestroyed(),
      )
      .subscribe(({ bookUrl, title }) => void this.open(bookUrl!, title));
  }

  private async open(openUrl: string, title: string): Promise<void> {
    try {
      await this.webView.openWebView({ title, openUrl, targetBaseUrl: '', parameterNames: [] });
    } catch {
      return; // the customer sees that nothing opens, and goes back himself
    }
    if (this.isShown && !this.destroyRef.destroyed) this.location.back();
  }

  /**
   * Accepts only addresses of the booking service: any link can open this page, and it must not show another website as
   * the bank's.
   */
  private isBookingPage(bookUrl: string | null): boolean {
    if (!bookUrl || !URL.canParse(bookUrl)) return false;
    return new URL(bookUrl).origin === new URL(this.bank.bookMeetingUrl, this.document.baseURI).origin;
  }
}

/*
 * Shows one news article, chosen by the `id` in the route. The constructor hands the first load to
 * `loadInView`, and `article` holds the result, from which `details` derives the line below the
 * title. Clicks in the article's text arrive in `openLink`, which opens web addresses outside the
 * app, while a click on a security leads to its page.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, DateOnlyPipe, MarkupPipe, TimeOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitPage, KitPageHeader, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import {
  FadeAnimationDirective,
  Loaded,
  NavigationService,
  openInBrowser,
  ToastHelperService,
  TrackTag,
} from '../shell';
import { SearchButtonComponent } from '../discovery/search-button.component';
import {
  type ClickedChild,
  ClickOnChildDirective,
  FailedLoadingComponent,
  InvestmentSectionHeaderComponent,
  SecurityListComponent,
  SecurityTableComponent,
  VisibleDirective,
} from '../kit';
import { InfoService, type NewsArticle } from '../gateway';

/** The page of a news article, with the securities that it mentions. */
@Component({
  selector: 'cx3-news-article-page',
  imports: [
    ClickOnChildDirective,
    FadeAnimationDirective,
    FailedLoadingComponent,
    InvestmentSectionHeaderComponent,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    MarkupPipe,
    SearchButtonComponent,
    SecurityListComponent,
    SecurityTableComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './news-article-page.component.html',
  styleUrl: './news-article-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsArticlePageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly info = inject(InfoService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly dateOnly = new DateOnlyPipe();
  private readonly timeOnly = new TimeOnlyPipe();

  /**
   * Read once from the snapshot, so a later change of the route's parameters doesn't reach this
   * instance. The `!` relies on the route having `:id` in its path.
   */
  private readonly newsId = inject(ActivatedRoute).snapshot.paramMap.get('id')!;
  protected readonly article = new Loaded<NewsArticle>();
  /** The date, the time and the author of the article. */
  protected readonly details = computed(() => {
    const custom = this.article.value()?.custom;
    if (!custom) return '';
    const { publishTime, author } = custom;
    // `filter(Boolean)` drops missing parts before joining, so an article without an author gives
    // "03.03.2026 · 08:05" with no separator left at the end. The non-breaking spaces keep the
    // line together.
    return [this.dateOnly.transform(publishTime), this.timeOnly.transform(publishTime), author]
      .filter(Boolean)
      .join('\u00a0·\u00a0');
  });

  constructor() {
    loadInView(() => this.loadArticle());
  }

  protected loadArticle(): void {
    this.article.load(this.info.getNewsArticle(this.newsId));
  }

  /** Opens links in a browser: inside the app, the customer couldn't return from the external page. */
  protected openLink({ attributes }: ClickedChild): void {
    const address = attributes['href'] ?? '';
    // Only absolute http and https addresses are opened. A relative link such as "/tmq" or an
    // element without `href` does nothing, and a browser that fails to open leads to a toast.
    if (/^https?:/i.test(address)) openInBrowser(address, this.apis).catch(() => this.toasts.showToast());
  }

  protected navigateToSecurity(id: string): void {
    this.navigation.goToSecurityWithId(id, { tag: TrackTag.NEWS_ARTICLE });
  }
}

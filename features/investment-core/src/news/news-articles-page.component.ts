/*
 * Loads the financial news page by page and shows it under one header per day. Each response holds
 * groups of articles; the constructor flattens them into one list in `articles`, and `days` groups
 * that list again by date. Because the grouping runs over everything loaded so far, a day that is
 * split between two pages still gets a single section. The template shows an error, a placeholder
 * or the list, depending on the state of `articles`, and asks for the next page through
 * `fetchArticles`.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitCard,
  KitEmptyState,
  KitLoadMore,
  KitPage,
  KitPlaceholder,
  loadInView,
  type LoadOnDemandEvent,
  sections,
} from '@tx-q7700/kit';
import { map } from 'rxjs';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  LoadedPages,
  NavigationService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../shell';
import { SearchButtonComponent } from '../discovery/search-button.component';
import { FailedLoadingComponent, InvestmentSectionHeaderComponent } from '../kit';
import { InfoService, type NewsArticleGroup, type NewsArticleTeaser } from '../gateway';
import { NewsArticlePublishDatePipe } from './news-article-publish-date.pipe';
import { NewsArticlesListComponent } from './news-articles-list.component';

/**
 * Tells tracking and navigation that the customer came from this page.
 */
const tag = TrackTag.NEWS_ARTICLES;
/**
 * The date belongs to the group in the response. It is copied to each article, since it would
 * otherwise be lost when the groups are flattened.
 */
type DatedArticle = NewsArticleTeaser & Pick<NewsArticleGroup, 'publishDate'>;

/** The page with financial news, grouped by day. */
@Component({
  selector: 'cx3-news-articles-page',
  imports: [
    FailedLoadingComponent,
    AsyncPipe,
    FadeAnimationDirective,
    InvestmentSectionHeaderComponent,
    KitCard,
    KitEmptyState,
    KitLoadMore,
    KitPage,
    KitPlaceholder,
    NewsArticlePublishDatePipe,
    NewsArticlesListComponent,
    SearchButtonComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'investment-news.articles-page.title' | translate">
      <cx3-search-button slot="actions" />
      <p class="subtitle">
        {{ 'investment-news.articles-page.subtitle' | translate }}
        <button class="kit-link" type="button" data-testid="about" (click)="showAboutModal()">
          {{ 'investment-news.articles-page.about-link' | translate }}
        </button>
      </p>
      @if (articles.hasFailed()) {
        <cx3-investment-failed-loading size="page" (retry)="articles.reload()" />
      } @else if (articles.isLoading()) {
        <kit-card><kit-placeholder shape="rows" [count]="6" /></kit-card>
      } @else {
        <div class="kit-stack" fadeAnimation>
          @for (day of days(); track day.key) {
            <section>
              <cx3-investment-section-header [customSubtitle]="(day.key | newsArticlePublishDate | async) ?? ''" />
              <cx3-news-articles-list [items]="day.items" (itemSelect)="navigateToArticle($event.newsId)" />
            </section>
          } @empty {
            <kit-empty-state size="page" [title]="'investment-news.articles-page.empty' | translate" />
          }
          @if (articles.hasMore()) {
            <kit-load-more (loadOnDemand)="fetchArticles({ lod: $event })" />
          }
        </div>
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsArticlesPageComponent {
  private readonly info = inject(InfoService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly tracking = inject(TrackService);

  /**
   * The function gives the identity of an article. An article that comes again on the next page,
   * because the news has moved on in between, is then shown once.
   */
  protected readonly articles = new LoadedPages<DatedArticle>(({ newsId }) => newsId);
  /**
   * Before the first page arrives there is no value, and the empty list stands in for it. The key
   * of a section is its `publishDate`, which the template turns into "today", "yesterday" or a
   * date.
   */
  protected readonly days = computed(() => sections(this.articles.value() ?? [], ({ publishDate }) => publishDate));

  constructor() {
    // `start` receives a function and not a request, because the same function is called again
    // with the number of each further page. `hasMore` decides whether the template keeps
    // `kit-load-more` at the end of the list.
    loadInView(() =>
      this.articles.start('news', (page) =>
        this.info.getNewsArticles(page).pipe(
          map(({ articleGroups, hasNextPage }) => ({
            items: articleGroups.flatMap(({ publishDate, articles }) =>
              articles.map((article) => ({ ...article, publishDate })),
            ),
            hasMore: hasNextPage,
          })),
        ),
      ),
    );
  }

  protected fetchArticles({ lod }: { lod: LoadOnDemandEvent }): void {
    // The event is handed on because it carries the `complete` callback of the element that asked
    // for more.
    this.articles.loadMore(lod);
  }

  protected navigateToArticle(newsId: string): void {
    this.navigation.goToNewsArticle(newsId, { tag });
  }

  protected showAboutModal(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_NEWS_ARTICLES_SHOW_ABOUT_MODAL, { tag });
    // The props are translation keys, so the text isn't translated here.
    this.modals.showModal('ABOUT_MODAL', {
      modalConfig: {
        componentProps: { title: 'investment-news.about-modal.title', text: 'investment-news.about-modal.text' },
      },
    });
  }
}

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
import { InfoService, type NewsArticleGroup } from '../gateway';
import { NewsArticlePublishDatePipe } from './news-article-publish-date.pipe';
import { NewsArticlesListComponent } from './news-articles-list.component';

const tag = TrackTag.NEWS_ARTICLES;

/** Financial news, day by day. */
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
      @if (groups.hasFailed()) {
        <cx3-investment-failed-loading size="page" (retry)="groups.reload()" />
      } @else if (groups.isLoading()) {
        <kit-card><kit-placeholder shape="rows" [count]="6" /></kit-card>
      } @else {
        <div class="kit-stack" fadeAnimation>
          @for (day of days(); track day.publishDate) {
            <section>
              <cx3-investment-section-header
                [customSubtitle]="(day.publishDate | newsArticlePublishDate | async) ?? ''"
              />
              <cx3-news-articles-list [items]="day.articles" (itemSelect)="navigateToArticle($event.newsId)" />
            </section>
          } @empty {
            <kit-empty-state size="page" [title]="'investment-news.articles-page.empty' | translate" />
          }
          @if (groups.hasMore()) {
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

  protected readonly groups = new LoadedPages<NewsArticleGroup>();
  /** A day can go on on the next page. */
  protected readonly days = computed((): NewsArticleGroup[] =>
    sections(this.groups.value() ?? [], ({ publishDate }) => publishDate).map(({ key, items }) => ({
      publishDate: key,
      articles: items.flatMap(({ articles }) => articles),
    })),
  );

  constructor() {
    loadInView(() =>
      this.groups.start('news', (page) =>
        this.info
          .getNewsArticles(page)
          .pipe(map(({ articleGroups, hasNextPage }) => ({ items: articleGroups, hasMore: hasNextPage }))),
      ),
    );
  }

  protected fetchArticles({ lod }: { lod: LoadOnDemandEvent }): void {
    this.groups.loadMore(lod);
  }

  protected navigateToArticle(newsId: string): void {
    this.navigation.goToNewsArticle(newsId, { tag });
  }

  protected showAboutModal(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_NEWS_ARTICLES_SHOW_ABOUT_MODAL, { tag });
    this.modals.showModal('ABOUT_MODAL', {
      modalConfig: {
        componentProps: { title: 'investment-news.about-modal.title', text: 'investment-news.about-modal.text' },
      },
    });
  }
}

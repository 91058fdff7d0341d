/*
 * Renders two cards of the market page: a list of news articles, and a single row that leads out
 * of the app. Neither card loads data, navigates or keeps state. The parent passes the articles in
 * and gets each click back as an output, so what opens is decided there.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { NewsArticleTeaser } from '../../gateway';

/** Today's news, and a button to all news. */
@Component({
  selector: 'cx3-news-articles-section-card',
  imports: [KitButton, KitCard, KitEmptyState, KitItem, KitSectionHeader, TimeOrDatePipe, TranslatePipe],
  template: `
    <kit-section-header [title]="'home.market.news.title' | translate">
      <button
        slot="end"
        kitButton
        type="button"
        attentionLevel="4"
        size="sm"
        data-testid="all-news"
        (click)="seeAllSelect.emit()"
      >
        {{ 'home.market.news.see-all' | translate }}
      </button>
    </kit-section-header>
    <kit-card>
      @for (article of articles(); track article.newsId) {
        <kit-item selectable disclosure="arrow-more" (click)="articleSelect.emit(article)">
          <h3>{{ article.headline }}</h3>
          <p>{{ article.publishTime | timeOrDate }}</p>
        </kit-item>
      } @empty {
        <kit-empty-state [subtitle]="'home.market.news.empty' | translate" />
      }
    </kit-card>
  `,
  styleUrl: './section.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsArticlesSectionCardComponent {
  /**
   * The rows are tracked by newsId, so each id should occur once. An empty array, which is also
   * the default, shows the empty state, so the card says that there is no news even before the
   * parent has passed anything.
   */
  readonly articles = input<readonly NewsArticleTeaser[]>([]);
  /**
   * Hands back the very object from the input, so the parent needs no lookup by id.
   */
  readonly articleSelect = output<NewsArticleTeaser>();
  readonly seeAllSelect = output();
}

/** A link to financial news outside the app. */
@Component({
  selector: 'cx3-financial-news-card',
  imports: [KitCard, KitItem, TranslatePipe],
  template: `
    <kit-card>
      <kit-item selectable disclosure="external-link" (click)="financialNewsLinkClick.emit()">
        <h3>{{ 'home.market.financial-news.title' | translate }}</h3>
        <p>{{ 'home.market.financial-news.subtitle' | translate }}</p>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FinancialNewsCardComponent {
  /**
   * Carries no address, so the parent has to know which page to open.
   */
  readonly financialNewsLinkClick = output();
}

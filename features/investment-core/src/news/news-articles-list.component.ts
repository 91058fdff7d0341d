/*
 * Renders article teasers as a card of selectable headlines and reports which one was clicked. The
 * list creates one item component per teaser, listens for clicks on that component's element and
 * emits the whole teaser, so the parent decides where to go.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DateOnlyPipe, TimeOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { NewsArticleTeaser } from '../gateway';

@Component({
  selector: 'cx3-news-articles-list-item',
  imports: [DateOnlyPipe, KitItem, TimeOnlyPipe],
  template: `
    <article>
      <kit-item selectable disclosure="arrow-more">
        <h2>{{ item().headline }}</h2>
        @if (item().publishTime; as time) {
          <p>{{ time | dateOnly }}&nbsp;·&nbsp;{{ time | timeOnly }}</p>
        }
      </kit-item>
    </article>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsArticlesListItemComponent {
  /**
   * If `publishTime` is missing or 0, the line with date and time is left out.
   */
  readonly item = input.required<NewsArticleTeaser>();
}

/** A list of headlines. Emits the selected article. */
@Component({
  selector: 'cx3-news-articles-list',
  imports: [KitCard, NewsArticlesListItemComponent],
  template: `
    <kit-card>
      @for (item of items(); track item.newsId) {
        <cx3-news-articles-list-item [item]="item" (click)="itemSelect.emit(item)" />
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsArticlesListComponent {
  /**
   * Rows are tracked by `newsId`, so the ids must be unique within one list.
   */
  readonly items = input<readonly NewsArticleTeaser[]>([]);
  readonly itemSelect = output<NewsArticleTeaser>();
}

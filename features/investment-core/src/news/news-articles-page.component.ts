import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-news-articles-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investment.news.title' | translate" defaultBackHref="/" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsArticlesPageComponent {}

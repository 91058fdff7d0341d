import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';

/** Midnight in the device's time zone, the given number of days ago. */
function midnight(daysAgo: number): number {
  const day = new Date();
  day.setHours(0, 0, 0, 0);
  return day.setDate(day.getDate() - daysAgo);
}

/** Returns "I dag", "I går" or the date. If midnight passes while the page is open, the texts stay the same. */
@Pipe({ name: 'newsArticlePublishDate' })
export class NewsArticlePublishDatePipe implements PipeTransform {
  private readonly dateOnly = new DateOnlyPipe();
  private readonly translate = inject(TranslateService);
  private readonly today = midnight(0);
  private readonly yesterday = midnight(1);

  transform(publishDate: number | null | undefined): Observable<string> {
    if (!publishDate) return of('');
    if (publishDate === this.today) return this.translate.get('investment-news.publish-date.today');
    if (publishDate === this.yesterday) return this.translate.get('investment-news.publish-date.yesterday');
    return of(this.dateOnly.transform(publishDate));
  }
}

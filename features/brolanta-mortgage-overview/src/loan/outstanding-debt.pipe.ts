import { formatDate } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';

/** Returns the label of a loan's debt, with its date if there is one. Empty for null, while the loan is loading. */
@Pipe({ name: 'outstandingDebt' })
export class OutstandingDebtPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);
  private readonly locale = inject(LOCALE_ID);

  transform(date?: string | Date | null): Observable<string> {
    if (date === null) return of('');
    if (!date) return this.translate.get('housing.outstanding-debt');
    return this.translate.get('housing.outstanding-debt-per', { date: formatDate(date, 'dd.MM.y', this.locale) });
  }
}

import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DebtCategory, type DebtItem } from '../contract';

/** Returns the same title for all bank loans, and its own title for any other debt. */
@Pipe({ name: 'debtTitle' })
export class DebtTitlePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform({ category, title = '' }: DebtItem): string {
    return category === DebtCategory.CREDIT_LOAN
      ? (this.translate.instant('debt-accordion-list.credit-loan') as string)
      : title;
  }
}

import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';
import { LoanType } from './contract';

const KEY = 'loanListOptions_product_selection_guided_type_';
const keys: Readonly<Record<LoanType, string>> = {
  [LoanType.MostProducts]: `${KEY}MOST`,
  [LoanType.AllProducts]: `${KEY}ALL`,
  [LoanType.VariableRate]: `${KEY}VARIABLE_RATE`,
  [LoanType.FixedRate]: `${KEY}FIXED_RATE`,
  [LoanType.GuidedProduct]: `${KEY}GUIDED_PRODUCT`,
};

/** The name of a loan type; of any other value the empty text. */
@Pipe({ name: 'productSelectionGuidePipe' })
export class ProductSelectionGuidePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(type: LoanType | undefined): Observable<string> {
    const key = type && (keys[type] as string | undefined);
    return key ? (this.translate.stream(key) as Observable<string>) : of('');
  }
}

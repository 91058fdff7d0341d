/*
 * Turns a loan type into its translated name, as a stream for the `async` pipe.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';
import { LoanType } from './contract';

/**
 * The `Record` type makes a missing key a compile error when `LoanType` gets a new member.
 */
const keys: Readonly<Record<LoanType, string>> = {
  [LoanType.MostProducts]: 'loanListOptions_product_selection_guided_type_MOST',
  [LoanType.AllProducts]: 'loanListOptions_product_selection_guided_type_ALL',
  [LoanType.VariableRate]: 'loanListOptions_product_selection_guided_type_VARIABLE_RATE',
  [LoanType.FixedRate]: 'loanListOptions_product_selection_guided_type_FIXED_RATE',
  [LoanType.GuidedProduct]: 'loanListOptions_product_selection_guided_type_GUIDED_PRODUCT',
};

/** Returns the name of a loan type, and an empty text for any other value. */
@Pipe({ name: 'productSelectionGuidePipe' })
export class ProductSelectionGuidePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(type: LoanType | undefined): Observable<string> {
    // The cast allows for values outside `LoanType` at run time, for which the lookup finds
    // nothing.
    const key = type && (keys[type] as string | undefined);
    // `stream` emits again when the language changes, so names on screen follow it.
    return key ? (this.translate.stream(key) as Observable<string>) : of('');
  }
}

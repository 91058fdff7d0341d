/*
 * Wraps a piece of work as a named order and tells the store once it is done. The loan is looked
 * up by `documentId` in the key figures: those in the store give the loan's name for the order,
 * and a new request tells whether the loan is being processed.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type OrderEnd, Orders, type OrderSteps } from '@tx-q7700/corvelle-sdk';
import { map } from 'rxjs';
import { type LoansKeyFigures, selectLoansKeyFigures } from '../site/contract';
import { isEmptyGuid, loanChangeOrdered } from './contract';
import { LoansKeyFiguresService } from './requests/clients';

/** Places orders that change a loan of the customer. */
@Injectable()
export class LoanChangesService {
  private readonly keyFigures = inject(LoansKeyFiguresService);
  private readonly orders = inject(Orders);
  private readonly store = inject(Store);
  private readonly known = this.store.selectSignal(selectLoansKeyFigures);
  private readonly translate = inject(TranslateService);

  /** Changes of the same loan run one after the other. The same change is not sent twice while it is pending. */
  place<T>(
    nameKey: string,
    { propertyNo, documentId }: { readonly propertyNo: string; readonly documentId?: string },
    work: (steps: OrderSteps) => Promise<T>,
  ): Promise<OrderEnd<T>> {
    // Without a real document the loan can't be found: the name falls back to a general text,
    // `checkIfDone` gives false and no action is dispatched.
    const hasDocument = !!documentId && !isEmptyGuid(documentId);
    const findIn = ({ homes = [] }: LoansKeyFigures = {}) =>
      homes.flatMap(({ loans }) => loans ?? []).find((each) => hasDocument && each.documentId === documentId);
    const checkIfDone = () =>
      this.keyFigures.getLoansKeyFigures().pipe(map((answer) => !!findIn(answer)?.beingProcessed));
    const loan = findIn(this.known()?.loansKeyFigures)?.shortName;
    const name = this.translate.instant(nameKey, {
      loan: loan ?? (this.translate.instant('interestResetAgreement_loan') as string),
    }) as string;
    // `about` names the loan and `change` the kind of change, so orders for two documents of one
    // home differ.
    const end = this.orders.place(
      { name, about: `loan ${propertyNo} ${documentId}`, change: nameKey, checkIfDone },
      work,
    );
    // A side branch: the caller gets `end` itself, with its outcome.
    void end.then(({ outcome }) => {
      if (outcome === 'done' && hasDocument) this.store.dispatch(loanChangeOrdered({ documentId }));
    });
    return end;
  }
}

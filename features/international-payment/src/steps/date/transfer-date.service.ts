import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { OPERATION_SERVICE, transferDateOperationDecl } from '../../contract';

/** Tells on which day a payment can be executed that is asked for another one. */
@Injectable({ providedIn: 'root' })
export class TransferDateService {
  private readonly operations = inject(OPERATION_SERVICE);

  /** Days are "yyyy-MM-dd". */
  getTransferDate(request: { transferTypeId: string; paymentDate: string }): Observable<{ paymentDate: string }> {
    return this.operations.invoke(transferDateOperationDecl, request);
  }
}

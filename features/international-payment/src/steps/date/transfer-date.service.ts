import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { OPERATION_SERVICE, transferDateOperationDecl } from '../../contract';

/** Returns the day on which the bank can execute a payment that the customer wants on `paymentDate`. */
@Injectable({ providedIn: 'root' })
export class TransferDateService {
  private readonly operations = inject(OPERATION_SERVICE);

  getTransferDate(request: { transferTypeId: string; paymentDate: string }): Observable<{ paymentDate: string }> {
    return this.operations.invoke(transferDateOperationDecl, request);
  }
}

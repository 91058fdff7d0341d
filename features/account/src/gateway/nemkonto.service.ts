import { inject, Injectable } from '@angular/core';
import {
  amount,
  HttpHeaderService,
  id,
  list,
  maybe,
  ParameterizedBffClient,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { BehaviorSubject, defer, finalize, first, type Observable, switchMap } from 'rxjs';
import type { NemkontoAccount, NemkontoAccounts } from './contract';

const PATH = 'cvx/micro/accounts/nemkonto';
const account = record<NemkontoAccount>({ publicId: id, name: text, balance: amount });
const accounts = record<NemkontoAccounts>({
  currentNemkontoAccount: maybe(account),
  eligibleNemkontoAccounts: list(account),
});

@Injectable({ providedIn: 'root' })
export class NemkontoService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');

  private readonly isChanging = new BehaviorSubject(false);

  /** Waits for a running change, so that a page that is opened meanwhile doesn't show the previous account. */
  getNemkontoAccounts(): Observable<NemkontoAccounts> {
    return this.isChanging.pipe(
      first((isChanging) => !isChanging),
      switchMap(() => this.gateway.get(PATH, { headers: this.headers })),
      understand(accounts),
    );
  }

  setNemkonto(publicId: string): Observable<unknown> {
    return defer(() => {
      this.isChanging.next(true);
      return this.gateway.patch(`${PATH}/{publicId}`, {}, { headers: this.headers, pathParams: { publicId } });
    }).pipe(finalize(() => this.isChanging.next(false)));
  }
}

import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { amount, list, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, EMPTY, filter, map, type Observable, switchMap, take } from 'rxjs';
import { SecureStorageService } from '../../core';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import { AuthSelectors } from '../../session/contract';
import type { AccountKey, Agreements, ContactScreening, QivAgreement, QnvAgreement } from './state';

const BASE = 'wqz/investment';
const STORAGE_KEY = 'qz-investment.agreements';

/** An app that is enrolled anew, maybe for somebody else, has another client id. */
interface KeptAgreements {
  readonly clientId?: string;
  readonly agreements: Agreements;
}

const custodyAccountNumber = record<AccountKey>({ publicId: text });
const understood = record<Agreements>({
  kelvoraLyngplanAgreements: list(
    record<QnvAgreement>({ value: amount, custodyAccountNumber, status: record<QnvAgreement['status']>({}) }),
  ),
  kelvoraInvesteringAgreements: list(record<QivAgreement>({ value: amount, custodyAccountNumber })),
  kelvoraInvesteringspartnerAgreements: list(record({})),
});

/** The bank's own investment products, as the gateway has them and as a phone remembers them during a session. */
@Injectable({ providedIn: 'root' })
export class InvestmentService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly storage = inject(SecureStorageService);
  private readonly clientId$ = inject(Store)
    .select(AuthSelectors.getToken)
    .pipe(
      take(1),
      map((token) => token?.clientId),
    );

  getAgreements(): Observable<Agreements> {
    return this.get('agreements').pipe(understand(understood));
  }

  getContactScreening(): Observable<ContactScreening> {
    return this.get('contact-screening');
  }

  saveContactScreeningAnswer(wantsContact: boolean): Observable<unknown> {
    return this.gateway.post(
      `${BASE}/contact-screening/answer`,
      { wantsContact },
      this.headers.getVersionHeaderAsObject('1'),
    );
  }

  /** Gives nothing when this device remembers none. */
  getKeptAgreements(): Observable<Agreements> {
    return this.onPhone(() =>
      this.clientId$.pipe(
        switchMap((clientId) =>
          this.storage.retrieve<KeptAgreements>(STORAGE_KEY).pipe(
            filter((kept) => kept !== undefined && kept.clientId === clientId),
            map((kept) => kept!.agreements),
          ),
        ),
      ),
    );
  }

  keepAgreements(agreements: Agreements): Observable<never> {
    return this.onPhone(() =>
      this.clientId$.pipe(switchMap((clientId) => this.storage.store(STORAGE_KEY, { clientId, agreements }))),
    );
  }

  forgetAgreements(): Observable<never> {
    return this.onPhone(() => this.storage.remove(STORAGE_KEY));
  }

  private get<T>(path: string): Observable<T> {
    return this.gateway.get<T>(`${BASE}/${path}`, this.headers.getVersionHeaderAsObject('1')).pipe(scalingRetry());
  }

  /** Only a phone has a safe place, and the app works without it. */
  private onPhone<T>(use: () => Observable<T>): Observable<T> {
    return this.isPhone ? defer(use).pipe(catchError(() => EMPTY)) : EMPTY;
  }
}

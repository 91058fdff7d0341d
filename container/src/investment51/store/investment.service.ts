import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { amount, id, list, maybe, number, type Read, record, understand, yesOrNo } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, EMPTY, type Observable, of, switchMap } from 'rxjs';
import { SecureStorageService } from '../../core';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import {
  type AccountKey,
  type Agreements,
  AgreementStatus,
  type ContactScreening,
  ProfilingStatus,
  type QivAgreement,
  type QnvAgreement,
} from './state';

const BASE = 'wqz/investment';
const STORAGE_KEY = 'qz-investment.agreements';

interface StoredAgreements {
  /** Each registration of the phone has its own key, so agreements with another key belong to a previous customer. */
  readonly keyId: string;
  readonly agreements: Agreements;
}

/** Accepts the known values in any spelling, because the bank may also write "PendingCancellation". */
const word =
  <T extends string>(known: Readonly<Record<string, T>>): Read<T | undefined> =>
  (written) =>
    Object.values(known).find((each) => letters(each) === letters(written));
const letters = (value: unknown) => `${value}`.replaceAll(/[^a-z]/gi, '').toLowerCase();

const custodyAccountNumber = maybe(record<AccountKey>({ publicId: id }));
const understoodAgreements = record<Agreements>({
  kelvoraLyngplanAgreements: list(
    record<QnvAgreement>({
      value: amount,
      custodyAccountNumber,
      status: maybe(record<NonNullable<QnvAgreement['status']>>({ progressPercent: number, onTrack: yesOrNo })),
      agreementStatus: word(AgreementStatus),
      profilingStatus: word(ProfilingStatus),
    }),
  ),
  kelvoraInvesteringAgreements: list(record<QivAgreement>({ value: amount, custodyAccountNumber })),
  kelvoraInvesteringspartnerAgreements: list(record({})),
});
const understoodScreening = record<ContactScreening>({ show: yesOrNo, daysRemaining: maybe(number) });

/** Loads the agreements on the bank's own investment products. A phone also stores them during the session. */
@Injectable({ providedIn: 'root' })
export class InvestmentService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly storage = inject(SecureStorageService);

  getAgreements(): Observable<Agreements> {
    return this.get('agreements').pipe(understand(understoodAgreements));
  }

  getContactScreening(): Observable<ContactScreening> {
    return this.get('contact-screening').pipe(understand(understoodScreening));
  }

  saveContactScreeningAnswer(wantsContact: boolean): Observable<unknown> {
    return this.gateway.post(
      `${BASE}/contact-screening/answer`,
      { wantsContact },
      this.headers.getVersionHeaderAsObject('1'),
    );
  }

  /** Emits nothing if the phone has stored no agreements of this customer. Deletes those of another customer. */
  getStoredAgreements(): Observable<Agreements> {
    return this.onPhone(() =>
      this.storage.getSecret().pipe(
        switchMap(({ keyId }) =>
          this.storage.retrieve<StoredAgreements>(STORAGE_KEY).pipe(
            switchMap((kept) => {
              if (!kept) return EMPTY;
              return kept.keyId === keyId ? of(kept.agreements) : this.storage.remove(STORAGE_KEY);
            }),
          ),
        ),
      ),
    );
  }

  storeAgreements(agreements: Agreements): Observable<never> {
    return this.onPhone(() =>
      this.storage.getSecret().pipe(switchMap(({ keyId }) => this.storage.store(STORAGE_KEY, { keyId, agreements }))),
    );
  }

  deleteAgreements(): Observable<never> {
    return this.onPhone(() => this.storage.remove(STORAGE_KEY));
  }

  private get(path: string): Observable<unknown> {
    return this.gateway.get(`${BASE}/${path}`, this.headers.getVersionHeaderAsObject('1')).pipe(scalingRetry());
  }

  /** Only a phone has a secure storage. If the storage fails, the app works without it. */
  private onPhone<T>(use: () => Observable<T>): Observable<T> {
    return this.isPhone ? defer(use).pipe(catchError(() => EMPTY)) : EMPTY;
  }
}

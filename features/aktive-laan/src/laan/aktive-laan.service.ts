import { inject, Injectable } from '@angular/core';
import { id, maybe, number, ParameterizedBffClient, record, text, understand, whole } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { day } from '@tx-q7700/mortgage';
import { catchError, EMPTY, map, type Observable, of, ReplaySubject } from 'rxjs';
import { type EjendomMedLaan, groupByEjendom } from './ejendom-med-laan';
import type { AktiveLaanWithIndlaesningInfo, BeloebDTO, IndlaesningInfo, Laan } from './records';

export interface EjendommeMedLaanMedIndlaesningInfo {
  readonly ejendommeMedLaan: readonly EjendomMedLaan[];
  readonly indlaesningInfo?: IndlaesningInfo;
  /** The loans are not known, which is not the same as none. */
  readonly hasFailed?: boolean;
}

/** In Danish for everybody. */
export const failure = {
  title: 'Der opstod en fejl',
  message: 'Vi kan ikke hente Vantor-lån i øjeblikket.',
  advice: 'Prøv igen senere',
};

const unknown: EjendommeMedLaanMedIndlaesningInfo = {
  ejendommeMedLaan: [],
  indlaesningInfo: { 'tx-opret-tid': '', 'total-antal-raekker': 0 },
  hasFailed: true,
};

const amount = maybe(record<BeloebDTO>({ beloeb: number }));
/** A property's total needs all of its loans. */
const loans = whole(
  record<Laan>({
    laanenavn: maybe(text),
    'laane-nummer': maybe(id),
    'kontant-hovedstol': amount,
    'obligations-hovedstol': amount,
    'kontant-restgaeld': amount,
    'obligations-restgaeld': amount,
    'restgaeld-dato': maybe(day),
    ydelse: amount,
    'forfalds-dato': maybe(day),
    'rente-laan-sats-fra-dato': maybe(day),
    'rente-laan-sats-til-dato': maybe(day),
    'naeste-refinansiering-dato': maybe(day),
    'afdragsfrihed-udloebs-dato': maybe(day),
  }),
);

/** The customer's loans with the partner. */
@Injectable({ providedIn: 'root' })
export class AktiveLaanService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly overlays = inject(Overlays);

  /** Asks at once, and tells the customer of a failure, unless he sees his loans all the same. */
  getEjendommeMedLaan(isDeveloper: boolean, isKnown = false): Observable<EjendommeMedLaanMedIndlaesningInfo> {
    const answer = new ReplaySubject<AktiveLaanWithIndlaesningInfo>(1);
    this.gateway
      .get('vantor/ui-gw/v1/tmq/current-user/vantor/aktive-laan-with-indlaesning-info', {
        params: { 'vantor.active-loans.developer': isDeveloper },
      })
      .pipe(understand(record<AktiveLaanWithIndlaesningInfo>({ 'aktive-laan-list': loans })))
      .subscribe(answer);
    return answer.pipe(
      map((known) => ({
        ejendommeMedLaan: groupByEjendom(known['aktive-laan-list']),
        indlaesningInfo: known['indlaesning-info'],
      })),
      catchError(() => {
        if (isKnown) return EMPTY;
        void this.overlays.showAlert({
          title: failure.title,
          message: `${failure.message}\n${failure.advice}`,
          okBtn: 'Tilbage',
          icon: { name: 'warning', themeColor: 'warning' },
        });
        return of(unknown);
      }),
    );
  }
}

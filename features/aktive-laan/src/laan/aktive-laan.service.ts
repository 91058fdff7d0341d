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
  /** The loans could not be loaded. The customer may have some. */
  readonly hasFailed?: boolean;
}

/** These texts are always Danish. */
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
/** Fails if one loan can't be read, because the total of a property needs all its loans. */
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

/** Loads the customer's loans from the partner. */
@Injectable({ providedIn: 'root' })
export class AktiveLaanService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly overlays = inject(Overlays);

  /**
   * Sends the request at once. After a failure it shows an alert, except if `isKnown`: then the old loans stay on
   * screen.
   */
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

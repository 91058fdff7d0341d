/** An amount as the gateway sends it. */
export interface BeloebDTO {
  readonly beloeb: number;
  /** ISO code. */
  readonly valuta?: string | null;
}

/** The property that a loan is secured on; there is more in it than is shown. */
export interface Ejendom {
  readonly adresse?: string | null;
  readonly postnr?: string | null;
  readonly postdistrikt?: string | null;
}

/** Dates are ISO dates, rates are in percent. */
interface LaanFields {
  readonly 'layout-id': string | number;
  readonly laanenavn: string;
  readonly 'laane-nummer': string;
  readonly ejendom: Ejendom;
  readonly 'kontant-hovedstol': BeloebDTO;
  readonly 'obligations-hovedstol': BeloebDTO;
  readonly 'kontant-restgaeld': BeloebDTO;
  readonly 'obligations-restgaeld': BeloebDTO;
  /** The day of both remaining debts. */
  readonly 'restgaeld-dato': string;
  /** Danish, in years and months. */
  readonly 'restloebetid-tekst': string;
  readonly ydelse: BeloebDTO;
  readonly 'forfalds-dato': string;
  readonly 'rente-laan-sats-fra-dato': string;
  readonly 'rente-laan-sats-til-dato': string;
  readonly 'kontant-rente-laan-sats': number;
  readonly 'kupon-rente': number;
  readonly 'bidrag-sats': number;
  readonly 'naeste-refinansiering-dato': string;
  readonly 'afdragsfrihed-udloebs-dato': string;
}
/** Every field may be missing. */
export type Laan = { readonly [K in keyof LaanFields]?: LaanFields[K] | null };

/** About the partner's file that an answer was made from. */
export interface IndlaesningInfo {
  readonly 'tx-opret-tid': string;
  readonly 'total-antal-raekker': number;
}

export interface AktiveLaanWithIndlaesningInfo {
  readonly 'aktive-laan-list': readonly Laan[];
  readonly 'indlaesning-info'?: IndlaesningInfo;
}

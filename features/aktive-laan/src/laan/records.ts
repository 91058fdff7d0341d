/** An amount in the gateway's format. */
export interface BeloebDTO {
  readonly beloeb: number;
  /** ISO code. */
  readonly valuta?: string | null;
}

/** The property that secures a loan. The gateway returns more fields than these. */
export interface Ejendom {
  readonly adresse?: string | null;
  readonly postnr?: string | null;
  readonly postdistrikt?: string | null;
}

/** Dates are ISO dates; rates are in percent. */
interface LaanFields {
  readonly 'layout-id': string | number;
  readonly laanenavn: string;
  readonly 'laane-nummer': string;
  readonly ejendom: Ejendom;
  readonly 'kontant-hovedstol': BeloebDTO;
  readonly 'obligations-hovedstol': BeloebDTO;
  readonly 'kontant-restgaeld': BeloebDTO;
  readonly 'obligations-restgaeld': BeloebDTO;
  /** The date of both remaining debts. */
  readonly 'restgaeld-dato': string;
  /** In Danish, with years and months. */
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
/** Any field may be missing. */
export type Laan = { readonly [K in keyof LaanFields]?: LaanFields[K] | null };

/** Information about the partner's data file that the answer comes from. */
export interface IndlaesningInfo {
  readonly 'tx-opret-tid': string;
  readonly 'total-antal-raekker': number;
}

export interface AktiveLaanWithIndlaesningInfo {
  readonly 'aktive-laan-list': readonly Laan[];
  readonly 'indlaesning-info'?: IndlaesningInfo;
}

import type { BeloebDTO, Laan } from './records';

export enum LayoutColumn {
  AARLIG_BIDRAGSSATS = 'AARLIG_BIDRAGSSATS',
  OBLIGATION_HOVEDSTOL = 'OBLIGATION_HOVEDSTOL',
  KONTANT_HOVEDSTOL = 'KONTANT_HOVEDSTOL',
  REALKREDIT_LAAN = 'REALKREDIT_LAAN',
  RENTESATS = 'RENTESATS',
  KUPON_RENTE = 'KUPON_RENTE',
  KONTANT_RESTGAELD = 'KONTANT_RESTGAELD',
  RESTLOEBETID = 'RESTLOEBETID',
  YDELSE_PR = 'YDELSE_PR',
  OBLIGATION_RESTGAELD = 'OBLIGATION_RESTGAELD',
  UDLOEB_AF_AFDRAGSFRIHED = 'UDLOEB_AF_AFDRAGSFRIHED',
  NAESTE_REFINANSIERING = 'NAESTE_REFINANSIERING',
  YDERLIGERE_OPLYSNINGER = 'YDERLIGERE_OPLYSNINGER',
}

const { KONTANT_HOVEDSTOL, KONTANT_RESTGAELD, RENTESATS } = LayoutColumn;
const { OBLIGATION_HOVEDSTOL, OBLIGATION_RESTGAELD, KUPON_RENTE } = LayoutColumn;
const { NAESTE_REFINANSIERING, UDLOEB_AF_AFDRAGSFRIHED } = LayoutColumn;

const everyLoan = [
  LayoutColumn.REALKREDIT_LAAN,
  LayoutColumn.RESTLOEBETID,
  LayoutColumn.YDELSE_PR,
  LayoutColumn.AARLIG_BIDRAGSSATS,
  LayoutColumn.YDERLIGERE_OPLYSNINGER,
];
const cashLoan = [...everyLoan, KONTANT_HOVEDSTOL, KONTANT_RESTGAELD, RENTESATS];
const bondLoan = [...everyLoan, OBLIGATION_HOVEDSTOL, OBLIGATION_RESTGAELD, KUPON_RENTE];

/** What is told of a loan depends on its kind. */
export class LayoutService {
  private static readonly layoutMap: ReadonlyMap<string, readonly LayoutColumn[]> = new Map([
    ['1', cashLoan],
    ['2', bondLoan],
    ['3', [...cashLoan, NAESTE_REFINANSIERING]],
    ['4', [...bondLoan, NAESTE_REFINANSIERING]],
    ['5', [...cashLoan, UDLOEB_AF_AFDRAGSFRIHED]],
    ['6', [...bondLoan, UDLOEB_AF_AFDRAGSFRIHED]],
    ['7', [...cashLoan, NAESTE_REFINANSIERING, UDLOEB_AF_AFDRAGSFRIHED]],
    ['8', [...bondLoan, NAESTE_REFINANSIERING, UDLOEB_AF_AFDRAGSFRIHED]],
  ]);

  static showLayoutCol(layoutId: Laan['layout-id'], column: LayoutColumn): boolean {
    return this.layoutMap.get(String(layoutId))?.includes(column) ?? false;
  }

  /** The principal; that in cash comes before that in bonds. */
  static firstShownHovedstol(laan: Laan): BeloebDTO | null | undefined {
    if (this.showLayoutCol(laan['layout-id'], KONTANT_HOVEDSTOL)) return laan['kontant-hovedstol'];
    return this.showLayoutCol(laan['layout-id'], OBLIGATION_HOVEDSTOL) ? laan['obligations-hovedstol'] : undefined;
  }

  /** The remaining debt; that in cash comes before that in bonds. */
  static firstShownRestgaeld(laan: Laan): BeloebDTO | null | undefined {
    if (this.showLayoutCol(laan['layout-id'], KONTANT_RESTGAELD)) return laan['kontant-restgaeld'];
    return this.showLayoutCol(laan['layout-id'], OBLIGATION_RESTGAELD) ? laan['obligations-restgaeld'] : undefined;
  }
}

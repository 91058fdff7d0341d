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

const CASH: readonly LayoutColumn[] = [
  LayoutColumn.KONTANT_HOVEDSTOL,
  LayoutColumn.KONTANT_RESTGAELD,
  LayoutColumn.RENTESATS,
];
const BONDS: readonly LayoutColumn[] = [
  LayoutColumn.OBLIGATION_HOVEDSTOL,
  LayoutColumn.OBLIGATION_RESTGAELD,
  LayoutColumn.KUPON_RENTE,
];
const hasCashFigures = (laan: Laan) =>
  (laan['kontant-restgaeld'] ?? laan['kontant-hovedstol'] ?? laan['kontant-rente-laan-sats'] ?? undefined) !==
  undefined;

/** What is told of a loan depends on its kind. */
export class LayoutService {
  /** Nobody tells which columns a kind has: each may show all, and `shows` looks at the loan itself. */
  static showLayoutCol(layoutId: Laan['layout-id']): boolean {
    return !!layoutId && layoutId !== '0';
  }

  /** A loan is told in cash or in bonds, and only has the dates that it has. */
  static shows(laan: Laan, column: LayoutColumn): boolean {
    if (!this.showLayoutCol(laan['layout-id'])) return false;
    if (CASH.includes(column)) return hasCashFigures(laan);
    if (BONDS.includes(column)) return !hasCashFigures(laan);
    if (column === LayoutColumn.NAESTE_REFINANSIERING) return !!laan['naeste-refinansiering-dato'];
    return column !== LayoutColumn.UDLOEB_AF_AFDRAGSFRIHED || !!laan['afdragsfrihed-udloebs-dato'];
  }

  static firstShownHovedstol(laan: Laan): BeloebDTO | null | undefined {
    if (this.shows(laan, LayoutColumn.KONTANT_HOVEDSTOL)) return laan['kontant-hovedstol'];
    return this.shows(laan, LayoutColumn.OBLIGATION_HOVEDSTOL) ? laan['obligations-hovedstol'] : undefined;
  }

  /** The remaining debt. */
  static firstShownRestgaeld(laan: Laan): BeloebDTO | null | undefined {
    if (this.shows(laan, LayoutColumn.KONTANT_RESTGAELD)) return laan['kontant-restgaeld'];
    return this.shows(laan, LayoutColumn.OBLIGATION_RESTGAELD) ? laan['obligations-restgaeld'] : undefined;
  }
}

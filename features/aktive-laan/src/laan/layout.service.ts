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

/** Figures that are given either for the cash loan or for the bonds behind it, with their columns. */
const PAIRS = [
  {
    columns: [LayoutColumn.KONTANT_HOVEDSTOL, LayoutColumn.OBLIGATION_HOVEDSTOL],
    figures: ['kontant-hovedstol', 'obligations-hovedstol'],
  },
  {
    columns: [LayoutColumn.KONTANT_RESTGAELD, LayoutColumn.OBLIGATION_RESTGAELD],
    figures: ['kontant-restgaeld', 'obligations-restgaeld'],
  },
  {
    columns: [LayoutColumn.RENTESATS, LayoutColumn.KUPON_RENTE],
    figures: ['kontant-rente-laan-sats', 'kupon-rente'],
  },
] as const;
/** Uses the cash figure if the loan has it. If it has neither, uses cash if any other figure is in cash. */
function isInCash(laan: Laan, [cash, bonds]: (typeof PAIRS)[number]['figures']): boolean {
  const isGiven = (figure: keyof Laan) => laan[figure] !== undefined && laan[figure] !== null;
  return isGiven(cash) || (!isGiven(bonds) && PAIRS.some(({ figures }) => isGiven(figures[0])));
}

/** Decides which figures of a loan are shown. */
export class LayoutService {
  /**
   * The partner has not specified which columns each layout has. So all layouts except 0 show every column, and `shows`
   * checks the loan's figures.
   */
  static showLayoutCol(layoutId: Laan['layout-id']): boolean {
    return !!layoutId && layoutId !== '0';
  }

  /** Shows only one of the two columns for cash and bonds, and only those dates that the loan has. */
  static shows(laan: Laan, column: LayoutColumn): boolean {
    if (!this.showLayoutCol(laan['layout-id'])) return false;
    const pair = PAIRS.find(({ columns }) => columns.some((each) => each === column));
    if (pair) return pair.columns[isInCash(laan, pair.figures) ? 0 : 1] === column;
    if (column === LayoutColumn.NAESTE_REFINANSIERING) return !!laan['naeste-refinansiering-dato'];
    return column !== LayoutColumn.UDLOEB_AF_AFDRAGSFRIHED || !!laan['afdragsfrihed-udloebs-dato'];
  }

  static firstShownHovedstol(laan: Laan): BeloebDTO | null | undefined {
    if (this.shows(laan, LayoutColumn.KONTANT_HOVEDSTOL)) return laan['kontant-hovedstol'];
    return this.shows(laan, LayoutColumn.OBLIGATION_HOVEDSTOL) ? laan['obligations-hovedstol'] : undefined;
  }

  static firstShownRestgaeld(laan: Laan): BeloebDTO | null | undefined {
    if (this.shows(laan, LayoutColumn.KONTANT_RESTGAELD)) return laan['kontant-restgaeld'];
    return this.shows(laan, LayoutColumn.OBLIGATION_RESTGAELD) ? laan['obligations-restgaeld'] : undefined;
  }
}

import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { LayoutService } from './layout.service';
import type { BeloebDTO, Ejendom, Laan } from './records';

/** A property with the loans that it secures. */
export class EjendomMedLaan {
  constructor(
    readonly ejendom: Ejendom,
    readonly laan: readonly Laan[],
  ) {}

  /** The total remaining debt; undefined if the loans have different currencies. */
  sumRestgaeld(): BeloebDTO | undefined {
    const amounts = this.laan.map((laan) => LayoutService.firstShownRestgaeld(laan)).filter((amount) => !!amount);
    const currencies = new Set(amounts.map(({ valuta }) => valuta).filter(Boolean));
    if (currencies.size !== 1) return undefined;
    const [valuta] = currencies;
    return { beloeb: sumAmounts(amounts.map(({ beloeb }) => beloeb)), valuta };
  }
}

/** Groups loans by property. Sorts properties by address and loans by name; empty ones come last. */
export function groupByEjendom(loans: readonly Laan[]): EjendomMedLaan[] {
  const groups = new Map<string, { ejendom: Ejendom; laan: Laan[] }>();
  for (const laan of loans) {
    const ejendom = laan.ejendom ?? {};
    const key = JSON.stringify(ejendom);
    const group = groups.get(key);
    if (group) group.laan.push(laan);
    else groups.set(key, { ejendom, laan: [laan] });
  }
  return [...groups.values()]
    .sort(byText(({ ejendom }) => ejendom.adresse))
    .map(({ ejendom, laan }) => new EjendomMedLaan(ejendom, laan.sort(byText(({ laanenavn }) => laanenavn))));
}

function byText<T>(textOf: (item: T) => string | null | undefined): (a: T, b: T) => number {
  return (a, b) => {
    const [first, second] = [textOf(a), textOf(b)];
    if (first && second) return first.localeCompare(second, 'da');
    return Number(!first) - Number(!second);
  };
}

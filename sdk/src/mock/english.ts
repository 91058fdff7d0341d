/** Names of loans and pensions without figures, and names of those who pay them. */
const products: Readonly<Record<string, string>> = {
  Studielån: 'Student loan',
  Billån: 'Car loan',
  Erhvervslån: 'Business loan',
  Puljepension: 'Pooled pension',
  Ratepension: 'Instalment pension',
  Livrente: 'Life annuity',
  Aldersopsparing: 'Retirement savings',
  'Livsvarig pension': 'Lifelong pension',
  Tjenestemandspension: 'Civil servants’ pension',
  'Quillmar Erhverv': 'Quillmar Business',
  Banken: 'The bank',
};

const LOAN =
  /^(F\d|(\d+ % )?obligationslån|fast(forrentet| rente)|kort rente|(rente)?tilpasningslån|(bolig|euro|kontant|maskin|prioritets|realkredit)lån|boligkredit|BrolantaKort)\b/i;
/** Parts of the names of home loans: "F5 2,41 % med afdrag", "Fast rente 4 %, 30 år, 10 års afdragsfrihed". */
const partsOfLoans: readonly (readonly [danish: RegExp, english: string])[] = [
  [/med afdragsfrihed i de første (\d+) år/, 'without instalments in the first $1 years'],
  [/(\d+) års afdragsfrihed/, 'without instalments for $1 years'],
  [/med afdragsfrihed|uden afdrag|afdragsfrit/, 'without instalments'],
  [/med afdrag/, 'with instalments'],
  [/fastforrentet obligationslån|obligationslån med fast rente/i, 'fixed-rate loan'],
  [/(rente)?tilpasningslån/i, 'adjustable-rate loan'],
  [/obligationslån/i, 'bond loan'],
  [/fast rente/i, 'fixed rate'],
  [/kort rente/i, 'short-term rate'],
  [/boligkredit med fri træk/i, 'home credit to draw on freely'],
  [/boligkredit/i, 'home credit'],
  [/boliglån/i, 'home loan'],
  [/eurolån/i, 'euro loan'],
  [/kontantlån/i, 'cash loan'],
  [/maskinlån/i, 'machinery loan'],
  [/prioritetslån/i, 'priority loan'],
  [/realkreditlån/i, 'mortgage loan'],
];

const FIGURE = /^([−+]?[\d.]+(,\d+)? (kr\.|%|år)|\d\. kvartal \d+)$/;
/** "1.250,50 kr." is "1,250.50 kr." in English. */
const figuresInEnglish = (text: string): string =>
  text
    .replace(/[\d.,]*\d(?= (kr\.|%))/g, (number) => number.replace(/[.,]/g, (mark) => (mark === '.' ? ',' : '.')))
    .replace(/(\d) %/g, '$1%')
    .replace(/(\d) år/g, '$1 years')
    .replace(/(\d)\. kvartal/, 'Quarter $1,');

function loanInEnglish(name: string): string {
  const english = partsOfLoans.reduce((text, [danish, part]) => text.replace(danish, part), name);
  return figuresInEnglish(/^\p{Lu}/u.test(name) ? english.charAt(0).toUpperCase() + english.slice(1) : english);
}

/** Translates the names of the bank's products, and figures in texts, for customers who read English. */
export function productInEnglish(text: string): string {
  if (LOAN.test(text)) return loanInEnglish(text);
  return FIGURE.test(text) ? figuresInEnglish(text) : (products[text] ?? text);
}

/** Translates an answer for customers who read English. `texts` has the English for the bank's other Danish texts. */
export const answerInEnglish = <T>(answer: T, texts: Readonly<Record<string, string>> = {}): T =>
  JSON.parse(JSON.stringify(answer), (_, value: unknown) =>
    typeof value === 'string' ? (texts[value] ?? productInEnglish(value)) : value,
  ) as T;

/*
 * Turns the id of an information text into a title and an ordered list of blocks, all given as
 * translation keys instead of wording. Small builder functions make the parts, the layouts arrange
 * them into paragraphs and lists, and the table of texts pairs each layout with its title. A
 * caller that knows a group's type but no id goes through the second table, which leads from the
 * type to the id. An id named there therefore needs an entry in the table of texts as well.
 */
import { findKnownValue, SecurityType } from '../contract';
import { AccountType } from '../gateway';

/**
 * A part of an explanation: "rich" is HTML, "second" is HTML with its own style, and "link" leads to the explanation of
 * the time-weighted return.
 */
interface InformationPart {
  /**
   * A link is a part of its own. A sentence that ends in a link takes two parts, as in the chart
   * text, where the plain paragraph5 is followed by paragraph5link.
   */
  kind: 'rich' | 'second' | 'plain' | 'link';
  /**
   * A translation key, which must exist in the Danish and the English texts. The spec collects the
   * keys of all texts and fails if one is absent.
   */
  key: string;
}
/** A paragraph, or a list whose items have several parts. */
export type InformationBlock = InformationPart | InformationPart[][];

/**
 * Takes the kind first and the key later, so that the layouts below don't repeat the kind as a
 * string: part('rich')('a') gives { kind: 'rich', key: 'a' }.
 */
const part =
  (kind: InformationPart['kind']) =>
  (key: string): InformationPart => ({ kind, key });
/**
 * The names are matched to the builders by position. All four have the same type, so the compiler
 * wouldn't notice if two of them were swapped.
 */
const [rich, second, plain, link] = [part('rich'), part('second'), part('plain'), part('link')];

/**
 * The nesting carries the meaning: an object is a paragraph, an array is a list, and each array
 * inside it is one list item. The last item of the first list in "securities" has two parts, a
 * text and a link. "satisfies" checks this shape but keeps the exact names, so a misspelled layout
 * name doesn't compile.
 */
const layouts = {
  marketValue: [
    rich('information.modal.text-investment-value.paragraph1'),
    rich('information.modal.text-investment-value.paragraph2'),
    rich('information.modal.text-investment-value.paragraph3'),
    second('information.modal.text-investment-value.cash'),
    rich('information.modal.text-investment-value.paragraph4'),
  ],
  chart: [
    rich('information.modal.text-chart-return.paragraph1'),
    rich('information.modal.text-chart-return.paragraph2'),
    rich('information.modal.text-chart-return.paragraph3'),
    rich('information.modal.text-chart-return.paragraph4'),
    plain('information.modal.text-chart-return.paragraph5'),
    link('information.modal.text-chart-return.paragraph5link'),
  ],
  securities: [
    rich('information.modal.text-securities.paragraph1'),
    second('information.modal.text-securities.paragraph2'),
    [
      [rich('information.modal.text-securities.paragraph3')],
      [rich('information.modal.text-securities.paragraph4')],
      [rich('information.modal.text-securities.paragraph5')],
      [rich('information.modal.text-securities.paragraph6')],
      [rich('information.modal.text-securities.paragraph7'), link('information.modal.text-securities.paragraph8link')],
    ],
    second('information.modal.text-securities.paragraph9'),
    [
      [rich('information.modal.text-securities.paragraph10')],
      [rich('information.modal.text-securities.paragraph11')],
      [rich('information.modal.text-securities.paragraph13')],
      [rich('information.modal.text-securities.paragraph14')],
    ],
  ],
  accounts: [
    rich('information.modal.text-accounts.paragraph1'),
    second('information.modal.text-accounts.paragraph1-1'),
    [
      [rich('information.modal.text-accounts.paragraph2')],
      [rich('information.modal.text-accounts.paragraph3')],
      [rich('information.modal.text-accounts.paragraph4'), link('information.modal.text-accounts.paragraph5link')],
      [rich('information.modal.text-accounts.paragraph6'), rich('information.modal.text-accounts.paragraph7')],
      [rich('information.modal.text-accounts.paragraph8')],
      [rich('information.modal.text-accounts.paragraph9')],
    ],
  ],
  custodyAccount: [
    rich('information.modal.text-return-custody-account-details.paragraph1'),
    rich('information.modal.text-return-custody-account-details.paragraph2'),
    plain('information.modal.text-return-custody-account-details.paragraph3'),
    link('information.modal.text-return-custody-account-details.paragraph3link'),
  ],
} satisfies Record<string, InformationBlock[]>;

/**
 * One object for shares, bonds and funds, so a change to it shows up under all three ids.
 */
const securities = { title: 'information.modal.text-securities.title', blocks: layouts.securities };
/**
 * Shared in the same way by available funds, pension and powers of attorney.
 */
const accounts = { title: 'information.modal.text-accounts.title', blocks: layouts.accounts };

/** The texts of the modal "INFO_TEXT" by their id. */
export const informationTexts: Readonly<Record<string, { title: string; blocks: readonly InformationBlock[] }>> = {
  TEXT_INVESTMENT_VALUE: {
    title: 'information.modal.text-investment-value.title',
    blocks: layouts.marketValue,
  },
  TEXT_CHART_RETURN: { title: 'information.modal.text-chart-return.title', blocks: layouts.chart },
  TEXT_RETURN_CUSTODY_ACCOUNT_DETAILS: {
    title: 'information.modal.text-return-custody-account-details.title',
    blocks: layouts.custodyAccount,
  },
  TEXT_AVAILABLE_FUNDS: accounts,
  TEXT_PENSION: accounts,
  TEXT_POWERS_OF_ATTORNEY: accounts,
  TEXT_SHARES: securities,
  TEXT_BONDS: securities,
  TEXT_FUNDS: securities,
};

/** The ids of the texts that explain the sections, by the type of the group. */
export const informationModal: Readonly<Partial<Record<string, string>>> = {
  [AccountType.availableFunds]: 'TEXT_AVAILABLE_FUNDS',
  [AccountType.pension]: 'TEXT_PENSION',
  powerOfAttorney: 'TEXT_POWERS_OF_ATTORNEY',
  [SecurityType.Share]: 'TEXT_SHARES',
  [SecurityType.Bond]: 'TEXT_BONDS',
  [SecurityType.Fund]: 'TEXT_FUNDS',
};
/** Finds the text for a type, whatever its letter case. */
export const informationOf = (type: string): string | undefined =>
  informationModal[findKnownValue(Object.keys(informationModal), type) ?? ''];

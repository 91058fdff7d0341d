import { SecurityType } from '../contract';
import { AccountType } from '../gateway';

/** One text: markup, what stands apart, plain text, or a link to the time-weighted return. */
interface InformationPart {
  kind: 'rich' | 'second' | 'plain' | 'link';
  suffix: string;
}
/** A paragraph, or the items of a list with the parts of each. */
export type InformationBlock = InformationPart | InformationPart[][];

const part = (kind: InformationPart['kind']) => (name: string | number) => ({
  kind,
  suffix: typeof name === 'number' ? `.paragraph${name}` : `.${name}`,
});
const [rich, second, plain, link] = [part('rich'), part('second'), part('plain'), part('link')];

const layouts = {
  marketValue: [rich(1), rich(2), rich(3), second('cash'), rich(4)],
  chart: [rich(1), rich(2), rich(3), rich(4), plain(5), link('paragraph5link')],
  securities: [
    rich(1),
    second(2),
    [[rich(3)], [rich(4)], [rich(5)], [rich(6)], [rich(7), link('paragraph8link')]],
    second(9),
    [[rich(10)], [rich(11)], [rich(13)], [rich(14)]],
  ],
  accounts: [
    rich(1),
    second('paragraph1-1'),
    [[rich(2)], [rich(3)], [rich(4), link('paragraph5link')], [rich(6), rich(7)], [rich(8)], [rich(9)]],
  ],
  custodyAccount: [rich(1), rich(2), plain(3), link('paragraph3link')],
} satisfies Record<string, InformationBlock[]>;

const securities = { translationKeyBase: 'information.modal.text-securities', blocks: layouts.securities };
const accounts = { translationKeyBase: 'information.modal.text-accounts', blocks: layouts.accounts };

/** The texts of the modal "INFO_TEXT" by their key. */
export const informationTexts: Readonly<
  Record<string, { translationKeyBase: string; blocks: readonly InformationBlock[] }>
> = {
  TEXT_INVESTMENT_VALUE: {
    translationKeyBase: 'information.modal.text-investment-value',
    blocks: layouts.marketValue,
  },
  TEXT_CHART_RETURN: { translationKeyBase: 'information.modal.text-chart-return', blocks: layouts.chart },
  TEXT_RETURN_CUSTODY_ACCOUNT_DETAILS: {
    translationKeyBase: 'information.modal.text-return-custody-account-details',
    blocks: layouts.custodyAccount,
  },
  TEXT_AVAILABLE_FUNDS: accounts,
  TEXT_PENSION: accounts,
  TEXT_POWERS_OF_ATTORNEY: accounts,
  TEXT_SHARES: securities,
  TEXT_BONDS: securities,
  TEXT_FUNDS: securities,
};

/** Which text explains a section of the holding, by the type of its group. */
export const informationModal: Readonly<Partial<Record<string, string>>> = {
  [AccountType.availableFunds]: 'TEXT_AVAILABLE_FUNDS',
  [AccountType.pension]: 'TEXT_PENSION',
  powerOfAttorney: 'TEXT_POWERS_OF_ATTORNEY',
  [SecurityType.Share]: 'TEXT_SHARES',
  [SecurityType.Bond]: 'TEXT_BONDS',
  [SecurityType.Fund]: 'TEXT_FUNDS',
};

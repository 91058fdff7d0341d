export type PageType = 'SUMMARY_PAGE' | 'DETAILS_PAGE';
/** What a section of a details page sets: the ways of delivery, the accounts, or the amount from which a message comes. */
export type DetailsSectionType = 'CHANNEL_TOGGLE' | 'ACCOUNT_TOGGLE' | 'ACCOUNT_THRESHOLD';

interface PageTexts {
  /** Together with the type it names the page; that of a summary page is its address, so the first page has none. */
  readonly key: string;
  readonly pageTitle?: string;
  readonly title?: string;
  readonly description?: string;
  readonly subtitle?: string;
  readonly footer?: string;
}

export interface SummaryPage extends PageTexts {
  readonly pageType: 'SUMMARY_PAGE';
  readonly sections?: readonly SummarySection[];
}

export interface DetailsPage extends PageTexts {
  readonly pageType: 'DETAILS_PAGE';
  readonly sections?: readonly DetailsSection[];
  readonly buttonText?: string;
  /** The address that stores the page, below the settings. */
  readonly postUrl?: string;
}

export type SettingsPage = SummaryPage | DetailsPage;

export interface SummarySection {
  readonly title?: string;
  readonly items?: readonly SummaryItem[];
}

export interface SummaryItem {
  readonly title?: string;
  readonly subtitle?: string;
  readonly value?: string;
  readonly detail?: string;
  readonly targetPageType?: PageType;
  readonly targetPageKey?: string;
}

export interface DetailsSection {
  readonly detailsSectionType: DetailsSectionType;
  readonly title?: string;
  readonly items?: readonly DetailItem[];
  readonly inputNumberItem?: InputNumberItem;
  readonly footnote?: string;
}

export interface DetailItem {
  readonly itemKey: string;
  readonly title?: string;
  readonly subtitle?: string;
  readonly isEnabled?: boolean;
}

export interface InputNumberItem {
  /** Whole kroner; without one it is empty or missing. */
  readonly value?: string | number | null;
  readonly validator?: 'NUMBER' | 'NUMBER_GREATER_THAN_ZERO';
}

/** Whether the settings need the phone's permission for messages, and what to tell who has refused it. */
export interface PushRecord {
  readonly enabled: boolean;
  readonly contentTitle?: string;
  readonly body?: string;
  readonly acceptButtonText?: string;
  readonly declineButtonText?: string;
}

export interface SettingsAnswer {
  readonly pages: readonly SettingsPage[];
  readonly pushStatus: PushRecord | null;
}

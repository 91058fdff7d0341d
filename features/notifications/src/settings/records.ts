export type PageType = 'SUMMARY_PAGE' | 'DETAILS_PAGE';
/** What a section of a details page sets: the channels, the accounts, or the amount that triggers a notification. */
export type DetailsSectionType = 'CHANNEL_TOGGLE' | 'ACCOUNT_TOGGLE' | 'ACCOUNT_THRESHOLD';

interface PageTexts {
  /**
   * Identifies the page, together with its type. For a summary page it is also the address, which is empty for the
   * first page.
   */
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
  /** The path for saving the page, relative to the path of the settings. */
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
  /** In whole kroner; empty or undefined if there is no amount. */
  readonly value?: string | number | null;
  readonly validator?: 'NUMBER' | 'NUMBER_GREATER_THAN_ZERO';
}

/** Whether the settings need the permission for push messages, and the texts for customers who have refused it. */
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

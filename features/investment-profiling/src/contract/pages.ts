import type { ProfilingIcon } from './display';
import type { Question, RiskProfile } from './questions';
import type { ButtonType, HeaderSize, TextDrawer, TextSection } from './texts';

export enum FooterTypeEnum {
  Intro = 'INTRO',
  Question = 'QUESTION',
}

export interface IntroPage {
  title?: string | null;
  headerSize?: HeaderSize | null;
  sections: TextSection[];
  footerType?: FooterTypeEnum | null;
  /** The text of the button in the intro footer. */
  buttonText?: string | null;
  esgDoughnutForm?: { entries: DoughnutEntry[] } | null;
  drawer?: TextDrawer | null;
}

export interface DoughnutEntry {
  label: string;
  color: string;
  selectedText?: string | null;
}

export interface ChapterPage {
  title?: string | null;
  /**
   * If the customer clicks a button without a `flowModuleId`, `controlValue` is saved as the answer to `controlName`.
   */
  controlName?: string | null;
  controlValue?: unknown;
  buttons: ChapterButton[];
  summary?: ChapterSummary | null;
}

export interface ChapterButton {
  title: string;
  subtitle?: string | null;
  completed?: boolean | null;
  locked?: boolean | null;
  flowModuleId?: string | null;
}

export interface ChapterSummary {
  openDrawerText: string;
  drawer: ChapterSummaryDrawer;
}

export interface ChapterSummaryDrawer {
  title?: string | null;
  flowAnswers?: { profiles?: RiskProfile[] | null } | null;
  consent?: { nextToCheckboxText: string } | null;
  /** The text of the button that closes the drawer. */
  buttonText?: string | null;
}

export interface QuestionPage {
  pageInfoText?: string | null;
  pageTitle?: string | null;
  pageDescription?: string | null;
  pageForm: Question[];
}

export interface NavigationButton {
  text?: string | null;
  icon?: ProfilingIcon | null;
  attentionLevel?: ButtonType | null;
  /** The button is shown unless this is false. */
  showBtn?: boolean | null;
  logNavigationEvents?: unknown[] | null;
  /** Only set for the next button. */
  navigationTrigger?: string | null;
}

export interface NavigationButtons {
  nextPageNavigationButton?: NavigationButton | null;
  previousPageNavigationButton?: NavigationButton | null;
}

export interface CloseAlert {
  title: string;
  description: string;
  /** The text of the button that closes the modal. */
  continueBtnText: string;
  /** The text of the button that keeps the modal open. */
  closeBtnText: string;
}

export interface UrlAlert {
  title: string;
  description: string;
  okButtonText: string;
  cancelButtonText?: string | null;
  url: string;
}

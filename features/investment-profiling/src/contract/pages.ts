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
  /** Stands on the button in the intro footer. */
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
  /** Answered with `controlValue` by a button that leads to no module. */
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
  /** Stands on the button that closes the drawer. */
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
  /** Only false hides the button. */
  showBtn?: boolean | null;
  logNavigationEvents?: unknown[] | null;
  /** Only the next button has one. */
  navigationTrigger?: string | null;
}

export interface NavigationButtons {
  nextPageNavigationButton?: NavigationButton | null;
  previousPageNavigationButton?: NavigationButton | null;
}

export interface CloseAlert {
  title: string;
  description: string;
  /** Closes. */
  continueBtnText: string;
  /** Stays. */
  closeBtnText: string;
}

export interface UrlAlert {
  title: string;
  description: string;
  okButtonText: string;
  cancelButtonText?: string | null;
  url: string;
}

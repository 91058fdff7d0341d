import type { ChapterPage, CloseAlert, IntroPage, NavigationButtons, QuestionPage, UrlAlert } from './pages';

export enum FlowModuleTypeEnum {
  EsgFlowModuleV1 = 'ESG_FLOW_MODULE_V1',
  EsgIndicatorFlowModule = 'ESG_INDICATOR_FLOW_MODULE',
  PlanFlowModuleV1 = 'PLAN_FLOW_MODULE_V1',
  SimpleWealthFlowModuleV1 = 'SIMPLE_WEALTH_FLOW_MODULE_V1',
  WealthFlowModuleV1 = 'WEALTH_FLOW_MODULE_V1',
  BusinessWealthFlowModuleV1 = 'BUSINESS_WEALTH_FLOW_MODULE_V1',
  RiskFlowModuleV1 = 'RISK_FLOW_MODULE_V1',
  RiskFlowModuleV2 = 'RISK_FLOW_MODULE_V2',
  IntroFlowModuleV1 = 'INTRO_FLOW_MODULE_V1',
  ChapterFlowModuleV1 = 'CHAPTER_FLOW_MODULE_V1',
  ReceiptPage = 'RECEIPT_PAGE',
  RiskFlowModuleV4 = 'RISK_FLOW_MODULE_V4',
  PurposeFlowModuleV1 = 'PURPOSE_FLOW_MODULE_V1',
  PlanFlowModuleV2 = 'PLAN_FLOW_MODULE_V2',
  PensionPlanFlowModuleV1 = 'PENSION_PLAN_FLOW_MODULE_V1',
  ReprofilingIntroFlowModuleV1 = 'REPROFILING_INTRO_FLOW_MODULE_V1',
  ReprofilingPlanFlowModuleV1 = 'REPROFILING_PLAN_FLOW_MODULE_V1',
  ReprofilingPensionPlanFlowModuleV1 = 'REPROFILING_PENSION_PLAN_FLOW_MODULE_V1',
  ReprofilingRiskFlowModuleV1 = 'REPROFILING_RISK_FLOW_MODULE_V1',
}

export enum PageTypeEnum {
  Intro = 'INTRO',
  Question = 'QUESTION',
  Chapter = 'CHAPTER',
}

/** What a navigation button does. A newer server may send other values. */
export type NavigationTrigger = 'CONTINUE' | 'FORWARD' | 'BACK' | 'CLOSE' | 'ABORT' | (string & {});
export type Direction = 'NEXT' | 'PREV';
export type EndReason = 'COMPLETED' | 'CLOSE' | 'ABORT';

/** The answer to all requests that start, continue or complete a flow. */
export interface FlowNavigation {
  flowId: string;
  flowModule?: FlowModule | null;
  /** Used if `flowModule` is missing. */
  flowModuleId?: string | null;
  /** True if there is no further module. */
  endProfiling?: boolean | null;
}

export interface FlowModule {
  id: string;
  type?: FlowModuleTypeEnum | null;
  /** Shown above every page. */
  title?: string | null;
  pages: FlowPage[];
}

export interface FlowPage {
  /** The page's name in telemetry. */
  pageTag?: string | null;
  pageType: PageTypeEnum;
  introPage?: IntroPage | null;
  chapterPage?: ChapterPage | null;
  questionPage?: QuestionPage | null;
  navigationButtonsV2?: NavigationButtons | null;
  /** Shown when the customer closes the modal on this page. */
  closeAlert?: CloseAlert | null;
  /** Shown when the customer goes to the next page. */
  urlAlert?: UrlAlert | null;
}

/** The unsaved answers, by `controlName`. */
export type AnswersMap = Record<string, { value: unknown }>;

/** Emitted by a widget when the customer changes an answer. */
export interface AnswerChange {
  controlName: string;
  value: unknown;
  /** Only set for MULTIPLE_SELECT. There, `value` is a single choice to add or remove. */
  questionType?: 'MULTIPLE_SELECT';
}

export interface SavedAnswer {
  controlName: string;
  value: unknown;
}

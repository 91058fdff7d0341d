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

/** What a page does when the customer leaves it forward; a newer server may send others. */
export type NavigationTrigger = 'CONTINUE' | 'FORWARD' | 'BACK' | 'CLOSE' | 'ABORT' | (string & {});
export type Direction = 'NEXT' | 'PREV';
export type EndReason = 'COMPLETED' | 'CLOSE' | 'ABORT';

/** Answers every request that starts, continues or completes a flow. */
export interface FlowNavigation {
  flowId: string;
  flowModule?: FlowModule | null;
  /** When the module itself is not included. */
  flowModuleId?: string | null;
  /** There is no further module. */
  endProfiling?: boolean | null;
}

export interface FlowModule {
  id: string;
  type?: FlowModuleTypeEnum | null;
  /** Stands above every page. */
  title?: string | null;
  pages: FlowPage[];
}

export interface FlowPage {
  /** Names the page in telemetry. */
  pageTag?: string | null;
  pageType: PageTypeEnum;
  introPage?: IntroPage | null;
  chapterPage?: ChapterPage | null;
  questionPage?: QuestionPage | null;
  navigationButtonsV2?: NavigationButtons | null;
  /** Asked when the customer closes the modal on this page. */
  closeAlert?: CloseAlert | null;
  /** Asked when the customer leaves the page forward. */
  urlAlert?: UrlAlert | null;
}

/** The unsaved answers by the name of their control. */
export type AnswersMap = Record<string, { value: unknown }>;

/** What a widget reports when the customer changes an answer. */
export interface AnswerChange {
  controlName: string;
  value: unknown;
  /** MULTIPLE_SELECT alone tells its type: there `value` is the choice to add or remove. */
  questionType?: 'MULTIPLE_SELECT';
}

export interface SavedAnswer {
  controlName: string;
  value: unknown;
}

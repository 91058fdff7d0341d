import type { DetailItem, ProfileFlag, ProfilingIcon, ServerAttentionLevel } from './display';
import type { ButtonType, TextDrawer, TextSection } from './texts';

export enum QuestionTypeEnum {
  SingleSelect = 'SINGLE_SELECT',
  SingleSelectDropdown = 'SINGLE_SELECT_DROPDOWN',
  Number = 'NUMBER',
  Date = 'DATE',
  SingleSelectRange = 'SINGLE_SELECT_RANGE',
  Chart = 'CHART',
  TaxonomyChart = 'TAXONOMY_CHART',
  SingleSelectProfile = 'SINGLE_SELECT_PROFILE',
  MultipleSelect = 'MULTIPLE_SELECT',
  ListValues = 'LIST_VALUES',
  CardWithText = 'CARD_WITH_TEXT',
  Text = 'TEXT',
  NavigateButton = 'NAVIGATE_BUTTON',
  InfoState = 'INFO_STATE',
  SingleSelectButton = 'SINGLE_SELECT_BUTTON',
  TextDrawer = 'TEXT_DRAWER',
  RecommendedRiskProfile = 'RECOMMENDED_RISK_PROFILE',
  DateSpecific = 'DATE_SPECIFIC',
  Notice = 'NOTICE',
  Summary = 'SUMMARY',
  Paragraph = 'PARAGRAPH',
}

/** How the answer is compared with `triggerValue`. */
export enum TypeEnum {
  Less = 'LESS',
  LessOrEqual = 'LESS_OR_EQUAL',
  More = 'MORE',
  MoreOrEqual = 'MORE_OR_EQUAL',
  DifferentFrom = 'DIFFERENT_FROM',
}

export interface ValidationRule<T = number | string> {
  value?: T | null;
  errorMessage?: string | null;
}

/**
 * The limits are numbers: years from today for DATE, the number of choices for MULTIPLE_SELECT, characters for TEXT.
 * Only for DATE_SPECIFIC they are ISO 8601 dates.
 */
export interface QuestionValidation {
  required?: ValidationRule<boolean> | null;
  minValue?: ValidationRule | null;
  maxValue?: ValidationRule | null;
}

interface QuestionAlert {
  type: TypeEnum;
  triggerValue: number | string;
  title: string;
  message: string;
  buttons: { btnOk: string; btnCancel?: string | null };
}

interface QuestionDependency {
  /** If this is "VALUE", the question is always shown. */
  dependencyType?: string | null;
  controlNameDependingOn: string;
  values?: unknown[] | null;
  onlyShowWhileNoAnswerIsSelected?: boolean | null;
}

export interface ChoiceAlert {
  title: string;
  description: string;
  alertControl: { canCancel?: boolean | null; buttons: { accept: string; cancel?: string | null } };
  /** If set, this action is dispatched instead of saving the answer. */
  dispatchAction?: { type: string } | null;
}

interface Choice {
  title: string;
  subtitle?: string | null;
  value: unknown;
  alert?: ChoiceAlert | null;
}

/** Of the forms, only the one for `questionType` is used. */
export interface Question {
  controlName: string;
  questionType: QuestionTypeEnum;
  text?: string | null;
  description?: string | null;
  defaultValue?: unknown;
  validation?: QuestionValidation | null;
  alert?: QuestionAlert | null;
  dependsOn?: QuestionDependency | null;

  singleSelectForm?: { placeholder?: string | null; choices: Choice[] } | null;
  numberForm?: InputForm | null;
  textForm?: InputForm | null;
  dateForm?: DateForm | null;
  specificDateForm?: { defaultDate?: string | null } | null;
  singleSelectRangeForm?: { choices: Choice[]; minLabel?: string | null; maxLabel?: string | null } | null;
  chartForm?: ChartForm | null;
  taxonomyChartForm?: TaxonomyChartForm | null;
  multipleSelectForm?: { choices: Choice[] } | null;
  listValueForm?: ListValueForm | null;
  cardWithTextForm?: { sections?: TextSection[] | null; themeColor?: string | null } | null;
  navigatePageButtonForm?: { text?: string | null } | null;
  infoStateForm?: InfoStateForm | null;
  singleSelectButtonForm?: SingleSelectButtonForm | null;
  textDrawerForm?: TextDrawer | null;
  riskProfilesForm?: RiskProfilesForm | null;
  riskProfileForm?: RiskProfile | null;
  noticeForm?: { noticeText: string } | null;
  summaryForm?: { flag?: ProfileFlag | null; items: DetailItem[] } | null;
  paragraph?: Paragraph | null;
}

/** The settings of NUMBER and TEXT. */
interface InputForm {
  placeholder?: string | null;
  allowNegative?: boolean | null;
  showCounter?: boolean | null;
}

/** "{{replace}}" is replaced by a year or by a number of years. */
interface DateForm {
  rangeMinLabel?: string | null;
  rangeMaxLabel?: string | null;
  selectedYearLabel?: string | null;
  selectedMaxYearLabel?: string | null;
  yearCounterLabel?: string | null;
  yearCounterMaxLabel?: string | null;
}

interface ChartForm {
  legend?: { positive?: string | null; negative?: string | null } | null;
  choices: ChartChoice[];
}

export interface ChartChoice {
  /** Saved as the answer. */
  id: string;
  chartData: {
    text?: string | null;
    positive?: number | null;
    negative?: number | null;
    transparent?: boolean | null;
  };
  choiceDescription?: { header: string; description: string } | null;
}

interface TaxonomyChartForm {
  totalInvestmentLegend: string;
  siLegend: string;
  taxonomyLegend: string;
  selectedSIPercentage: number;
  /** The `id` is saved as the answer. */
  choices: { id: string; text: string; percentage: number }[];
}

/** The answer to LIST_VALUES is a list of these. */
export interface ListValue {
  /** Missing if the bank doesn't send one. */
  id?: string;
  description: string;
  amount: number;
}

export interface ListValueForm {
  addBtnText: string;
  descriptionPlaceholder?: string | null;
  valueInputPlaceholder?: string | null;
  allowNegative?: boolean | null;
  tipText?: string | null;
  /** The maximum length of the description. */
  maxCharacters?: number | null;
  updatePensionInfo?: {
    icon?: ProfilingIcon | null;
    title?: string | null;
    subtitle?: ProfileFlag | null;
    buttonAttentionLevel?: ServerAttentionLevel | null;
    buttonText: string;
  } | null;
}

export interface InfoStateForm {
  type?: 'MEDIUM' | 'WARNING' | (string & {}) | null;
  icon?: ProfilingIcon | null;
  title: string;
  description?: string | null;
  buttons?: { text: string; type?: ButtonType | null; navigationTrigger: string }[] | null;
}

interface SingleSelectButtonForm {
  buttonConfig: {
    selectable?: boolean | null;
    selected?: { id?: string | null; showBorder?: boolean | null } | null;
    backgroundColor?: 'TRANSPARENT' | 'WHITE' | null;
    showLargeIcon?: boolean | null;
    showIconInAvatar?: boolean | null;
  };
  /** The `id` is saved as the answer. */
  buttons: { id: string; icon?: ProfilingIcon | null; title: string; subtitle?: string | null }[];
}

export interface RiskProfileWeight {
  position: number;
  min: number;
  max: number;
}

export interface RiskProfile {
  profileId?: number | null;
  title: string;
  subtitle?: string | null;
  description?: string | null;
  profilePosition?: RiskProfileWeight | null;
  flags?: ProfileFlag[] | null;
  flag?: ProfileFlag | null;
}

export interface RiskProfilesForm {
  riskProfiles?: RiskProfile[] | null;
  selectedRiskProfile?: number | null;
}

/** A text in which "{{name}}" is replaced by an answer of the page. */
export interface Paragraph {
  config?: { marginTop?: number | null } | null;
  text: string;
  values?: { name: string; controlName: string; showCurrency?: boolean | null }[] | null;
}

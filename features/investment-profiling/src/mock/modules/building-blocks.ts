/*
 * Builds the parts that the flow modules are put together from: buttons, question pages, questions
 * and validation rules. A module wraps the output of `question` in `questionPage`, which adds the
 * buttons and the shared `closeAlert`. `question` spreads `rest` last, so a `controlName` or
 * `questionType` in it would win over the argument.
 */
import { type FlowPage, PageTypeEnum } from '../../contract/flow';
import type { CloseAlert, NavigationButtons, QuestionPage } from '../../contract/pages';
import { ButtonType } from '../../contract/texts';
import type { Question, QuestionTypeEnum, QuestionValidation } from '../../contract/questions';

export const closeAlert: CloseAlert = {
  title: 'Vil du stoppe her?',
  description: 'Vi gemmer de sider, du er færdig med. Du kan fortsætte en anden dag.',
  continueBtnText: 'Stop her',
  closeBtnText: 'Bliv på siden',
};

/**
 * The `= {}` lets callers leave out the argument. With `hasPrevious: false` the back button keeps
 * its text and only `showBtn` changes.
 */
export const navigationButtons = ({ next = 'Næste', hasPrevious = true } = {}): NavigationButtons => ({
  nextPageNavigationButton: {
    text: next,
    attentionLevel: ButtonType.Primary,
    showBtn: true,
    logNavigationEvents: [],
    navigationTrigger: 'CONTINUE',
  },
  previousPageNavigationButton: {
    text: 'Tilbage',
    attentionLevel: ButtonType.Secondary,
    showBtn: hasPrevious,
    logNavigationEvents: [],
  },
});

/** For pages with their own buttons. */
export const noNavigationButtons: NavigationButtons = {
  nextPageNavigationButton: { showBtn: false, logNavigationEvents: [], navigationTrigger: 'CONTINUE' },
  previousPageNavigationButton: { showBtn: false, logNavigationEvents: [] },
};

export const questionPage = (
  pageTag: string,
  page: QuestionPage,
  navigationButtonsV2 = navigationButtons(),
): FlowPage => ({
  pageTag,
  pageType: PageTypeEnum.Question,
  questionPage: page,
  navigationButtonsV2,
  closeAlert,
});

/** `rest` has the settings for the question's type, and all other properties. */
export const question = (controlName: string, questionType: QuestionTypeEnum, rest: Partial<Question>): Question => ({
  controlName,
  questionType,
  ...rest,
});

export const required = (errorMessage = 'Vælg et svar'): QuestionValidation => ({
  required: { value: true, errorMessage },
});

/**
 * An empty answer gets `minMessage` too, so that text must make sense for both cases. The limits
 * may be strings, which the date questions use.
 */
export const between = (
  [min, minMessage]: [number | string, string],
  [max, maxMessage]: [number | string, string],
): QuestionValidation => ({
  required: { value: true, errorMessage: minMessage },
  minValue: { value: min, errorMessage: minMessage },
  maxValue: { value: max, errorMessage: maxMessage },
});

export const kroner = (min: number, max: number): QuestionValidation => {
  const format = (amount: number) => amount.toLocaleString('da-DK');
  // A minimum of 1000 gives "Skriv mindst 1.000 kr.", while 0 or a negative minimum gives "Skriv
  // et beløb", since only an empty field is then likely to fail.
  return between(
    [min, min > 0 ? `Skriv mindst ${format(min)} kr.` : 'Skriv et beløb'],
    [max, `Skriv højst ${format(max)} kr.`],
  );
};

/*
 * Holds the page where a profile is activated, with a choice of name and a date for the follow-up.
 * It is written out in full without the shared building blocks, and unused fields are `null`
 * instead of left out. Code that reads it therefore has to handle `null` as well as a missing
 * field.
 */
import { type FlowPage, PageTypeEnum } from '../../contract/flow';
import { type Question, QuestionTypeEnum } from '../../contract/questions';

/**
 * Spread first in each question, so that the fields after it win. `singleSelectForm` and
 * `specificDateForm` are not here, because each question sets both, one to a form and the other to
 * `null`. `satisfies` checks the names against `Question` but keeps the exact type.
 */
const otherForms = {
  numberForm: null,
  textForm: null,
  dateForm: null,
  singleSelectRangeForm: null,
  chartForm: null,
  taxonomyChartForm: null,
  multipleSelectForm: null,
  listValueForm: null,
  cardWithTextForm: null,
  navigatePageButtonForm: null,
  infoStateForm: null,
  singleSelectButtonForm: null,
  textDrawerForm: null,
  riskProfilesForm: null,
  riskProfileForm: null,
  noticeForm: null,
  summaryForm: null,
  paragraph: null,
} satisfies Partial<Question>;

/**
 * The names repeat, so nine choices share three values and a value does not identify one choice.
 * The date limits count as allowed days: the message "efter den 23. august" goes with a minimum on
 * the 24th.
 */
const page: FlowPage = {
  pageTag: 'activation',
  pageType: PageTypeEnum.Question,
  questionPage: {
    pageTitle: 'Aktiver profilen',
    pageInfoText: null,
    pageDescription: null,
    pageForm: [
      {
        ...otherForms,
        controlName: 'profileNameAnswer',
        questionType: QuestionTypeEnum.SingleSelectDropdown,
        text: 'Hvilket navn skal profilen have?',
        description: 'Navnet står på dine aftaler.',
        validation: { required: { value: true, errorMessage: '' } },
        singleSelectForm: {
          placeholder: 'Vælg et navn',
          choices: ['A', 'B', 'C', 'A', 'B', 'C', 'A', 'B', 'C'].map((name) => ({
            title: name,
            value: name,
            subtitle: null,
            alert: null,
          })),
        },
        specificDateForm: null,
      },
      {
        ...otherForms,
        controlName: 'followUpDateAnswer',
        questionType: QuestionTypeEnum.DateSpecific,
        text: 'Hvornår skal vi følge op?',
        description: 'Så spørger vi, om profilen stadig passer til dig.',
        validation: {
          required: { value: true, errorMessage: 'Vælg en dato' },
          minValue: { value: '2023-08-24T00:00:00Z', errorMessage: 'Vælg en dato efter den 23. august 2023' },
          maxValue: { value: '2052-08-24T00:00:00Z', errorMessage: 'Vælg en dato før den 25. august 2052' },
        },
        singleSelectForm: null,
        specificDateForm: { defaultDate: '2032-06-15T00:00:00Z' },
      },
    ],
  },
  navigationButtonsV2: {
    nextPageNavigationButton: {
      text: 'Aktiver',
      showBtn: true,
      logNavigationEvents: [],
      navigationTrigger: 'CONTINUE',
    },
    previousPageNavigationButton: { text: 'Fortryd', showBtn: true, logNavigationEvents: [] },
  },
};

export const activationMock = { page };

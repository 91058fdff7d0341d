/*
 * Names the fields that may be missing from answers about investment profiles and the question
 * flows that lead to them. Small lists for a button, a block or a page are put together into
 * longer paths, so a change to one of them reaches each request that uses it.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);

/**
 * `bindings.bindings[]` is no slip of the keys: the outer one is an object that holds a list of
 * the same name.
 */
const summary = ['esg', 'flag', 'name', 'risk.label.subTitle', 'bindings.bindings[].number'];
const block = ['description', 'flags', 'id', 'subtitle'];
const button = ['attentionLevel', 'disabled', 'icon'];

const page = [
  'closeAlert',
  'pageTag',
  ...at('navigationButtonsV2.previousPageNavigationButton', ['icon', 'logNavigationEvents', 'showBtn']),
  ...at('questionPage', ['pageDescription', 'pageInfoText', 'pageForm[].alert', 'pageForm[].description']),
];
/**
 * Nests the fields of a page once more, as in `flowModule.pages[].questionPage.pageForm[].alert`.
 * `flowModule` and its list of pages stay, while the activation request has a single `page`
 * instead.
 */
const flow = ['flowModuleId', 'flowModule.title', 'flowModule.type', ...at('flowModule.pages[]', page)];

export const optional: Optional = {
  'GET …/investment-profiling/profiles': [
    'description',
    'title',
    'drawer.drawerControl',
    'userActions[].description',
    ...at('userActions[].button', button),
    ...at('generalProfiles[]', summary),
    ...at('prioritizedProfiles[]', summary),
  ],
  'GET …/investment-profiling/profiles/…': [
    'activationDetails',
    'headerFlag',
    'name',
    'userActions[].description',
    'overview.riskProfile',
    ...at('overview.adjustedEsgV2Profile', block),
    ...at('overview.adjustedEsgV2Profile.userActionButton', button),
    'answers[].answers[].value.subTitle',
  ],
  'GET …/product-binding': ['custodyAccounts.accounts[].data.value.subTitle', 'pensionInsurance.insuranceNo'],
  'GET …/activation': at('page', page),
  'POST …/risk-profiling': flow,
  'POST …/risk-profiling/…': flow,
  'POST …/flows/…/continue': flow,
  'GET …/app-rating/configuration': ['generalFeedbackConfiguration', 'shareWithBankConfiguration'],
};

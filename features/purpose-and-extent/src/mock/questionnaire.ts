/*
 * Builds a questionnaire of one flow with six pages, as data for the dynamic form. Small helpers
 * choose the language and wrap the elements of a page in a heading and a footer. Conditions on
 * pages and fields refer to the `key` of an earlier question and the `value` of an option, so
 * these have to change together. The last page carries the side effect that saves the answers.
 */
import type { DynamicFormModel, FormPageModel, PageElementModel } from '@tx-q7700/forms';
import { countryCodes } from '../country-flags';

/**
 * Shared by many questions. Where a length limit is added, the array is spread into a new one, so
 * the shared one keeps its single rule.
 */
const required = [{ type: 'required' }];

/** The questionnaire for private customers. */
export function mockQuestionnaire(locale: 'da' | 'en'): DynamicFormModel {
  // Anything but 'da' gives the English text.
  const text = (da: string, en: string) => (locale === 'da' ? da : en);
  // The value is the same in both languages and only the label is translated, so conditions and
  // sent answers do not depend on the locale.
  const option = (value: string, da: string, en: string) => ({ value, label: text(da, en) });
  // The conditions on 'abroad' and 'office' compare with this "yes".
  const yesAndNo = [option('yes', 'Ja', 'Yes'), option('no', 'Nej', 'No')];
  // Puts the heading before the given elements and the footer after them. The first and last pages
  // are written out instead: the first hides the back button, and the last has its own button text
  // and a side effect.
  const page = (pageId: string, heading: string, ...pageElements: PageElementModel[]): FormPageModel => ({
    pageId,
    pageElements: [
      { type: 'page-heading', text: heading },
      ...pageElements,
      { type: 'wizard-footer', forwardText: text('Næste', 'Next'), forwardArrow: false },
    ],
  });

  // The route depends on the answers. With "no" to 'abroad' the customer goes from there straight
  // to 'office', and with "yes" the page 'countries' comes in between. In the same way
  // 'otherIncome' is asked only if "other" is among the chosen kinds of income, and 'officeHeld'
  // only after "yes" to 'office'. The `save` side effect has the trigger 'forward', so it belongs
  // to the button that sends the answers.
  return {
    questionnaireId: 'purpose-and-extent-private',
    version: '1.0.0',
    flows: [
      {
        flowId: 'private',
        pages: [
          {
            pageId: 'purpose',
            pageElements: [
              { type: 'page-heading', text: text('Hvad bruger du os til?', 'What do you use us for?') },
              {
                type: 'checkbox-group',
                key: 'purpose',
                validators: required,
                options: [
                  option('daily', 'Løn og daglige udgifter', 'Salary and daily spending'),
                  option('savings', 'Opsparing', 'Savings'),
                  option('loans', 'Bolig og lån', 'Home and loans'),
                  option('investment', 'Investering', 'Investment'),
                  option('pension', 'Pension', 'Pension'),
                ],
              },
              {
                type: 'wizard-footer',
                hideBackButton: true,
                forwardText: text('Næste', 'Next'),
                forwardArrow: false,
              },
            ],
          },
          page(
            'income',
            text('Hvor kommer dine penge fra?', 'Where does your money come from?'),
            {
              type: 'checkbox-group',
              key: 'income',
              validators: required,
              options: [
                option('salary', 'Løn', 'Salary'),
                option('pension', 'Pension', 'Pension'),
                option('benefits', 'SU eller anden offentlig ydelse', 'Student grant or other public benefits'),
                option('business', 'Egen virksomhed', 'My own business'),
                option('other', 'Noget andet', 'Something else'),
              ],
            },
            {
              type: 'text-field',
              key: 'otherIncome',
              label: text('Hvad er det?', 'What is it?'),
              condition: '"other" in income',
              validators: [...required, { type: 'maxLength', maxLength: 60 }],
            },
          ),
          page(
            'amount',
            text('Hvor meget får du ind på en måned?', 'How much do you receive in a month?'),
            {
              type: 'help-text',
              text: text(
                'Tænk på en almindelig måned, efter skat. Det behøver ikke være helt præcist.',
                'Think of an ordinary month, after tax. It need not be exact.',
              ),
            },
            {
              type: 'radio-group',
              key: 'amount',
              validators: required,
              options: [
                option('25000', 'Under 25.000 kr.', 'Less than DKK 25,000'),
                option('50000', '25.000 til 50.000 kr.', 'DKK 25,000 to 50,000'),
                option('100000', '50.000 til 100.000 kr.', 'DKK 50,000 to 100,000'),
                option('more', 'Mere end 100.000 kr.', 'More than DKK 100,000'),
              ],
            },
          ),
          page('abroad', text('Sender eller får du penge fra udlandet?', 'Do you send or receive money abroad?'), {
            type: 'radio-group',
            key: 'abroad',
            validators: required,
            options: yesAndNo,
          }),
          {
            ...page('countries', text('Hvilke lande?', 'Which countries?'), {
              type: 'country-picker',
              key: 'countries',
              validators: required,
              options: countries(locale),
            }),
            condition: 'abroad == "yes"',
          },
          {
            pageId: 'office',
            sideEffects: [{ key: 'save', trigger: 'forward' }],
            pageElements: [
              {
                type: 'page-heading',
                text: text('Har du et højtstående offentligt hverv?', 'Do you hold a high public office?'),
              },
              {
                type: 'help-text',
                text: text(
                  'Det kan være som minister, dommer eller medlem af Folketinget. Det gælder også, hvis en i din nærmeste familie har sådan et hverv.',
                  'As a minister, a judge or a member of parliament, say. It also counts if someone in your closest family does.',
                ),
              },
              { type: 'radio-group', key: 'office', validators: required, options: yesAndNo },
              {
                type: 'textarea-field',
                key: 'officeHeld',
                label: text('Hvem har hvervet, og hvad er det?', 'Who holds it, and what is it?'),
                condition: 'office == "yes"',
                validators: [...required, { type: 'maxLength', maxLength: 200 }],
              },
              { type: 'wizard-footer', forwardText: text('Send svar', 'Send answers'), forwardArrow: false },
            ],
          },
        ],
      },
    ],
  };
}

/**
 * Lists the countries to choose from, named and sorted in the customer's language. Denmark is left
 * out, as the question is about money from or to other countries. A code 'se' becomes
 * `countryCode` 'SE' with the name 'Sverige' in Danish and 'Sweden' in English.
 */
function countries(locale: string) {
  // By default `of` returns the code itself if it knows no name, which is why the `!` below holds
  // for well-formed codes.
  const names = new Intl.DisplayNames(locale, { type: 'region' });
  // The codes are compared in lower case here and turned into upper case afterwards. `sort` works
  // on the new array from `map`, so `countryCodes` keeps its order. The locale matters for the
  // sorting: in Danish, 'Østrig' comes after 'Vietnam'.
  return countryCodes
    .filter((code) => code !== 'dk')
    .map((code) => ({ countryCode: code.toUpperCase(), countryName: names.of(code.toUpperCase())! }))
    .sort((one, other) => one.countryName.localeCompare(other.countryName, locale));
}

/*
 * Supplies the forms that the browser tests show, in Danish or English. The texts are written once
 * as pairs of both languages; `form` picks a set of pages by name and `inLanguage` replaces each
 * pair by one string, so the result looks like data from a server. One set is a questionnaire with
 * conditions, one shows further kinds of elements, and one is full of markup and code that must
 * have no effect.
 */
import type { DynamicFormModel, FormPageModel } from '@tx-q7700/forms';

/**
 * The key `da` is what `inLanguage` recognises a pair by.
 */
const words = (danish: string, english: string) => ({ da: danish, en: english });
type Words = ReturnType<typeof words>;

/** A form as the server sends it: plain data in one language. */
export function form(name: string, language: 'da' | 'en'): DynamicFormModel {
  // An unknown name gives the questionnaire. The page lists are declared further down, so `form`
  // may be called only after this module has been loaded completely.
  const pages = { questions, kinds, hostile }[name] ?? questions;
  // `inLanguage` returns `unknown`, so the cast is needed, and the compiler doesn't check the
  // pages against the model. A misspelt property shows up only in the browser.
  const flows = [{ flowId: 'main', pages: inLanguage(pages, language) as FormPageModel[] }];
  return { questionnaireId: name, version: '1', flows };
}

/**
 * Walks through the value and builds a new one, so the shared constants stay unchanged. In
 * English, `{ text: { da: 'Næste', en: 'Next' } }` becomes `{ text: 'Next' }`.
 */
function inLanguage(value: unknown, language: 'da' | 'en'): unknown {
  // Arrays come first, because they are objects too and would otherwise turn into plain objects
  // with the keys 0, 1 and so on.
  if (Array.isArray(value)) return value.map((item) => inLanguage(item, language));
  // Numbers, booleans and plain strings stay as they are. `null` has the type `object`, and `in`
  // would throw on it.
  if (typeof value !== 'object' || value === null) return value;
  // Any object with the key `da` counts as a pair and loses its other keys, so form data must not
  // use that key for something else.
  if ('da' in value) return (value as Words)[language];
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, inLanguage(item, language)]));
}

const title = { type: 'modal-heading', text: words('Din brug af banken', 'How you use the bank') };
const required = [{ type: 'required' }];
const next = words('Næste', 'Next');

/**
 * The answers decide the way through. `daily` or `saving` leads to the income page and then to
 * payments, while `loan` goes straight to payments. On the income page the text field appears only
 * when `other` is among the chosen values, and is then required. The `submit` key on the last page
 * must match the side effect of that name in `main.ts`, which receives the answers. Changed texts,
 * keys or values must also be changed in the tests that look for them.
 */
const questions = [
  {
    pageId: 'use',
    pageElements: [
      title,
      { type: 'page-heading', text: words('Hvad bruger du os til?', 'What do you use us for?') },
      {
        type: 'paragraph',
        text: words('Vi spørger, fordi <b>loven</b> kræver det.', 'We ask because the <b>law</b> requires it.'),
      },
      {
        type: 'radio-group',
        key: 'use',
        label: words('Vælg det vigtigste', 'Choose what matters most'),
        validators: required,
        options: [
          { value: 'daily', label: words('Løn og daglig økonomi', 'Salary and daily spending') },
          { value: 'saving', label: words('Opsparing og investering', 'Savings and investments') },
          { value: 'loan', label: words('Kun lån', 'Loans only') },
        ],
      },
      { type: 'wizard-footer', hideBackButton: true, forwardText: next },
    ],
  },
  {
    pageId: 'income',
    condition: 'use != "loan"',
    pageElements: [
      title,
      { type: 'heading', text: words('Hvor kommer pengene fra?', 'Where does the money come from?') },
      {
        type: 'checkbox-group',
        key: 'income',
        label: words('Vælg alle, der passer', 'Choose all that apply'),
        validators: required,
        options: [
          { value: 'salary', label: words('Løn eller pension', 'Salary or pension') },
          { value: 'sale', label: words('Salg af bolig eller bil', 'Sale of a home or a car') },
          { value: 'other', label: words('Andet', 'Something else') },
        ],
      },
      {
        type: 'text-field',
        key: 'source',
        condition: '"other" in income',
        label: words('Hvad er det?', 'What is it?'),
        validators: [...required, { type: 'maxLength', maxLength: 20 }],
      },
      { type: 'wizard-footer', forwardText: next },
    ],
  },
  {
    pageId: 'payments',
    sideEffects: [{ key: 'submit', trigger: 'forward' }],
    pageElements: [
      title,
      { type: 'heading', text: words('Betalinger til udlandet', 'Payments abroad') },
      {
        type: 'dropdown-field',
        key: 'abroad',
        label: words('Hvor ofte sender du penge ud af landet?', 'How often do you send money abroad?'),
        validators: required,
        options: [
          { value: 'never', label: words('Aldrig', 'Never') },
          { value: 'yearly', label: words('Et par gange om året', 'A few times a year') },
          { value: 'monthly', label: words('Hver måned', 'Every month') },
        ],
      },
      { type: 'textarea-field', key: 'note', label: words('Bemærkning (valgfri)', 'Comment (optional)') },
      { type: 'help-text', text: words('Det tager et øjeblik at gemme.', 'Saving takes a moment.') },
      { type: 'wizard-footer', forwardText: words('Send', 'Send'), forwardArrow: false },
    ],
  },
];

/**
 * Shown twice below, with index 1 and with -1, which points to none of the three steps.
 */
const steps = [
  { title: words('Ansøgning', 'Application'), description: words('Vi har fået den.', 'We have it.') },
  {
    title: words('Vurdering', 'Assessment'),
    description: words('Vi ser på din økonomi. Det tager to dage.', 'We look at your finances. It takes two days.'),
  },
  { title: words('Tilbud', 'Offer'), description: words('Du får det her.', 'You get it here.') },
];
/**
 * Reached with `form=kinds` in the address. It holds elements that the questionnaire doesn't use,
 * such as icons, progress steps and a closing message.
 */
const kinds = [
  {
    pageId: 'kinds',
    pageElements: [
      { type: 'modal-heading', text: words('Dit lån', 'Your loan') },
      { type: 'icon', icon: 'home' },
      { type: 'step-progress', steps, currentStepIndex: 1 },
      { type: 'step-progress', steps, currentStepIndex: -1 },
      { type: 'forward-button', text: next },
      { type: 'forward-button-footer', text: words('Kom i gang', 'Get started') },
    ],
  },
  {
    pageId: 'message',
    pageElements: [
      {
        type: 'messaging-state',
        icon: 'checkmark-selected',
        themeColor: 'success',
        title: words('Tak for dine svar', 'Thank you for your answers'),
        subtitle: words('Vi skriver, når vi har set på dem.', 'We write when we have looked at them.'),
        buttonText: words('Færdig', 'Done'),
      },
    ],
  },
];

/**
 * The texts are plain strings, so `inLanguage` passes them on unchanged. The markup and the second
 * page's condition try to set `window.hit`, which the test expects to be undefined. The links lead
 * to a script and to another app. "Aldrig" would appear if the first condition ran as JavaScript,
 * since `window` is truthy there. The key `__proto__` could reach an object's prototype if answers
 * were stored by plain assignment.
 */
const hostile = [
  {
    pageId: 'first',
    pageElements: [
      { type: 'paragraph', text: 'Kom <img src="x" onerror="window.hit = 1"><script>window.hit = 1</script>ind' },
      { type: 'paragraph', text: '<a href="javascript:window.hit = 1">Tryk</a> <a href="other-app://x">her</a>' },
      { type: 'paragraph', text: 'Aldrig', condition: 'window || constructor || __proto__' },
      { type: 'text-field', key: '__proto__', label: '<img src="x" onerror="window.hit = 1">' },
      { type: 'forward-button', text: 'Videre' },
    ],
  },
  { pageId: 'second', pageElements: [{ type: 'paragraph', text: 'Aldrig', condition: 'window.hit = 1' }] },
];

import type { DynamicFormModel } from '@tx-q7700/forms';

const required = [{ type: 'required' }];
const next = { type: 'wizard-footer', forwardText: 'Fortsæt' };

interface Payment {
  readonly title: string;
  /** The date of the payment. */
  readonly details: string;
  readonly value: string;
}

/** Creates the questions about a disputed payment. */
export const questionnaireAbout = (payment: Payment | undefined): DynamicFormModel => ({
  questionnaireId: 'dispute-goods',
  version: '1',
  flows: [
    {
      flowId: 'dispute',
      pages: [
        {
          pageId: 'shop',
          pageElements: [
            {
              type: 'card-dispute-heading-with-subheading',
              headingText: 'Har du kontaktet forretningen?',
              subheadingText: 'Vi kan først gå ind i sagen, når <b>forretningen</b> har haft mulighed for at løse den.',
            },
            {
              type: 'radio-group',
              key: 'hasContactedShop',
              validators: required,
              options: [
                { value: 'yes', label: 'Ja' },
                { value: 'no', label: 'Nej' },
              ],
            },
            next,
          ],
        },
        {
          pageId: 'contact-first',
          condition: 'hasContactedShop == "no"',
          pageElements: [
            {
              type: 'card-dispute-empty-state',
              icon: 'write-message',
              themeColor: 'warning',
              title: 'Skriv til forretningen først',
              subtitle: 'De fleste sager bliver løst på den måde, og du får pengene hurtigere.',
              showButton: true,
              buttonText: 'Fortsæt alligevel',
            },
          ],
        },
        {
          pageId: 'contact-date',
          condition: 'hasContactedShop == "yes"',
          pageElements: [
            {
              type: 'card-dispute-heading-with-subheading',
              headingText: 'Hvornår skrev du til dem?',
              subheadingText: 'Har du skrevet flere gange, så vælg den første.',
            },
            { type: 'card-dispute-custom-calendar', key: 'contactDate', validators: required },
            next,
          ],
        },
        {
          pageId: 'description',
          pageElements: [
            {
              type: 'card-dispute-heading-with-subheading',
              headingText: 'Hvad er der sket?',
              subheadingText: 'Fortæl, hvad du har købt, og hvad du har fået.',
            },
            {
              type: 'card-dispute-custom-input-field',
              key: 'goods',
              label: 'Vare eller ydelse',
              validators: [...required, { type: 'maxLength', maxLength: 60 }],
            },
            {
              type: 'card-dispute-custom-textarea-field',
              key: 'description',
              label: 'Beskrivelse',
              validators: [
                ...required,
                { type: 'maxLength', maxLength: 500 },
                {
                  type: 'pattern',
                  regExp: '^[a-zæøåA-ZÆØÅ0-9 .,:;!?()/\\n-]*$',
                  errorMessage: 'Brug kun bogstaver, tal og almindelige tegn.',
                },
              ],
            },
            next,
          ],
        },
        {
          pageId: 'declaration',
          pageElements: [
            {
              type: 'card-dispute-heading-with-subheading',
              headingText: 'Klar til underskrift',
              subheadingText: 'Du erklærer på tro og love, at dine oplysninger er rigtige.',
            },
            ...(payment ? [{ type: 'card-dispute-transaction', ...payment }] : []),
            { type: 'card-dispute-small-text', text: 'Du får svar i din indbakke, som regel inden for 14 dage.' },
            { type: 'wizard-footer', forwardText: 'Underskriv', forwardArrow: false },
          ],
        },
      ],
    },
  ],
});

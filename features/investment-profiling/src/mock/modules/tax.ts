/*
 * Defines two pages: where the customer pays tax, and who is to calculate it. On the first, the
 * chosen country decides which follow-up belongs to the answer: a date for the EU, a warning for
 * the USA, and neither for Denmark alone. The second page brings its own button in the form, so it
 * passes `noNavigationButtons` in place of the default.
 */
import { ProfilingIcon } from '../../contract/display';
import type { FlowModule } from '../../contract/flow';
import { ButtonType } from '../../contract/texts';
import { QuestionTypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { between, noNavigationButtons, question, questionPage, required } from './building-blocks';

/**
 * Ties a question to the country chosen in `taxAnswer`. The values must be spelled like those of
 * the dropdown choices, "DK", "EU" or "US". Several can be passed at once, so `onlyWith('EU',
 * 'US')` would list both.
 */
const onlyWith = (...values: string[]) => ({
  dependencyType: 'CONTROL',
  controlNameDependingOn: 'taxAnswer',
  values,
});

/**
 * The date limits are ISO strings in UTC, and the default date lies between them. `between` also
 * uses its first message for a missing date. `selected.id` must be the `id` of one of the buttons
 * below it; "BANK" means that the customer has a choice from the start, which is why the question
 * can do without validation.
 */
export const taxModule: FlowModule = {
  id: ids.flowModuleTax,
  title: 'Din skat',
  pages: [
    questionPage('tax', {
      pageTitle: 'Hvor betaler du skat?',
      pageForm: [
        question('taxAnswer', QuestionTypeEnum.SingleSelectDropdown, {
          text: 'Land',
          validation: required('Vælg et land'),
          singleSelectForm: {
            placeholder: 'Vælg et land',
            choices: [
              { title: 'Kun i Danmark', value: 'DK' },
              { title: 'Også i et andet land i EU', value: 'EU' },
              { title: 'Også i USA', value: 'US' },
            ],
          },
        }),
        question('taxSince', QuestionTypeEnum.DateSpecific, {
          text: 'Siden hvornår?',
          dependsOn: onlyWith('EU'),
          validation: between(
            ['1950-01-01T00:00:00Z', 'Vælg en senere dato'],
            ['2052-08-24T00:00:00Z', 'Vælg en tidligere dato'],
          ),
          specificDateForm: { defaultDate: '2024-01-01T00:00:00Z' },
        }),
        question('taxInfo', QuestionTypeEnum.InfoState, {
          dependsOn: onlyWith('US'),
          infoStateForm: {
            type: 'WARNING',
            title: 'Tal med en rådgiver',
            description: 'Skat i USA sætter grænser for, hvad du kan investere i. Vi gemmer dine svar.',
            buttons: [
              { text: 'Fortsæt', type: ButtonType.Primary, navigationTrigger: 'FORWARD' },
              { text: 'Stop her', type: ButtonType.Secondary, navigationTrigger: 'ABORT' },
            ],
          },
        }),
      ],
    }),
    questionPage(
      'taxMethod',
      {
        pageTitle: 'Hvem skal beregne skatten?',
        pageForm: [
          question('taxMethod', QuestionTypeEnum.SingleSelectButton, {
            singleSelectButtonForm: {
              buttonConfig: {
                selectable: true,
                selected: { id: 'BANK', showBorder: true },
                backgroundColor: 'WHITE',
                showLargeIcon: false,
                showIconInAvatar: true,
              },
              buttons: [
                {
                  id: 'BANK',
                  icon: ProfilingIcon.Money,
                  title: 'Banken',
                  subtitle: 'Vi sender tallene til skattemyndigheden',
                },
                { id: 'SELF', icon: ProfilingIcon.Edit, title: 'Mig selv', subtitle: 'Du får en årsopgørelse fra os' },
              ],
            },
          }),
          question('taxNext', QuestionTypeEnum.NavigateButton, { navigatePageButtonForm: { text: 'Gem svarene' } }),
        ],
      },
      noNavigationButtons,
    ),
  ],
};

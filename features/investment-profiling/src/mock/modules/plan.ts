/*
 * Defines three question pages in order: what the money is for, how long it can be spared, and how
 * much to invest. Each question stores its answer under its `controlName`, and the last page uses
 * two of those names again to repeat the amounts in a sentence. Two kinds of warning occur: one
 * belongs to a single choice, the other to a number of years, and they have different shapes.
 */
import { type FlowModule, FlowModuleTypeEnum } from '../../contract/flow';
import { QuestionTypeEnum, TypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { between, kroner, question, questionPage, required } from './building-blocks';

/**
 * The horizon runs from 1 to 30 years and starts at 10. Its range labels and messages repeat the
 * limits as text, so a new limit must be written in all of them. The alert is of type `Less` with
 * the value 3, so 2 years sets it off and 3 does not. In the amounts sentence, `{{start}}` is tied
 * to `startAmount` through the entry named `start`, so both names must match. A monthly amount of
 * 0 is valid, and an empty field gives "Skriv et beløb", whereas the start amount needs at least
 * 1.000 kr.
 */
export const planModule: FlowModule = {
  id: ids.flowModulePlanId,
  type: FlowModuleTypeEnum.PlanFlowModuleV2,
  title: 'Din plan',
  pages: [
    questionPage('purpose', {
      pageTitle: 'Hvad vil du bruge pengene til?',
      pageForm: [
        question('investmentPurpose', QuestionTypeEnum.SingleSelect, {
          validation: required(),
          singleSelectForm: {
            choices: [
              { title: 'Opsparing uden et bestemt mål', value: 'SAVINGS' },
              { title: 'Bolig', value: 'HOME' },
              { title: 'Alderdom', value: 'RETIREMENT' },
              {
                title: 'Penge, jeg måske snart skal bruge',
                value: 'BUFFER',
                alert: {
                  title: 'Skal du snart bruge pengene?',
                  description:
                    'Penge til uforudsete udgifter står bedst på en konto. Kurserne kan være lave, når du skal sælge.',
                  alertControl: {
                    canCancel: true,
                    buttons: { accept: 'Vælg det alligevel', cancel: 'Vælg noget andet' },
                  },
                },
              },
            ],
          },
        }),
      ],
    }),
    questionPage('horizon', {
      pageTitle: 'Hvor længe kan du undvære pengene?',
      pageForm: [
        question('horizon', QuestionTypeEnum.Date, {
          defaultValue: 10,
          validation: between([1, 'Vælg mindst 1 år'], [30, 'Vælg højst 30 år']),
          dateForm: {
            rangeMinLabel: '1 år',
            rangeMaxLabel: '30 år',
            selectedYearLabel: 'Til {{replace}}',
            selectedMaxYearLabel: 'Til {{replace}} eller senere',
            yearCounterLabel: '{{replace}} år',
            yearCounterMaxLabel: '{{replace}} år eller mere',
          },
          alert: {
            type: TypeEnum.Less,
            triggerValue: 3,
            title: 'Under 3 år er kort tid',
            message:
              'På så kort tid kan et tab ikke altid nå at blive indhentet. Vi anbefaler en profil med lav risiko.',
            buttons: { btnOk: 'Fortsæt', btnCancel: 'Ret svaret' },
          },
        }),
      ],
    }),
    questionPage('amounts', {
      pageTitle: 'Hvor meget vil du investere?',
      pageForm: [
        question('startAmount', QuestionTypeEnum.Number, {
          text: 'Nu',
          numberForm: { placeholder: 'Beløb i kroner', allowNegative: false },
          validation: kroner(1000, 50_000_000),
        }),
        question('monthlyAmount', QuestionTypeEnum.Number, {
          text: 'Hver måned',
          description: 'Skriv 0, hvis du ikke vil investere fast.',
          numberForm: { placeholder: 'Beløb i kroner', allowNegative: false },
          validation: kroner(0, 500_000),
        }),
        question('amountsText', QuestionTypeEnum.Paragraph, {
          paragraph: {
            config: { marginTop: 16 },
            text: 'Du investerer {{start}} nu og {{monthly}} hver måned.',
            values: [
              { name: 'start', controlName: 'startAmount', showCurrency: true },
              { name: 'monthly', controlName: 'monthlyAmount', showCurrency: true },
            ],
          },
        }),
      ],
    }),
  ],
};

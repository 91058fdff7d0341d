/*
 * Defines two pages about the customer's finances: first what he owns, then his income and debt.
 * The list of values starts with `knownWealth`. Between the pages stands a question about fetching
 * the income, attached to the first page as `urlAlert` with `INCOME_ADDRESS` as its target. The
 * address is exported so that other code can refer to the same string.
 */
import { ProfilingIcon } from '../../contract/display';
import { type FlowModule, FlowModuleTypeEnum } from '../../contract/flow';
import { QuestionTypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { kroner, question, questionPage, required } from './building-blocks';
import { knownWealth } from '../known-wealth';

/** Returns the customer's income, if he allows the bank to fetch it. */
export const INCOME_ADDRESS = 'cvx/investment-profiling/income';

/**
 * `questionPage` has no argument for `urlAlert`, so its result is spread and the alert added
 * beside it. Income may be negative, which takes both `allowNegative: true` and a minimum below
 * zero; because of that minimum, an empty field gives "Skriv et beløb". Debt depends on the answer
 * "YES" to `hasDebt`, so it starts at 1: a customer who says he has debt cannot enter 0, and gets
 * "Skriv mindst 1 kr.".
 */
export const wealthModule: FlowModule = {
  id: ids.flowModuleWealthId,
  type: FlowModuleTypeEnum.WealthFlowModuleV1,
  title: 'Din økonomi',
  pages: [
    {
      ...questionPage('wealth', {
        pageTitle: 'Hvad ejer du?',
        pageDescription: 'Tag alt med, som du kan sælge eller hæve. Gæld skriver du på næste side.',
        pageForm: [
          question('wealthValues', QuestionTypeEnum.ListValues, {
            defaultValue: knownWealth,
            listValueForm: {
              addBtnText: 'Tilføj en værdi',
              descriptionPlaceholder: 'For eksempel bil',
              valueInputPlaceholder: 'Beløb i kroner',
              allowNegative: false,
              tipText: 'Et skøn er godt nok.',
              maxCharacters: 50,
              updatePensionInfo: {
                icon: ProfilingIcon.Pension,
                title: 'Dine pensioner',
                subtitle: { text: 'Hentet for over et år siden', theme: 'WARNING' },
                buttonAttentionLevel: 'LEVEL3',
                buttonText: 'Hent igen',
              },
            },
          }),
          question('wealthNotice', QuestionTypeEnum.Notice, {
            noticeForm: { noticeText: 'Vi viser ikke beløbene til andre.' },
          }),
        ],
      }),
      urlAlert: {
        title: 'Må vi hente din indtægt?',
        description: 'Så står den på næste side. Du kan altid rette den.',
        okButtonText: 'Hent den',
        cancelButtonText: 'Jeg skriver selv',
        url: INCOME_ADDRESS,
      },
    },
    questionPage('income', {
      pageTitle: 'Hvad har du at leve for?',
      pageForm: [
        question('monthlyIncome', QuestionTypeEnum.Number, {
          text: 'Indtægt om måneden efter skat',
          numberForm: { placeholder: 'Beløb i kroner', allowNegative: true },
          validation: kroner(-1_000_000, 10_000_000),
        }),
        question('hasDebt', QuestionTypeEnum.SingleSelect, {
          text: 'Har du gæld ud over boliglånet?',
          validation: required(),
          singleSelectForm: {
            choices: [
              { title: 'Ja', value: 'YES' },
              { title: 'Nej', value: 'NO' },
            ],
          },
        }),
        question('debt', QuestionTypeEnum.Number, {
          text: 'Hvor meget?',
          numberForm: { placeholder: 'Beløb i kroner', allowNegative: false },
          validation: kroner(1, 100_000_000),
          dependsOn: { dependencyType: 'CONTROL', controlNameDependingOn: 'hasDebt', values: ['YES'] },
        }),
      ],
    }),
  ],
};

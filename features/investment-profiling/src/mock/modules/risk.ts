/*
 * Defines three pages that go from the customer's attitude to risk, through the size of the swings
 * he can live with, to a recommended profile. The first two collect required answers. The third
 * only displays: it picks one profile from the risk profile records when the file loads, so the
 * answers on the pages before it play no part in the choice made here.
 */
import { type FlowModule, FlowModuleTypeEnum } from '../../contract/flow';
import { HeaderSize } from '../../contract/texts';
import { QuestionTypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { riskProfilesMock } from '../records/risk-profiles';
import { question, questionPage, required } from './building-blocks';

/**
 * Makes one choice for the bar chart. `negative` is the size of the loss, written without a minus
 * sign, and only `positive` goes into the label: 8 and 5 give the text "8 %" with bars of 8 and 5.
 * The two numbers stand side by side with the same type, as do `header` and `description`, so the
 * compiler will not notice if they are swapped.
 */
const fluctuation = (id: string, positive: number, negative: number, header: string, description: string) => ({
  id,
  chartData: { text: `${positive} %`, positive, negative, transparent: false },
  choiceDescription: { header, description },
});

/**
 * The slider choices must stay in order from selling to buying, and `minLabel` and `maxLabel`
 * repeat the titles of the first and the last. `selectedRiskProfile` counts from 1 and the array
 * from 0, hence the `- 1`: profile 3 is found at index 2. This needs the records to be sorted by
 * level without gaps. A value of 0, or one above the length of the array, would give `undefined`
 * instead of a form.
 */
export const riskModule: FlowModule = {
  id: ids.flowModuleRiskId,
  type: FlowModuleTypeEnum.RiskFlowModuleV4,
  title: 'Din risiko',
  pages: [
    questionPage('riskAttitude', {
      pageTitle: 'Hvordan har du det med udsving?',
      pageForm: [
        question('riskText', QuestionTypeEnum.CardWithText, {
          cardWithTextForm: {
            themeColor: 'white',
            sections: [
              {
                title: 'Risiko og afkast følges ad',
                description: 'Jo mere du kan tjene, jo mere kan du også tabe.',
                textSectionConfig: { headerSize: HeaderSize.H4, titlePosition: 'LEFT' },
              },
            ],
          },
        }),
        question('riskAttitude', QuestionTypeEnum.SingleSelectRange, {
          text: 'Hvad gør du, hvis din opsparing falder 20 % på en måned?',
          validation: required('Flyt skyderen'),
          singleSelectRangeForm: {
            minLabel: 'Sælger det hele',
            maxLabel: 'Køber meget mere',
            choices: [
              { title: 'Sælger det hele', value: 'SELL_ALL' },
              { title: 'Sælger noget af det', value: 'SELL_SOME' },
              { title: 'Venter', value: 'WAIT' },
              { title: 'Køber lidt mere', value: 'BUY_SOME' },
              { title: 'Køber meget mere', value: 'BUY_MORE' },
            ],
          },
        }),
      ],
    }),
    questionPage('riskLevel', {
      pageTitle: 'Hvor store udsving kan du leve med?',
      pageDescription: 'Søjlerne viser et meget godt og et meget dårligt år.',
      pageForm: [
        question('riskLevel', QuestionTypeEnum.Chart, {
          validation: required(),
          chartForm: {
            legend: { positive: 'Godt år', negative: 'Dårligt år' },
            choices: [
              fluctuation('1', 3, 1, 'Meget lav risiko', 'Du vil næsten ikke tabe noget og får et lavt afkast.'),
              fluctuation('2', 8, 5, 'Lav risiko', 'Du kan leve med små tab i enkelte år.'),
              fluctuation('3', 15, 12, 'Middel risiko', 'Du kan leve med tab, når afkastet på sigt er højere.'),
              fluctuation('4', 24, 21, 'Høj risiko', 'Du kan leve med store tab i flere år.'),
              fluctuation('5', 35, 32, 'Meget høj risiko', 'Du kan leve med at tabe en tredjedel på et år.'),
            ],
          },
        }),
      ],
    }),
    questionPage('recommendedProfile', {
      pageTitle: 'Det passer til dig',
      pageForm: [
        question('recommendedRiskProfile', QuestionTypeEnum.RecommendedRiskProfile, {
          riskProfileForm: riskProfilesMock.riskProfiles[riskProfilesMock.selectedRiskProfile - 1],
        }),
        question('riskProfileDrawer', QuestionTypeEnum.TextDrawer, {
          textDrawerForm: {
            title: 'Sådan finder vi profilen',
            drawerControl: { text: 'Sådan finder vi profilen', showIcon: true },
            sections: [
              {
                title: 'Det laveste svar tæller',
                description:
                  'Vi ser på din tidshorisont og på de udsving, du kan leve med. Profilen følger det, der kræver mindst risiko.',
              },
            ],
          },
        }),
      ],
    }),
  ],
};

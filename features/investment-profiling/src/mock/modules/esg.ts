/*
 * Defines two sustainability modules around one shared question page. The full module puts an
 * intro page with a ring chart before it, and the standalone one spreads the same page and then
 * replaces its buttons with a single "Gem". The spread is shallow, so both modules point to the
 * same questions, and an edit to them shows in both. The constants build on each other while the
 * file loads, so their order must stay.
 */
import { type FlowModule, FlowModuleTypeEnum, PageTypeEnum } from '../../contract/flow';
import { FooterTypeEnum } from '../../contract/pages';
import { HeaderSize } from '../../contract/texts';
import { type Question, QuestionTypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { closeAlert, navigationButtons, question, questionPage, required } from './building-blocks';

/**
 * Both strings must match the first question in `preferences`: its `controlName` and the value of
 * its "Ja" choice, in lower case. The compiler does not link them, so a rename has to be made in
 * both places.
 */
const onlyWithPreferences: Question['dependsOn'] = {
  dependencyType: 'CONTROL',
  controlNameDependingOn: 'sustainableInvestment',
  values: ['yes'],
};

const preferences = questionPage('esgPreferences', {
  pageTitle: 'Dine ønsker',
  pageForm: [
    question('sustainableInvestment', QuestionTypeEnum.SingleSelect, {
      text: 'Vil du investere bæredygtigt?',
      validation: required(),
      singleSelectForm: {
        choices: [
          { title: 'Ja', value: 'yes' },
          { title: 'Nej, det er ikke vigtigt for mig', value: 'no' },
        ],
      },
    }),
    question('paiIndicators', QuestionTypeEnum.MultipleSelect, {
      text: 'Hvad skal vi især tage hensyn til?',
      description: 'Vælg 1 til 3.',
      dependsOn: onlyWithPreferences,
      validation: {
        minValue: { value: 1, errorMessage: 'Vælg mindst 1' },
        maxValue: { value: 3, errorMessage: 'Vælg højst 3' },
      },
      multipleSelectForm: {
        choices: [
          { title: 'Udledning af CO2', value: 'c02' },
          { title: 'Fossile brændsler', value: 'fossileFuels' },
          { title: 'Produktion af våben', value: 'weaponsProduction' },
          { title: 'Brud på internationale normer', value: 'noNormBreakage' },
        ],
      },
    }),
    question('environmentalGoals', QuestionTypeEnum.TaxonomyChart, {
      text: 'Hvor meget skal opfylde EU’s miljømål?',
      dependsOn: onlyWithPreferences,
      validation: required(),
      taxonomyChartForm: {
        totalInvestmentLegend: 'Hele investeringen',
        siLegend: 'Bæredygtige investeringer',
        taxonomyLegend: 'Opfylder EU’s miljømål',
        selectedSIPercentage: 30,
        choices: [
          { id: '30', text: '30\u00a0% af dem', percentage: 30 },
          { id: '50', text: '50\u00a0% af dem', percentage: 50 },
          { id: '100', text: '100\u00a0% af dem', percentage: 100 },
        ],
      },
    }),
  ],
});

/**
 * The intro page is written out by hand because `questionPage` always sets the question type, so
 * it has to add `closeAlert` itself. It hides the back button as the first page, while
 * `preferences` keeps the default pair.
 */
export const esgModule: FlowModule = {
  id: ids.flowModuleEsgId,
  type: FlowModuleTypeEnum.EsgFlowModuleV1,
  title: 'Bæredygtighed',
  pages: [
    {
      pageTag: 'esgIntro',
      pageType: PageTypeEnum.Intro,
      closeAlert,
      navigationButtonsV2: navigationButtons({ hasPrevious: false }),
      introPage: {
        title: 'Tre slags hensyn',
        headerSize: HeaderSize.H2,
        footerType: FooterTypeEnum.Question,
        sections: [{ description: 'Tryk på ringen, og læs, hvad hvert hensyn betyder.' }],
        esgDoughnutForm: {
          entries: [
            { label: 'Miljø', color: '#146d3d', selectedText: 'Klima, forurening og brug af naturens ressourcer.' },
            {
              label: 'Mennesker',
              color: '#1f5fbf',
              selectedText: 'Arbejdsforhold, ligestilling og menneskerettigheder.',
            },
            { label: 'Ledelse', color: '#8a5a00', selectedText: 'God ledelse, åbne regnskaber og ingen korruption.' },
          ],
        },
      },
    },
    preferences,
  ],
};

/** For customers who have a profile and only want to change their sustainability preferences. */
export const esgStandaloneModule: FlowModule = {
  id: ids.flowModuleEsgStandalone,
  type: FlowModuleTypeEnum.EsgIndicatorFlowModule,
  title: 'Bæredygtighed',
  pages: [{ ...preferences, navigationButtonsV2: navigationButtons({ next: 'Gem', hasPrevious: false }) }],
};

/*
 * Defines the opening of the flow: a page that explains what the customer will be asked and why,
 * followed by a page with a single question, the name of the profile. The first page is a plain
 * object with its own button text and a drawer of further explanation. The second goes through
 * `questionPage` and so gets the standard buttons and the close alert, which the first page does
 * without.
 */
import { type FlowModule, FlowModuleTypeEnum, PageTypeEnum } from '../../contract/flow';
import { FooterTypeEnum } from '../../contract/pages';
import { HeaderSize } from '../../contract/texts';
import { QuestionTypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { between, question, questionPage } from './building-blocks';

/**
 * The name must have 2 to 30 characters. `between` also makes it required, so an empty field and a
 * single letter both give "Skriv mindst 2 tegn". The numbers are repeated by hand in the messages
 * and must be changed along with them. The `\n` in the drawer text puts the second sentence on a
 * new line. `profileName` is both the page tag and the control name, and these are two separate
 * settings.
 */
export const introModule: FlowModule = {
  id: ids.flowModuleIntroId,
  type: FlowModuleTypeEnum.IntroFlowModuleV1,
  title: 'Investeringsprofil',
  pages: [
    {
      pageTag: 'intro',
      pageType: PageTypeEnum.Intro,
      introPage: {
        title: 'Find en profil, der passer til dig',
        headerSize: HeaderSize.H2,
        footerType: FooterTypeEnum.Intro,
        buttonText: 'Kom i gang',
        sections: [
          {
            title: 'Det spørger vi om',
            description: 'Dine svar afgør, hvilke investeringer vi må anbefale dig.',
            list: [
              'Hvad du vil bruge pengene til, og hvornår',
              'Din økonomi',
              'Hvor meget risiko du vil tage',
              'Om du vil investere bæredygtigt',
            ],
            textSectionConfig: { headerSize: HeaderSize.H4, titlePosition: 'LEFT' },
          },
          {
            title: 'Godt at vide',
            items: [
              { label: { title: 'Tid' }, value: { title: 'Cirka 10 minutter' } },
              { label: { title: 'Pause', subTitle: 'Vi gemmer dine svar' }, value: { title: 'Når du vil' } },
            ],
          },
        ],
        drawer: {
          title: 'Derfor spørger vi',
          drawerControl: { text: 'Derfor spørger vi', showIcon: true },
          sections: [
            {
              title: 'Loven beskytter dig',
              description:
                'En bank må kun anbefale investeringer, som kunden har råd til og forstår.\nDerfor skal vi kende dig, før vi giver dig et råd.',
            },
            {
              title: 'Dine oplysninger',
              description: 'Vi bruger kun dine svar til at rådgive dig om investering.',
            },
          ],
        },
      },
    },
    questionPage('profileName', {
      pageTitle: 'Hvad skal profilen hedde?',
      pageDescription: 'Så kan du kende den fra dine andre profiler.',
      pageForm: [
        question('profileName', QuestionTypeEnum.Text, {
          text: 'Navn',
          textForm: { placeholder: 'For eksempel Frie midler', showCounter: true },
          validation: between([2, 'Skriv mindst 2 tegn'], [30, 'Skriv højst 30 tegn']),
        }),
      ],
    }),
  ],
};

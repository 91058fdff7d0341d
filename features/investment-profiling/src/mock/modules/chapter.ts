import { type FlowModule, FlowModuleTypeEnum, PageTypeEnum } from '../../contract/flow';
import { ids } from '../ids';
import { closeAlert } from './building-blocks';

/** The list of chapters before the customer has answered anything. */
export const chapterModule: FlowModule = {
  id: ids.flowModuleChapterId,
  type: FlowModuleTypeEnum.ChapterFlowModuleV1,
  title: 'Investeringsprofil',
  pages: [
    {
      pageTag: 'chapters',
      pageType: PageTypeEnum.Chapter,
      closeAlert,
      chapterPage: {
        title: 'Din vej til en profil',
        controlName: 'purposeAnswer',
        controlValue: 'ANSWERED',
        buttons: [
          {
            title: 'Din plan',
            subtitle: 'Formål, tid og beløb',
            flowModuleId: ids.flowModulePlanId,
            completed: false,
            locked: false,
          },
          {
            title: 'Din økonomi',
            subtitle: 'Formue, indtægt og gæld',
            flowModuleId: ids.flowModuleWealthId,
            completed: false,
            locked: false,
          },
          {
            title: 'Din risiko',
            subtitle: 'Udsving og mulige tab',
            flowModuleId: ids.flowModuleRiskId,
            completed: false,
            locked: false,
          },
          {
            title: 'Bæredygtighed',
            subtitle: 'Hensyn til klima og mennesker',
            flowModuleId: ids.flowModuleEsgId,
            completed: false,
            locked: false,
          },
          {
            title: 'Din skat',
            subtitle: 'Hvor du betaler skat',
            flowModuleId: ids.flowModuleTax,
            completed: false,
            locked: false,
          },
          { title: 'Gem profilen', subtitle: 'Når du har svaret på det hele', completed: false, locked: true },
        ],
      },
    },
  ],
};

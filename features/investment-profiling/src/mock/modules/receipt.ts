/*
 * Defines the last page of the flow, which confirms that the profile is saved. It asks for
 * nothing: its entries use the question format only to show a message, a summary and a reminder.
 * The way on is the button inside the message, because the page's own buttons are hidden.
 */
import { ProfilingIcon } from '../../contract/display';
import { type FlowModule, FlowModuleTypeEnum, PageTypeEnum } from '../../contract/flow';
import { ButtonType } from '../../contract/texts';
import { QuestionTypeEnum } from '../../contract/questions';
import { ids } from '../ids';
import { noNavigationButtons, question } from './building-blocks';

/**
 * The page is not built with `questionPage`, which would add the close alert, and here there is
 * nothing left to stop. The summary has a flag but an empty list of items.
 */
export const receiptModule: FlowModule = {
  id: ids.flowModuleReceipt,
  type: FlowModuleTypeEnum.ReceiptPage,
  title: 'Investeringsprofil',
  pages: [
    {
      pageTag: 'receipt',
      pageType: PageTypeEnum.Question,
      navigationButtonsV2: noNavigationButtons,
      questionPage: {
        pageForm: [
          question('receipt', QuestionTypeEnum.InfoState, {
            infoStateForm: {
              type: 'PRIMARY',
              icon: ProfilingIcon.CheckmarkSelected,
              title: 'Din profil er gemt',
              description: 'Har du fået en ny risikoprofil, gælder den, når du har aktiveret den.',
              buttons: [{ text: 'Se dine profiler', type: ButtonType.Primary, navigationTrigger: 'FORWARD' }],
            },
          }),
          question('receiptSummary', QuestionTypeEnum.Summary, {
            summaryForm: {
              flag: { text: 'Gemt', theme: 'SUCCESS' },
              items: [],
            },
          }),
          // The app has no widget for this type yet, so it shows only the text and the description.
          question('receiptProfile', QuestionTypeEnum.SingleSelectProfile, {
            text: 'Hold profilen ved lige',
            description: 'Vi minder dig om den, når den skal fornyes.',
          }),
        ],
      },
    },
  ],
};

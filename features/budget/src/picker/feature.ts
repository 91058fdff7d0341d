/*
 * Offers the category modal to other parts through a token, so they needn't import it.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { EDIT_CATEGORIES_COMPONENT_TOKEN } from '../contract';

export const picker: AppPart = {
  providers: [
    {
      provide: EDIT_CATEGORIES_COMPONENT_TOKEN,
      // The value is a function: the code loads only when it is called.
      useValue: () => import('./edit-categories.component').then((m) => m.EditCategoriesComponent),
    },
  ],
};

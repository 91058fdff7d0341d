import { type BudgetFeature, EDIT_CATEGORIES_COMPONENT_TOKEN } from '../contract';

export const picker: BudgetFeature = {
  providers: [
    {
      provide: EDIT_CATEGORIES_COMPONENT_TOKEN,
      useValue: () => import('./edit-categories.component').then((m) => m.EditCategoriesComponent),
    },
  ],
};

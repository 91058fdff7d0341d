/*
 * Defines the modal routes of the steps for creating a budget, all with the same size and below
 * the same parent path. Each component is imported inside a function, so its code is loaded only
 * when that function is called.
 */
import type { ModalRouteConfig } from '@tx-q7700/kit';
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BudgetRoute, CreateBudgetRoute, modalRoute } from '../contract';

const modalConfig: ModalRouteConfig = { size: 'medium' };
/**
 * Takes the loader's type from modalRoute, so the two can't drift apart.
 */
const step = (route: CreateBudgetRoute, loadComponent: Parameters<typeof modalRoute>[1]) =>
  modalRoute(`${BudgetRoute.create}/${route}`, loadComponent, modalConfig);

export const create: AppPart = {
  routes: [
    step(CreateBudgetRoute.CATEGORIZATION_OPTIN, () =>
      import('./categorization-optin.component').then((m) => m.CategorizationOptinComponent),
    ),
    step(CreateBudgetRoute.BUDGET_NAME, () =>
      import('./create-budget-name.component').then((m) => m.CreateBudgetNameComponent),
    ),
    step(CreateBudgetRoute.BUDGET_ACCOUNT, () =>
      import('./create-budget-account.component').then((m) => m.CreateBudgetAccountComponent),
    ),
  ],
};

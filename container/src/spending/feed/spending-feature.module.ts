import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import {
  ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN,
  ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN,
} from '../../accounts/contract';
import { provideSpendingData, SpendingOptInEffects } from '../data';
import { CategorizationOptInModalComponent } from './onboarding/categorization-opt-in-modal.component';
import { SpendingAccountsModalComponent } from './onboarding/spending-accounts-modal.component';

const routes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadChildren: () => import('./front-page/spending-frontpage.module').then((m) => m.SpendingFrontpageModule),
  },
  {
    path: 'onboarding',
    loadComponent: () =>
      import('./onboarding/spending-onboarding.component').then((m) => m.SpendingOnboardingComponent),
  },
  {
    path: 'feed',
    pathMatch: 'full',
    loadChildren: () => import('./months/spending-feed.module').then((m) => m.SpendingFeedModule),
  },
  {
    path: 'feed/transactions/:year/:month/:categoryId',
    loadComponent: () =>
      import('./transactions/spending-feed-transactions-page.component').then(
        (m) => m.SpendingFeedTransactionsPageComponent,
      ),
  },
];

/** All pages of spending except the overview, with their store and modals. */
@NgModule({
  imports: [RouterModule.forChild(routes)],
  providers: [
    provideSpendingData(),
    { provide: ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN, useValue: CategorizationOptInModalComponent },
    { provide: ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN, useValue: SpendingAccountsModalComponent },
    provideEffects(SpendingOptInEffects),
  ],
})
export class SpendingFeatureModule {}

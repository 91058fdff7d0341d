/*
 * Wires up the insurance portal: its routes, its part of the store, its effects, its icons and the
 * API that it offers to others. The imports and providers make the pages and state available, and
 * the constructor does the registrations that need a running injector. Finally it makes sure that
 * the partner's texts are requested, since the pages depend on them.
 */
import { DecimalPipe } from '@angular/common';
import { inject, Injector, NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { BANCASSURANCE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { IconRegistryService } from '@tx-q7700/kit';
import { take } from 'rxjs';
import { PortalRegistrationBase } from '../../core';
import { InsurancePolicyDetailsComponent } from '../commands/card-policy/insurance-policy-details.component';
import { BancassuranceApiService } from '../details/bancassurance-api.service';
import { ContactEffects } from '../details/contact.effects';
import { InsuranceBenefitsPageComponent } from '../details/insurance-benefits-page.component';
import { InsuranceDetailsPage } from '../details/insurance-details-page.component';
import { InsuranceOverviewPageComponent } from '../overview/insurance-overview-page.component';
import { BanTextPipe } from './ban-text.pipe';
import { BancassuranceEffects, BancassuranceLinkEffects } from './bancassurance.effects';
import { bancassuranceReducer } from './bancassurance.reducer';
import {
  BancassuranceActions,
  bancassuranceKey,
  BancassuranceRoutePath as Path,
  BancassuranceSelectors,
} from './contract';
import { insuranceIcons } from './icons';

/**
 * The empty path leads to the overview, which has the two detail pages as children. `pathMatch:
 * 'full'` is needed because an empty path is a prefix of every URL and would otherwise redirect
 * the benefits page, too.
 */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: Path.INSURANCE_OVERVIEW },
  {
    path: Path.INSURANCE_OVERVIEW,
    children: [
      { path: '', pathMatch: 'full', component: InsuranceOverviewPageComponent },
      { path: Path.PRIMARY_INSURANCE_DETAILS, component: InsuranceDetailsPage },
      { path: Path.MASTERCARD_INSURANCE_POLICY_DETAILS, component: InsurancePolicyDetailsComponent },
    ],
  },
  { path: Path.BENEFITS, component: InsuranceBenefitsPageComponent },
];

@NgModule({ imports: [RouterModule.forChild(routes)], exports: [RouterModule] })
class BancassuranceRoutingModule {}

/** The portal with the customer's insurances. It is created once, when its first page opens. */
@NgModule({
  imports: [BancassuranceRoutingModule],
  providers: [
    provideState(bancassuranceKey, bancassuranceReducer),
    provideEffects(BancassuranceEffects, BancassuranceLinkEffects, ContactEffects),
    BanTextPipe,
    DecimalPipe,
  ],
})
export class BancassuranceModule extends PortalRegistrationBase {
  /**
   * State and effects are registered while the injector is set up, before this constructor runs,
   * so the action dispatched at the end finds both.
   */
  constructor() {
    super(inject(Injector), 'bancassurance');
    const store = inject(Store);
    inject(ApiRegistrationService).registerApi(BANCASSURANCE_API, inject(BancassuranceApiService));
    inject(IconRegistryService).addIcons(insuranceIcons);
    store
      .select(BancassuranceSelectors.insuranceText)
      .pipe(take(1))
      .subscribe(({ data }) => {
        // The store emits its current state at once and `take(1)` stops there, so later changes
        // don't start a load here. The action sets `isLoading`, which keeps
        // `loadMissingInsuranceText$` from asking again while the texts are on their way.
        if (!data) store.dispatch(BancassuranceActions.loadInsuranceText());
      });
  }
}

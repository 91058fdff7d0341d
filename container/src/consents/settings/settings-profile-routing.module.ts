/*
 * Maps the addresses of the profile settings to their pages, relative to the route under which
 * this module is loaded. The empty path opens the profile, 'permissions' the list of consents, and
 * the longer paths one consent each. The routes are siblings, so a consent's page takes the place
 * of the list instead of opening inside it. Both marketing pages ask a guard before they are left,
 * whereas the pensions info page asks one before it opens.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CookieConsentComponent } from '../pages/cookie-consent.component';
import { CreditPermissionComponent } from '../pages/credit-permission.component';
import { ExternalAccountsPermissionComponent } from '../pages/external-accounts-permission.component';
import { MarketingDirtyGuard, MarketingPartnersDirtyGuard } from '../pages/marketing-dirty.guards';
import { MarketingPartnersPermissionComponent } from '../pages/marketing-partners-permission.component';
import { MarketingPermissionV2Component } from '../pages/marketing-permission.component';
import { TermsAndConditionsComponent } from '../pages/terms-and-conditions.component';
import { TransferPermissionComponent } from '../pages/transfer-permission.component';
import { UserProfilePageComponent } from '../profile/user-profile-page.component';
import { PensionsInfoConsentSettingsComponent } from './pensions-info-consent-settings.component';
import { PensionsInfoConsentGuard } from './pensions-info-consent.guard';
import { PermissionPageComponent } from './permission-page.component';

/**
 * One object shared by the routes to the components from '../pages'. Sibling routes don't inherit
 * data from each other, so a new page that relies on settingsMode needs it on its own route.
 */
const data = { settingsMode: true };

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', component: UserProfilePageComponent },
      { path: 'permissions', pathMatch: 'full', component: PermissionPageComponent },
      {
        path: 'permissions/marketing',
        component: MarketingPermissionV2Component,
        canDeactivate: [MarketingDirtyGuard],
        data,
      },
      { path: 'permissions/cookie', component: CookieConsentComponent, data },
      { path: 'permissions/terms-and-conditions', component: TermsAndConditionsComponent, data },
      { path: 'permissions/transfer', component: TransferPermissionComponent, data },
      { path: 'permissions/credit', component: CreditPermissionComponent, data },
      { path: 'permissions/external-accounts', component: ExternalAccountsPermissionComponent, data },
      {
        path: 'permissions/pensionsinfo-consent',
        component: PensionsInfoConsentSettingsComponent,
        canActivate: [PensionsInfoConsentGuard],
      },
      {
        path: 'permissions/marketing-partners',
        component: MarketingPartnersPermissionComponent,
        canDeactivate: [MarketingPartnersDirtyGuard],
        data,
      },
    ]),
  ],
})
export class SettingsProfileRoutingModule {}

export { CookieConsentComponent } from './cookie-consent.component';
export { CreditPermissionComponent } from './credit-permission.component';
export { DeactivatePermissionsService, MarketingPartnersDeactivationService } from './deactivate-permissions.service';
export { ExternalAccountsPermissionComponent } from './external-accounts-permission.component';
export { MarketingDirtyGuard, MarketingPartnersDirtyGuard } from './marketing-dirty.guards';
export { MarketingPartnersPermissionComponent } from './marketing-partners-permission.component';
export { MarketingPermissionV2Component } from './marketing-permission.component';
export { TermsAndConditionsComponent } from './terms-and-conditions.component';
export { TransferPermissionComponent } from './transfer-permission.component';

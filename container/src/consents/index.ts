export * from './contract';
export { consentBoxes } from './elements/consent-boxes';
export { PermissionComponent } from './elements/permission.component';
export { CreditPermissionComponent } from './pages/credit-permission.component';
export { TERMS_AND_CONDITIONS_KEY } from './guards/permission.guard';
export { PermissionsService } from './permissions.service';
export { withdrawLostYes } from './withdraw-lost-yes';

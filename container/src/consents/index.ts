export * from './contract';
export { PermissionComponent } from './elements/permission.component';
export { PermissionMenuItemComponent } from './elements/permission-menu-item.component';
export { PermissionModalMenuItemComponent } from './elements/permission-modal-menu-item.component';
export { COOKIE_CONSENT_KEY, PermissionGuard, TERMS_AND_CONDITIONS_KEY } from './guards/permission.guard';
export * from './pages';
export { PermissionsService } from './permissions.service';

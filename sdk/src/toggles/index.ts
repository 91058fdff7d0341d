export * from './feature-toggle.guards';
export * from './feature-toggling.service';
export * from './if-feature-enabled.directive';
export * from './if-ops-enabled.directive';
export * from './ops-toggle-modal.component';
export * from './ops-toggle-modal.service';
export * from './ops-toggle.guard';
export * from './ops-toggling.service';

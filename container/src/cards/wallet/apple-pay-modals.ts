export * from './apple-pay-result-modals';
export { ApplePayEligibleForProvisioningComponent } from './eligible-cards-modal.component';

export { createPaymentStep } from './create-payment-step';
export { NotCreatedComponent } from './not-created.component';
export { SIGN_OUTCOME_UNKNOWN, signPaymentStep } from './sign-payment-step';

export { createPaymentStep } from './create-payment-step';
export { SIGN_OUTCOME_UNKNOWN, signPaymentStep } from './sign-payment-step';

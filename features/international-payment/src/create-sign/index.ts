import { defineConditionalStep } from '../flow';

export const createPaymentStep = defineConditionalStep({
  id: 'create-payment',
  initiate: (context) => context.exit('ERROR'),
});

export const signPaymentStep = defineConditionalStep({
  id: 'sign-payment',
  initiate: (context) => context.exit('ERROR'),
});

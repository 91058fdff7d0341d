import { TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { type ActorContext, CREATED_PAYMENT, PAYMENT_SIGNED } from '../contract';
import { defineConditionalStep } from '../flow';
import { SignPaymentService } from './sign-payment.service';

/** The exit when nobody can tell whether the customer has signed. */
export const SIGN_OUTCOME_UNKNOWN = 'sign-outcome-unknown';

function signPayment(context: ActorContext): void {
  const { injector } = context;
  const telemetry = injector.get(TelemetryService);
  let hasResult = false;

  const goBack = (toast: 'sign-cancelled-toast' | 'sign-failed-toast') => {
    const message = injector.get(TranslateService).instant(`create-payment.sign.${toast}`) as string;
    injector.get(Overlays).showToast({ message, messageType: 'warning' });
    context.exit('BACK');
  };

  context.subscribe(injector.get(SignPaymentService).signPayment(context.getState(CREATED_PAYMENT).signId), {
    next: (result) => {
      hasResult = true;
      telemetry.trackUserAction({ type: 'ipf_summary_open_event' });
      if (result.type === 'SUCCESS') {
        telemetry.trackUserAction({ type: 'ipf_sign_payment_successful_event' });
        context.produceState(PAYMENT_SIGNED, {});
        return context.exit('FORWARD');
      }
      if (result.type === 'CANCELLED') {
        telemetry.trackUserAction({ type: 'ipf_sign_payment_cancellation_event' });
        return goBack('sign-cancelled-toast');
      }
      telemetry.trackUserAction({ type: 'ipf_sign_payments_error' });
      // Another try could pay twice.
      if (result.isOutcomeUnknown) return context.exit(SIGN_OUTCOME_UNKNOWN);
      goBack('sign-failed-toast');
    },
    error: () => goBack('sign-failed-toast'),
    // Signing ends without a result when the session does.
    complete: () => {
      if (!hasResult) context.exit('CLOSE');
    },
  });
}

export const signPaymentStep = defineConditionalStep({
  id: 'sign-payment',
  requiredStates: [CREATED_PAYMENT],
  emittedStates: [PAYMENT_SIGNED],
  exits: [SIGN_OUTCOME_UNKNOWN],
  initiate: signPayment,
});

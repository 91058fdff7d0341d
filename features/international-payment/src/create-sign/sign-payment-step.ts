/*
 * Has the customer sign a created payment and turns the result into the exit of the step.
 * `initiate` starts `signPayment`, which takes the ids from `CREATED_PAYMENT`, places an order
 * around the signing request and then waits for its answer. A success produces `PAYMENT_SIGNED`
 * before the exit, so the state is there when the next step starts.
 */
import { TranslateService } from '@ngx-translate/core';
import { Orders, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { EmptyError } from 'rxjs';
import { type ActorContext, CREATED_PAYMENT, PAYMENT_SIGNED } from '../contract';
import { defineConditionalStep } from '../flow';
import { SignPaymentService } from './sign-payment.service';

/** The exit if it is unknown whether the customer has signed. */
export const SIGN_OUTCOME_UNKNOWN = 'sign-outcome-unknown';

async function signPayment(context: ActorContext): Promise<void> {
  const { injector } = context;
  const telemetry = injector.get(TelemetryService);
  const text = (key: string) => injector.get(TranslateService).instant(key) as string;
  const { paymentId, signId } = context.getState(CREATED_PAYMENT);

  // The callback only sorts the result for the order. The code below works with `answer`, which
  // still tells a cancellation from an error.
  const { answer, error } = await injector
    .get(Orders)
    .place({ name: text('create-payment.sign.order'), about: `payment ${paymentId}`, signId }, ({ send }) =>
      send(injector.get(SignPaymentService).signPayment(signId), (result) => {
        // Must come before the next line, which would call this error 'refused' as well.
        if (result.type === 'ERROR' && result.isOutcomeUnknown) return 'unknown';
        return result.type === 'SUCCESS' ? 'done' : 'refused';
      }),
    );
  // The step may have been closed during the wait. It must then show no toast and take no exit.
  if (context.subscription.closed) return;
  const goBack = (toast: string) => {
    injector.get(Overlays).showToast({ message: text(toast), messageType: 'warning' });
    context.exit('BACK');
  };
  // The session has ended while the customer was signing.
  if (error instanceof EmptyError) return context.exit('CLOSE');
  if (!answer) return goBack('create-payment.sign.sign-failed-toast');

  telemetry.trackUserAction({ type: 'ipf_summary_open_event' });
  if (answer.type === 'SUCCESS') {
    telemetry.trackUserAction({ type: 'ipf_sign_payment_successful_event' });
    context.produceState(PAYMENT_SIGNED, {});
    return context.exit('FORWARD');
  }
  if (answer.type === 'CANCELLED') {
    telemetry.trackUserAction({ type: 'ipf_sign_payment_cancellation_event' });
    return goBack('create-payment.sign.sign-cancelled-toast');
  }
  telemetry.trackUserAction({ type: 'ipf_sign_payments_error' });
  // Don't offer another try: the customer could pay twice.
  if (answer.isOutcomeUnknown) return context.exit(SIGN_OUTCOME_UNKNOWN);
  goBack('create-payment.sign.sign-failed-toast');
}

export const signPaymentStep = defineConditionalStep({
  id: 'sign-payment',
  requiredStates: [CREATED_PAYMENT],
  emittedStates: [PAYMENT_SIGNED],
  exits: [SIGN_OUTCOME_UNKNOWN],
  // The promise is dropped because the result reaches the flow through `context`.
  initiate: (context) => void signPayment(context),
});

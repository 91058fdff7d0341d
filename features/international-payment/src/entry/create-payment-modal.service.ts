/*
 * Opens the modal of the payment flow, either fresh or from a location that the customer has left.
 * One shared stream gives the opened stepper to the caller and to this service, which reports the
 * step events and remembers how far the customer has come. The modal asks for that progress
 * through a callback when it is about to close.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { AlertConfig } from '@tx-q7700/kit';
import { first, type Observable, shareReplay, switchMap } from 'rxjs';
import { type ActorReference, type ResumeLocation, StateContainer, type StepperOutcome } from '../contract';
import { createStepper, StepperModalService } from '../flow';
import { dataSteps } from '../steps';
import { createPaymentFlow, notCreatedStep } from './root-flow';

export interface CreatePaymentModalOptions {
  /** Resumes a payment that the customer has left. */
  location?: ResumeLocation;
}

/** From this step on, the customer must confirm that he wants to close the flow, because he would lose his input. */
const FILLED_FROM = 'payment-date';
/**
 * `not-created` belongs here too, since the input can still be used for another try from there.
 */
const unfinishedSteps = [...dataSteps, notCreatedStep].map(({ contract }) => contract.id);

/** Opens the modal for a new payment. */
@Injectable({ providedIn: 'root' })
export class CreatePaymentModalService {
  private readonly modals = inject(StepperModalService);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  /** Emits the stepper before it sends its first event. Late subscribers get it, too. */
  showCreatePaymentModal({ location }: CreatePaymentModalOptions): Observable<ActorReference<StepperOutcome>> {
    const container = new StateContainer({ name: 'create-payment-modal' });
    // The values of the left container are copied into a new one, and the flow starts at
    // `activeStep`.
    const stepperFactory = location
      ? createStepper(container, location.definition, location.stateContainer.getAllValues(), location.activeStep)
      : createStepper(container, createPaymentFlow);
    let isFilled = false;
    let activeStep: string | undefined;
    // Both conditions are needed. After `payment-date` and then `receipt`, `isFilled` is true, but
    // the receipt is not an unfinished step, so the modal closes without a question.
    const wouldLose = () => isFilled && unfinishedSteps.includes(activeStep ?? '');
    const leaveQuestion = () => (wouldLose() ? this.leaveQuestion() : undefined);
    // The title stream can emit again when the language changes. Without `first`, `switchMap`
    // would then open a second modal, and without `shareReplay` each subscriber would open its
    // own.
    const stepper = this.translateTitle().pipe(
      first(),
      switchMap((title) => this.modals.showModal({ stepperFactory, title, leaveQuestion })),
      shareReplay(1),
    );
    // This subscription opens the modal, whether or not the caller subscribes.
    stepper.subscribe((opened) => {
      this.report(opened);
      opened.observe().subscribe((event) => {
        if (event.type !== 'stepActivation') return;
        activeStep = event.path.at(-1);
        // Stays true when the customer goes back to a step before the payment date.
        isFilled ||= activeStep === FILLED_FROM;
      });
    });
    return stepper;
  }

  translateTitle(): Observable<string> {
    return this.translate.stream('create-payment.modal-title') as Observable<string>;
  }

  private leaveQuestion(): AlertConfig {
    const text = (part: string) => this.translate.instant(part) as string;
    return {
      title: text('create-payment.leave.title'),
      message: text('create-payment.leave.message'),
      okBtn: text('create-payment.leave.ok'),
      cancelBtn: text('create-payment.leave.cancel'),
    };
  }

  /**
   * Events of other types are dropped. A flow that is resumed at its second step reports that step
   * only, because the first is never activated.
   */
  private report(stepper: ActorReference<StepperOutcome>): void {
    stepper.observe().subscribe((event) => {
      if (event.type === 'stepActivation')
        this.telemetry.trackUserAction({
          type: 'ipf_activated_step_flow',
          activatedStep: event.path.at(-1),
          directionStep: event.direction,
        });
      if (event.type === 'stepDeactivation')
        this.telemetry.trackUserAction({
          type: 'ipf_deactivated_step_flow',
          deactivatedStep: event.path.at(-1),
          directionStep: event.direction,
        });
    });
  }
}

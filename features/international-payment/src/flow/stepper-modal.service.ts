/*
 * Opens a flow in a modal and ties their lifetimes together. The view calls `createStepper` with
 * its view container, and only then is the stepper made and emitted. Closing the modal becomes a
 * request to the flow, unless a leave question has to be answered first.
 */
import { inject, Injectable, type ViewContainerRef } from '@angular/core';
import { type AlertConfig, Overlays } from '@tx-q7700/kit';
import { type Observable, ReplaySubject } from 'rxjs';
import type { ActorReference, StepperOutcome } from './contract';
import type { StepperFactory } from './stepper';
import { StepperViewComponent } from './stepper-view.component';

interface StepperModalOptions {
  stepperFactory: StepperFactory;
  title: string;
  /** Returns the question to ask before the flow is closed, or undefined if the customer would lose nothing. */
  leaveQuestion?: () => AlertConfig | undefined;
}

@Injectable({ providedIn: 'root' })
export class StepperModalService {
  private readonly overlays = inject(Overlays);

  /** Opens the flow in a modal. Emits the stepper before it starts. */
  showModal({ stepperFactory, title, leaveQuestion }: StepperModalOptions): Observable<ActorReference<StepperOutcome>> {
    // Replays the stepper to a caller that subscribes after the view has been built.
    const created = new ReplaySubject<ActorReference<StepperOutcome>>(1);
    let stepper: ActorReference<StepperOutcome> | undefined;
    let finished = false;

    const createStepper = (viewContainer: ViewContainerRef) => {
      stepper = stepperFactory.create(viewContainer);
      stepper.observeOutcome().subscribe(() => (finished = true));
      created.next(stepper);
      created.complete();
      return stepper;
    };
    const modal = this.overlays.showModal({
      component: StepperViewComponent,
      componentProps: { createStepper, title },
      customHeight: '620px',
    });
    // Returns true only if the flow has ended by the time `dispatch` returns. Otherwise the modal
    // stays, and the view closes it on exit.
    const attemptToClose = () => {
      if (!finished) stepper?.dispatch({ type: 'closeAttempted' });
      return finished;
    };
    modal.canDismiss = () => leaveQuestion?.() ?? attemptToClose();
    // If `canDismiss` returned a question, the flow has not been told yet, so it is told here.
    void modal.willClose.then(attemptToClose);
    return created;
  }
}

import { inject, Injectable, type ViewContainerRef } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { type Observable, ReplaySubject } from 'rxjs';
import type { ActorReference, StepperOutcome } from './contract';
import type { StepperFactory } from './stepper';
import { StepperViewComponent } from './stepper-view.component';

@Injectable({ providedIn: 'root' })
export class StepperModalService {
  private readonly overlays = inject(Overlays);

  /** Opens the flow in a modal; gives the stepper before it starts. */
  showModal(options: { stepperFactory: StepperFactory; title: string }): Observable<ActorReference<StepperOutcome>> {
    const created = new ReplaySubject<ActorReference<StepperOutcome>>(1);
    let stepper: ActorReference<StepperOutcome> | undefined;
    let finished = false;

    const createStepper = (viewContainer: ViewContainerRef) => {
      stepper = options.stepperFactory.create(viewContainer);
      stepper.observeOutcome().subscribe(() => (finished = true));
      created.next(stepper);
      created.complete();
      return stepper;
    };
    const modal = this.overlays.showModal({
      component: StepperViewComponent,
      componentProps: { createStepper, title: options.title },
      customHeight: '620px',
    });
    modal.canDismiss = () => {
      if (!finished) stepper?.dispatch({ type: 'closeAttempted' });
      return finished;
    };
    return created;
  }
}

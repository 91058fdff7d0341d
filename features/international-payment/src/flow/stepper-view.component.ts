import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
  ViewChild,
  ViewContainerRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitPage, KitPlaceholder, ModalRef } from '@tx-q7700/kit';
import { type ActorReference, BACK_ENABLED, STEP_LOADING, type StepperOutcome } from './contract';

/** What stands around the steps of a flow. */
@Component({
  selector: 'app-stepper-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, KitPage, KitPlaceholder, TranslatePipe],
  templateUrl: './stepper-view.component.html',
})
export class StepperViewComponent implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly destroyed = inject(DestroyRef);

  readonly createStepper = input.required<(viewContainer: ViewContainerRef) => ActorReference<StepperOutcome>>();
  readonly title = input.required<string>();

  // A signal query knows the place only after the first rendering.
  @ViewChild('steps', { read: ViewContainerRef, static: true }) private readonly place!: ViewContainerRef;
  private stepper?: ActorReference<StepperOutcome>;
  protected readonly canGoBack = signal(false);
  protected readonly isLoading = signal(true);
  /** How many steps the customer has come to; each new one is read from its beginning. */
  protected readonly visits = signal(0);

  ngOnInit(): void {
    const stepper = (this.stepper = this.createStepper()(this.place));
    const states = stepper.stateContainer();
    const subscriptions = [
      states.observeValue(BACK_ENABLED).subscribe((back) => this.canGoBack.set(back.type === 'present' && back.value)),
      states.observeValue(STEP_LOADING).subscribe((loading) => {
        this.isLoading.set(loading.type === 'absent' || loading.value);
      }),
      stepper.observe().subscribe(({ type }) => {
        if (type === 'stepActivation') this.visits.update((visits) => visits + 1);
        if (type === 'exit' || type === 'crashed') void this.modal.close();
      }),
    ];
    this.destroyed.onDestroy(() => {
      for (const subscription of subscriptions) subscription.unsubscribe();
      stepper.dispatch({ type: 'destroy' });
    });
    stepper.start();
  }

  protected goBack(): void {
    this.stepper?.dispatch({ type: 'backAttempted' });
  }
}

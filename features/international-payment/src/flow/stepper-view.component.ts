import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  ViewChild,
  ViewContainerRef,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitPage, KitPlaceholder, ModalRef } from '@tx-q7700/kit';
import { type ActorReference, BACK_ENABLED, type StateKey, STEP_LOADING, type StepperOutcome } from './contract';

/** The page around the steps of a flow, with the back button and the loading placeholder. */
@Component({
  selector: 'app-stepper-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, KitPage, KitPlaceholder, TranslatePipe],
  templateUrl: './stepper-view.component.html',
  encapsulation: ViewEncapsulation.None,
  // Long steps scroll, so that the modal has the same height at each step.
  styles: `
    @media (min-width: 768px) {
      .kit-modal:has(app-stepper-view) {
        max-height: min(var(--kit-modal-height), 100%);
      }
    }
  `,
})
export class StepperViewComponent implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly destroyed = inject(DestroyRef);

  readonly createStepper = input.required<(viewContainer: ViewContainerRef) => ActorReference<StepperOutcome>>();
  readonly title = input.required<string>();

  // A signal query would be set only after the first rendering, but `ngOnInit` needs the container.
  @ViewChild('steps', { read: ViewContainerRef, static: true }) private readonly place!: ViewContainerRef;
  @ViewChild('back', { static: true }) private readonly back!: ElementRef<HTMLElement>;
  private stepper?: ActorReference<StepperOutcome>;
  protected readonly canGoBack = signal(false);
  protected readonly isLoading = signal(true);
  /** Counts the steps that were shown. `kit-page` scrolls to the top when it changes. */
  protected readonly visits = signal(0);

  constructor() {
    // Moves the back button into the header of the modal, opposite the close button.
    afterNextRender(() => {
      const back = this.back.nativeElement;
      back.closest('[role=dialog]')?.querySelector('.kit-overlay-header')?.prepend(back);
    });
  }

  ngOnInit(): void {
    const stepper = (this.stepper = this.createStepper()(this.place));
    const follow = (key: StateKey<boolean>, tell: (value: boolean) => void) =>
      stepper
        .stateContainer()
        .observeValue(key)
        // At the end of the flow its states are destroyed, and this stream fails. That is expected.
        .subscribe({ next: (state) => state.type === 'present' && tell(state.value), error: () => undefined });
    const subscriptions = [
      follow(BACK_ENABLED, (canGoBack) => this.canGoBack.set(canGoBack)),
      follow(STEP_LOADING, (isLoading) => this.isLoading.set(isLoading)),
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

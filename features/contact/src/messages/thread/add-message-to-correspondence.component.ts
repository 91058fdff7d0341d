/*
 * Lets the customer write an answer and hands it to the parent, which gets the form and the id
 * through `addMessage` and controls `loading`. Text that isn't sent is kept in the adapter under
 * the correspondence id and is put back when the component is created again. The component also
 * reports a changed number of files and moves the focus to the field after rendering.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  output,
  viewChild,
} from '@angular/core';
import { outputFromObservable, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KEYBOARD_PLUGIN } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitLoadingOverlay, KitNext } from '@tx-q7700/kit';
import { distinctUntilChanged, filter, map } from 'rxjs';
import type { MessageInputValue } from '../../shared/contract';
import { CorrespondencesAdapter } from '../correspondences.adapter';
import { MessageInputComponent } from '../input/message-input.component';
import { messageValidators } from '../input/message-validators';

/** In ms: the field gets the focus when the page has stopped moving. */
const FOCUS_DELAY = 100;

/**
 * A function, so that each component gets its own form, and so that `AnswerRequest` can take its
 * type from the result.
 */
const answerForm = () =>
  new FormGroup({
    input: new FormControl<MessageInputValue | ''>('', { nonNullable: true, validators: messageValidators }),
  });

/**
 * Carries the live form group, not a copy of its value: what the receiver does to it shows in the
 * field.
 */
export interface AnswerRequest {
  readonly formGroup: ReturnType<typeof answerForm>;
  readonly correspondenceId: string;
}

/** The form for the customer's answer in a correspondence. */
@Component({
  selector: 'contact-add-message-to-correspondence',
  imports: [KitButton, KitLoadingOverlay, KitNext, MessageInputComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-loading-overlay [isLoading]="loading()">
      <hr class="kit-divider" />
      <h2>{{ 'inbox.correspondence.add-message-to-correspondence' | translate }}</h2>
      @if (correspondenceId()) {
        <form [formGroup]="formGroup">
          <contact-message formControlName="input">
            <button
              kitButton
              expand
              size="lg"
              data-testid="send"
              [disabled]="formGroup.controls.input.hasError('loading')"
              [kitNext]="formGroup"
              (next)="submit()"
            >
              {{ 'inbox.input.send' | translate }}
            </button>
          </contact-message>
        </form>
      }
    </kit-loading-overlay>
  `,
  styles: `
    h2 {
      margin-block: var(--kit-space-m) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddMessageToCorrespondenceComponent implements OnInit {
  private readonly adapter = inject(CorrespondencesAdapter);
  private readonly destroyRef = inject(DestroyRef);
  private readonly messageInput = viewChild(MessageInputComponent);

  readonly correspondenceId = input<string>();
  readonly loading = input(false);

  protected readonly formGroup = answerForm();
  /**
   * Emits when the number of files changes, not on every key press. File counts of 1, 1 and 2 give
   * two events, and values without a file list are skipped. `formGroup` must be declared above
   * this field, since it is read while the fields are set up.
   */
  readonly sizeChanged = outputFromObservable(
    this.formGroup.controls.input.valueChanges.pipe(
      map((value) => (value ? value.files?.length : undefined)),
      filter((count) => count !== undefined),
      distinctUntilChanged(),
      map(() => undefined),
    ),
  );
  readonly addMessage = output<AnswerRequest>();

  constructor() {
    const platform = inject(Platform);
    // The plugin is injected on iOS in the hybrid app and not requested elsewhere. A failed call
    // is ignored, as the form works without the bar.
    if (platform.is('hybrid') && platform.is('ios'))
      void inject(KEYBOARD_PLUGIN)
        .setAccessoryBarVisible({ isVisible: true })
        .catch(() => undefined);

    afterNextRender(() => {
      // The input isn't in the view until it has rendered, and it is missing when there is no
      // correspondence id, hence the `?.`. Clearing the timer stops the focus call if the
      // component is destroyed within the delay.
      const timer = setTimeout(() => this.messageInput()?.focusMessage(), FOCUS_DELAY);
      this.destroyRef.onDestroy(() => clearTimeout(timer));
    });
  }

  ngOnInit(): void {
    // The kept answer is restored before the subscription starts, so putting it back isn't saved
    // again as a change. `destroyRef` is passed on because `ngOnInit` runs outside an injection
    // context.
    const unsent = this.adapter.unsentAnswer(this.correspondenceId() ?? '');
    if (unsent) this.formGroup.setValue({ input: unsent });
    this.formGroup.controls.input.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((answer) => {
      if (answer) this.adapter.keepAnswer(this.correspondenceId() ?? '', answer);
    });
  }

  protected submit(): void {
    const correspondenceId = this.correspondenceId();
    // Emits nothing while an answer is being sent, so a second press can't send it twice.
    if (this.formGroup.valid && correspondenceId && !this.loading())
      this.addMessage.emit({ formGroup: this.formGroup, correspondenceId });
  }
}

/*
 * Holds the form for a new message and the state of sending it. Sending is left to the
 * correspondences adapter, whose loading and error streams are copied into this state until the
 * store is destroyed. `sent$` tells the modal about success, while a failure is shown here as a
 * toast.
 */
import { inject, Injectable } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ComponentStore } from '@ngrx/component-store';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { Subject, takeUntil } from 'rxjs';
import type { MessageInputValue } from '../../shared/contract';
import { CorrespondencesAdapter } from '../correspondences.adapter';
import { messageValidators } from '../input/message-validators';

interface CreateCorrespondenceState {
  readonly title: string;
  readonly isLoading: boolean;
  readonly error: unknown;
}

/** The state of a new message. */
@Injectable()
export class CreateCorrespondenceStore extends ComponentStore<CreateCorrespondenceState> {
  private readonly adapter = inject(CorrespondencesAdapter);
  private readonly overlays = inject(Overlays);

  readonly form = new FormGroup({
    subject: new FormControl('', { nonNullable: true, validators: Validators.required }),
    input: new FormControl<MessageInputValue | ''>('', { nonNullable: true, validators: messageValidators }),
  });

  private readonly sent = new Subject<void>();
  readonly sent$ = this.sent.asObservable();
  readonly title$ = this.select(({ title }) => title);
  readonly vm$ = this.select((state) => state);

  constructor() {
    super({ title: '', isLoading: false, error: undefined });
    // Must come before the subscriptions below, so that an error left from an earlier message is
    // cleared before it could be shown for this one.
    this.adapter.forgetSavingError();
    this.adapter.isSavingCorrespondence$
      .pipe(takeUntil(this.destroy$))
      .subscribe((isLoading) => this.patchState({ isLoading }));
    this.adapter.errorSavingCorrespondence$.pipe(takeUntil(this.destroy$)).subscribe((error) => {
      this.patchState({ error });
      // A cleared error updates the state too, but shows no toast.
      if (error) this.overlays.showToast({ message: this.adapter.savingErrorText(error), messageType: 'warning' });
    });
  }

  /** Sends the form to the recipient with this id. */
  async createCorrespondence(recipientId: Given | undefined): Promise<void> {
    const { subject, input } = this.form.getRawValue();
    // The control starts with a plain string instead of an object; the fallback lets both defaults
    // apply then.
    const { message = '', files = [] } = input || {};
    // `files` holds key and value pairs; if a key occurs twice, the later pair wins. The form is
    // not reset here, because the listener to `sent$` reads the sent text from it.
    if (await this.adapter.createCorrespondence(subject, message, recipientId, new Map(files))) this.sent.next();
  }

  setTitle(title: string): void {
    this.patchState({ title });
  }
}

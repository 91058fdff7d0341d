/*
 * Shows the text to sign with two buttons and turns the pressed one into the store actions that
 * end a signing. Both handlers go through `close`, which marks the page as answered and starts
 * closing the modal before anything is dispatched.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { SIGN_FAILED } from '@tx-q7700/corvelle-sdk/host-apis';
import { sign, textToSign } from '@tx-q7700/corvelle-sdk/mock';
import { KitButton, KitTitle, ModalRef } from '@tx-q7700/kit';
import { SignActions } from '../contract';

/** Mock mode has no signing service, so the tester chooses the result of the signature. */
@Component({
  selector: 'tmq-sign-mock',
  imports: [KitButton, KitTitle],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @for (line of text(); track $index) {
      <p>{{ line }}</p>
    }
    <div class="buttons">
      <button kitButton (click)="sign()">Sign (mock)</button>
      <button kitButton attentionLevel="2" (click)="fail()">Sign error (mock)</button>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
    }
    .buttons {
      display: grid;
      gap: var(--kit-space-s);
      margin-top: var(--kit-space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignMockComponent {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);

  readonly title = input('');
  readonly signId = input.required<string>();
  /**
   * The title already stands above the text, so a line equal to it is dropped. A sign ID without a
   * text gives an empty list.
   */
  protected readonly text = computed(() =>
    (textToSign(undefined, this.signId()) ?? []).filter((line) => line !== this.title()),
  );
  /**
   * Goes from false to true once and stays there, so one page gives one result.
   */
  private isAnswered = false;

  protected sign(): void {
    if (this.isAnswered) return;
    const signId = this.close();
    sign(undefined, signId);
    const signMetaData = { signText: 'Signed text', status: 'signed' };
    this.store.dispatch(SignActions.completed({ payload: { signId, signData: 'Sign data', signMetaData } }));
  }

  protected fail(): void {
    if (this.isAnswered) return;
    const signId = this.close();
    this.store.dispatch(SignActions.error({ payload: { signId, errorMessage: SIGN_FAILED, errorCode: 0 } }));
    this.store.dispatch(SignActions.reset());
  }

  /**
   * Sets the mark before the modal has finished closing, because the buttons can still be clicked
   * meanwhile. The sign ID serves both as the modal's result and as the ID in the caller's
   * actions.
   */
  private close(): string {
    this.isAnswered = true;
    void this.modal.close(this.signId());
    return this.signId();
  }
}

/*
 * Shows the form for a new message and decides what happens when it is sent or dismissed. The
 * inputs fill the form and the view model, and the store does the sending and reports success
 * through `sent$`. After that the modal either keeps the sent text for a receipt or shows a toast
 * and closes. Dismissing it while something is written leads to a question first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import type { CorrespondenceModalOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  type DismissAnswer,
  KitButton,
  KitCard,
  KitFooter,
  KitFormField,
  KitInput,
  KitItem,
  KitLoadingOverlay,
  KitNext,
  KitOutcome,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { AdvisorAvatarComponent } from '../../shared/advisor-avatar.component';
import type { MessageRecipient } from '../../shared/contract';
import { discardQuestion } from '../../shared/discard-question';
import { MessageInputComponent } from '../input/message-input.component';
import { CreateCorrespondenceStore } from './create-correspondence.store';

/** The form for a new message to the bank. */
@Component({
  selector: 'contact-create-correspondence',
  imports: [
    AdvisorAvatarComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitFormField,
    KitInput,
    KitItem,
    KitLoadingOverlay,
    KitNext,
    KitOutcome,
    KitTitle,
    MessageInputComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [CreateCorrespondenceStore],
  templateUrl: './create-correspondence.modal.html',
  styles: `
    kit-item {
      --kit-light: var(--kit-surface);
      margin-inline: calc(-1 * var(--kit-inset));
    }
    kit-outcome kit-card {
      margin-top: var(--kit-space-s);
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateCorrespondenceModal implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /**
   * Provided by this component, so each opened modal has its own form and state, which end with
   * it.
   */
  protected readonly adapter = inject(CreateCorrespondenceStore);

  readonly recipient = input<MessageRecipient>();
  readonly title = input('');
  readonly subject = input<string>();
  readonly message = input<string>();
  readonly receipt = input<CorrespondenceModalOptions['receipt']>();

  /**
   * `requireSync` throws if `vm$` has no value on subscription. The store meets this by setting
   * its initial state in its constructor.
   */
  private readonly state = toSignal(this.adapter.vm$, { requireSync: true });
  protected readonly vm = computed(() => ({
    recipient: this.recipient(),
    message: this.message(),
    title: this.state().title,
    isLoading: this.state().isLoading,
  }));

  /** The text of the sent message, for the receipt; undefined until it is sent. */
  protected readonly sentText = signal<string | undefined>(undefined);

  constructor() {
    // Registered in the constructor, so the check is in place before the form can be filled in.
    this.modal.canDismiss = () => this.canDismiss();
    this.adapter.sent$.pipe(takeUntilDestroyed()).subscribe(() => {
      const { input } = this.adapter.form.getRawValue();
      // With a receipt the modal stays open, and setting `sentText` marks the message as sent. The
      // form must still hold its value at this point, as the text is read from it.
      if (this.receipt() && input) return this.sentText.set(input.message.trim());
      const message = this.translate.instant('inbox.correspondences.sent') as string;
      this.overlays.showToast({ message, messageType: 'success' });
      this.close();
    });
  }

  /**
   * Inputs have no values from the parent yet in the constructor, so the title and subject are
   * copied here. This is done once; the recipient and message are followed through `vm` instead.
   */
  ngOnInit(): void {
    this.adapter.setTitle(this.title());
    this.adapter.form.controls.subject.setValue(this.subject() ?? '');
  }

  protected submit(recipientId: Given | undefined): void {
    // The loading check keeps a second press from sending the message twice while the first is
    // under way.
    if (this.adapter.form.valid && !this.vm().isLoading) void this.adapter.createCorrespondence(recipientId);
  }

  protected close(): void {
    void this.modal.close();
  }

  /**
   * Asks before the form is closed, so that the text is not lost by accident. This includes a text that was filled in
   * from the customer's answers to other questions.
   */
  private canDismiss(): DismissAnswer {
    // Once the receipt is shown the text has been sent, so nothing is lost by closing, although
    // the form is still filled in.
    if (this.sentText() !== undefined) return true;
    const { subject, input } = this.adapter.form.getRawValue();
    // One part is enough to ask: a subject alone, a text alone or a single file. A subject that
    // came in through the input counts as well.
    const isWritten = subject || (input && (input.message || input.files?.length));
    return isWritten ? discardQuestion(this.translate) : true;
  }
}

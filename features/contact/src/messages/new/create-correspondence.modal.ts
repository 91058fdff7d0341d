import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  type DismissAnswer,
  KitButton,
  KitFooter,
  KitFormField,
  KitInput,
  KitItem,
  KitLoadingOverlay,
  KitNext,
  KitTitle,
  ModalRef,
  Overlays,
} from '@tx-q7700/kit';
import { AdvisorAvatarComponent } from '../../shared/advisor-avatar.component';
import type { MessageRecipient } from '../../shared/contract';
import { discardQuestion } from '../../shared/discard-question';
import { MessageInputComponent } from '../input/message-input.component';
import { CreateCorrespondenceStore } from './create-correspondence.store';

/** A new message to the bank. */
@Component({
  selector: 'contact-create-correspondence',
  imports: [
    AdvisorAvatarComponent,
    KitButton,
    KitFooter,
    KitFormField,
    KitInput,
    KitItem,
    KitLoadingOverlay,
    KitNext,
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
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateCorrespondenceModal implements OnInit {
  private readonly modal = inject(ModalRef);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  protected readonly adapter = inject(CreateCorrespondenceStore);

  readonly recipient = input<MessageRecipient>();
  readonly title = input('');
  readonly subject = input<string>();
  readonly message = input<string>();

  private readonly state = toSignal(this.adapter.vm$, { requireSync: true });
  protected readonly vm = computed(() => ({
    recipient: this.recipient(),
    message: this.message(),
    title: this.state().title,
    isLoading: this.state().isLoading,
  }));

  constructor() {
    this.modal.canDismiss = () => this.canDismiss();
    this.adapter.sent$.pipe(takeUntilDestroyed()).subscribe(() => {
      const message = this.translate.instant('inbox.correspondences.sent') as string;
      this.overlays.showToast({ message, messageType: 'success' });
      void this.modal.close();
    });
  }

  ngOnInit(): void {
    this.adapter.setTitle(this.title());
    this.adapter.form.controls.subject.setValue(this.subject() ?? '');
  }

  protected submit(recipientId: string | undefined): void {
    if (this.adapter.form.valid && !this.vm().isLoading) void this.adapter.createCorrespondence(recipientId);
  }

  /** No message is thrown away by a slip, also one that was made of the customer's answers to other questions. */
  private canDismiss(): DismissAnswer {
    const { subject, input } = this.adapter.form.getRawValue();
    const isWritten = subject || (input && (input.message || input.files?.length));
    return isWritten ? discardQuestion(this.translate) : true;
  }
}

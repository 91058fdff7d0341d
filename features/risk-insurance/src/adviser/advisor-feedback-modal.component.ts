/*
 * Collects a title and a description, sends them as an order and reports the outcome in a toast.
 * Both fields must allow sending before anything leaves the modal. A failure keeps the modal open
 * with its text, so the adviser can try again; success closes it with the feedback as its result.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitFormField,
  KitInput,
  KitLoadingOverlay,
  KitTitle,
  ModalRef,
  Overlays,
  type ToastConfig,
} from '@tx-q7700/kit';
import { defer } from 'rxjs';
import type { Feedback } from '../contract';
import { RiskInsuranceService } from '../data';
import { FeedbackField } from './feedback-field';

interface AdvisorFeedbackModalResult {
  feedback: Feedback;
}

/** Sends an adviser's feedback about the analysis. */
@Component({
  selector: 'advisor-feedback-modal',
  imports: [KitButton, KitFormField, KitInput, KitLoadingOverlay, KitTitle, TranslatePipe],
  styles: `
    kit-form-field {
      display: block;
      margin-bottom: var(--kit-space-xs);
    }
  `,
  templateUrl: './advisor-feedback-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorFeedbackModalComponent {
  private readonly gateway = inject(RiskInsuranceService);
  private readonly modal = inject<ModalRef<AdvisorFeedbackModalResult>>(ModalRef);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  protected readonly title = new FeedbackField();
  protected readonly description = new FeedbackField();
  protected readonly canBeSent = computed(() => this.title.canBeSent() && this.description.canBeSent());
  /** True while valid feedback is being sent. */
  protected readonly isValid = signal(false);

  protected async postFeedback(): Promise<void> {
    if (!this.canBeSent()) return this.showEmptyFieldsToast();
    // Takes the texts once, so the order, the request and the modal's result hold the same
    // feedback even if the fields change while it is being sent.
    const feedback = { title: this.title.text(), description: this.description.text() };
    const name = this.translate.instant('advisor.feedback.order') as string;
    this.isValid.set(true);
    // With showsOwnOutcome the toasts here are meant to report the result. defer delays the call
    // to the gateway until the order subscribes to it.
    const { outcome } = await this.orders.place(
      { name, about: 'feedback', change: feedback, showsOwnOutcome: true },
      ({ send }) => send(defer(() => this.gateway.postFeedback(feedback))),
    );
    // Reset before the outcome is checked, so a failed attempt ends the sending state too.
    this.isValid.set(false);
    if (outcome !== 'done') return this.showUnsuccessfulToast();
    // The toast waits until the modal has closed, and it belongs to the overlays service, so it
    // does not depend on this component's view.
    await this.modal.close({ feedback });
    this.showSuccessfulToast();
  }

  private showEmptyFieldsToast(): void {
    this.showToast('advisor.feedback.feedback-empty-text-fields-toast', 'warning', 4000);
  }

  private showSuccessfulToast(): void {
    this.showToast('advisor.feedback.feedback-successful-toast', 'success', 5000);
  }

  private showUnsuccessfulToast(): void {
    this.showToast('advisor.feedback.feedback-unsuccessful-toast', 'warning', 5000);
  }

  private showToast(text: string, messageType: ToastConfig['messageType'], durationInMs: number): void {
    const message = this.translate.instant(text) as string;
    this.overlays.showToast({ message, messageType, durationInMs });
  }
}

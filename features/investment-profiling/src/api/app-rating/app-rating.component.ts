/*
 * Leads through the rating in a single modal and sends the result to the gateway. The signals
 * decide which step is shown: the stars until one is chosen, then the permission if the
 * configuration asks for it, then the comment. Both `submit` and the closing of the modal end in
 * `send`, which lets only the first call through.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { AppRatingProps } from './app-rating-config';
import { AppRatingGatewayService } from './app-rating-gateway.service';
import { GeneralFeedbackComponent } from './general-feedback.component';
import { ShareWithBankComponent } from './share-with-bank.component';
import { StarRatingComponent } from './star-rating.component';

const THANK_YOU_IN_MS = 1500;

/**
 * Asks for a number of stars, for permission to show the answers to the bank, and for a comment. Sends them once, also
 * if the customer closes the modal early.
 */
@Component({
  selector: 'tmq-oip-app-rating',
  imports: [GeneralFeedbackComponent, KitTitle, ShareWithBankComponent, StarRatingComponent],
  template: `
    <kit-title>{{ (isDone() ? config().thankYouText : config().modalTitle) ?? '' }}</kit-title>
    @if (!isDone()) {
      @if (starRating() === undefined) {
        <tmq-oip-star-rating [config]="config()" (starSelected)="starRating.set($event)" />
      } @else if (shareWithBank() === undefined && config().shareWithBankConfiguration?.display) {
        <tmq-oip-share-with-bank [config]="config()" (buttonClicked)="shareWithBank.set($event)" />
      } @else {
        <tmq-oip-general-feedback
          [config]="config()"
          (valueChanged)="generalFeedback = $event || undefined"
          (submitClicked)="submit()"
        />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppRatingComponent {
  private readonly modal = inject(ModalRef);
  private readonly gateway = inject(AppRatingGatewayService);

  readonly config = input<AppRatingProps>({});

  protected readonly starRating = signal<number | undefined>(undefined);
  /**
   * Undefined means not answered yet. A "no" is stored as false and moves on to the comment.
   */
  protected readonly shareWithBank = signal<boolean | undefined>(undefined);
  protected readonly isDone = signal(false);
  /**
   * No signal is needed, because the template only writes it.
   */
  protected generalFeedback?: string;
  private hasSubmitted = false;

  constructor() {
    // Closing after choosing 4 stars still sends the 4, with the other answers undefined.
    void this.modal.willClose.then(() => this.send());
  }

  protected submit(): void {
    this.send();
    this.isDone.set(true);
    // Leaves the thank-you title visible for 1.5 seconds. This close triggers `send` again, which
    // then does nothing.
    setTimeout(() => void this.modal.close(), THANK_YOU_IN_MS);
  }

  private send(): void {
    if (this.hasSubmitted) return;
    this.hasSubmitted = true;
    const { pageUserLeftOn, flowId } = this.config();
    this.gateway.submitRating(this.starRating(), this.shareWithBank(), this.generalFeedback, pageUserLeftOn, flowId);
  }
}

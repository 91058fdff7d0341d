/*
 * Collects a star rating and an optional comment, and hands over the result when the modal closes.
 * Selecting a star swaps the stars for the comment form, and sending the form closes the modal.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { type InvestmentPreferences, InvestmentPreferenceKey as Key } from '../contract';
import { FeedbackFormComponent } from './feedback-form.component';
import { StarRatingComponent } from './star-rating.component';

/** Asks the customer to rate the investment pages: first with stars, then with a comment. */
@Component({
  selector: 'cx3-rating-in-app-modal',
  imports: [FeedbackFormComponent, KitTitle, StarRatingComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'rating-in-app.modal-title' | translate }}</kit-title>
    @if (starRating() === undefined) {
      <cx3-star-rating (starSelected)="starRating.set($event.toString())" />
    } @else {
      <cx3-feedback-form (comment)="send($event)" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingInAppModalComponent {
  private readonly modal = inject(ModalRef);

  /** Called when the drawer closes, even without a rating. `result` contains the settings to save. */
  readonly callback = input<(result: InvestmentPreferences) => void>();

  /**
   * Undefined means that no star has been pressed, which also keeps the stars on screen. The
   * fourth star is stored as the string '4'.
   */
  protected readonly starRating = signal<string | undefined>(undefined);
  private comment?: string;

  constructor() {
    // The inputs are not set yet in the constructor, so `callback` and the rating are read when
    // the modal closes. Closing after four stars without a comment still passes on '4'.
    void this.modal.willClose.then(() => {
      const rating = this.starRating();
      this.callback()?.({
        [Key.appRatingDisplayed]: true,
        ...(this.comment && { [Key.appRatingComment]: this.comment }),
        ...(rating !== undefined && { [Key.appRatingRating]: rating }),
      });
    });
  }

  /**
   * The comment must be stored before closing, because closing triggers the result.
   */
  protected send(comment: string): void {
    this.comment = comment;
    void this.modal.close();
  }
}
